import { CallFailed } from './CallFailed';

export type Progress = (part: { done: number; total: number | undefined }) => void;

export interface Message {
  method: string;
  headers: Record<string, string>;
  body?: BodyInit;
  signal?: AbortSignal;
  onProgress?: Progress;
}

/** Connecting and the server's own work together; after that, how long the line may be silent. */
const PATIENCE = 45_000;
const SILENCE = 30_000;

/** Sends a message and reads the whole reply, or fails saying why there is none. */
export async function send(url: string, message: Message): Promise<Response> {
  const limit = new AbortController();
  const cancel = () => limit.abort(new CallFailed('cancelled'));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = (time: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => limit.abort(new CallFailed('timeout')), time);
  };
  if (message.signal?.aborted) cancel();
  message.signal?.addEventListener('abort', cancel);
  wait(PATIENCE);
  try {
    // Only XMLHttpRequest tells how far an upload has come.
    const isUpload = message.body instanceof FormData && 'XMLHttpRequest' in globalThis;
    return await (isUpload ? upload : load)(url, { ...message, signal: limit.signal }, wait);
  } catch {
    throw limit.signal.aborted ? limit.signal.reason : new CallFailed('network');
  } finally {
    clearTimeout(timer);
    message.signal?.removeEventListener('abort', cancel);
  }
}

async function load(url: string, { onProgress, ...message }: Message, wait: (time: number) => void) {
  const response = await fetch(url, { ...message, cache: 'no-store', credentials: 'omit' });
  const total = Number(response.headers.get('content-length')) || undefined;
  let done = 0;
  wait(SILENCE);
  const watched = response.body?.pipeThrough(
    new TransformStream<Uint8Array, Uint8Array>({
      transform(chunk, out) {
        wait(SILENCE);
        onProgress?.({ done: (done += chunk.length), total });
        out.enqueue(chunk);
      },
    }),
  );
  const { status, headers } = response;
  return new Response(watched && (await new Response(watched).arrayBuffer()), { status, headers });
}

function upload(
  url: string,
  { method, headers, body, signal, onProgress }: Message,
  wait: (time: number) => void,
) {
  return new Promise<Response>((answer, fail) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    request.responseType = 'arraybuffer';
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => {
      wait(loaded === total ? PATIENCE : SILENCE);
      onProgress?.({ done: loaded, total });
    };
    request.onload = () => {
      const type = request.getResponseHeader('content-type') ?? '';
      const hasBody = request.response?.byteLength > 0;
      answer(
        new Response(hasBody ? request.response : null, {
          status: request.status,
          headers: { 'content-type': type },
        }),
      );
    };
    request.onerror = request.onabort = () => fail(new Error());
    signal?.addEventListener('abort', () => request.abort());
    request.send(body as FormData);
  });
}
