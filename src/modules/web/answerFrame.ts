/** What a web page may ask the app to do. It gets the page's arguments, and may answer. */
export type Handlers = Record<string, (...args: unknown[]) => unknown>;

/** Runs a function of the web page. */
export type CallPage = (name: string, argument: unknown) => void;

/**
 * Talks with the pages of one origin while they are shown in the frame. A page says hello to its parent and
 * is handed a port. All calls use that port, and it ends with the page: whatever the frame shows next has
 * to say hello itself, and a page of another origin is not answered.
 */
export function answerFrame(
  frame: HTMLIFrameElement,
  origin: string,
  handlersFor: (callPage: CallPage) => Handlers,
): () => void {
  let port: MessagePort | undefined;

  function meet({ source, origin: sender, data }: MessageEvent) {
    if (source !== frame.contentWindow || sender !== origin || data?.vuda !== 'hello') return;
    port?.close();
    const channel = new MessageChannel();
    const own = (port = channel.port1);
    const handlers = handlersFor((call, argument) => own.postMessage({ call, argument }));
    own.onmessage = async ({ data: { id, name, args } }) => {
      const handler = Object.hasOwn(handlers, name) ? handlers[name] : undefined;
      own.postMessage({ id, result: (await handler?.(...(args ?? []))) ?? null });
    };
    frame.contentWindow!.postMessage({ vuda: 'port' }, origin, [channel.port2]);
  }

  window.addEventListener('message', meet);
  return () => {
    window.removeEventListener('message', meet);
    port?.close();
  };
}
