/** What a web page may ask the app to do. It gets the page's arguments, and may answer. */
export type WebHandlers = Record<string, (...args: unknown[]) => unknown>;

/** Runs a function of the web page. */
export type CallPage = (name: string, argument: unknown) => void;

/**
 * Answers the pages of one origin while the frame shows them. `public/vuda-bridge.js` is the other side.
 * A page sends "hello" and gets a message port for all its calls. The port ends with the page, so the next
 * page must send "hello" again. A page of another origin gets no port.
 */
export function answerFrame(
  frame: HTMLIFrameElement,
  origin: string,
  handlersFor: (callPage: CallPage) => WebHandlers,
): () => void {
  let port: MessagePort | undefined;

  function connect({ source, origin: sender, data }: MessageEvent) {
    if (source !== frame.contentWindow || sender !== origin || data?.vuda !== 'hello') return;
    port?.close();
    const channel = new MessageChannel();
    const own = (port = channel.port1);
    const handlers = handlersFor((call, argument) => own.postMessage({ call, argument }));
    own.onmessage = async ({ data: { id, name, args } }) => {
      const handler = Object.hasOwn(handlers, name) ? handlers[name] : undefined;
      let result: unknown;
      try {
        result = await handler?.(...(args ?? []));
      } finally {
        // The page gets an answer even if the handler fails. The app shows the failure.
        own.postMessage({ id, result: result ?? null });
      }
    };
    frame.contentWindow!.postMessage({ vuda: 'port' }, origin, [channel.port2]);
  }

  window.addEventListener('message', connect);
  return () => {
    window.removeEventListener('message', connect);
    port?.close();
  };
}
