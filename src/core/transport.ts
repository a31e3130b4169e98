import { CallFailed } from './CallFailed';

export type Progress = (part: { done: number; total: number | undefined }) => void;

export interface Message {
  method: string;
  headers: Record<string, string>;
  body?: BodyInit;
  signal?: AbortSignal;
  onProgress?: Progress;
}

/** Connecting and the server's own work together; while something is sent or received, the line may be silent for less. */
const PATIENCE = 45_000;
const SILENCE = 30_000;

/** Sends a message once and reads the whole reply, or fails saying why there is none. */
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
    limit.signal.throwIfAborted();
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

type Wait = (time: number) => void;

async function load(url: string, { onProgress, ...message }: Message, wait: Wait) {
  const { status, headers, body } = await fetch(url, { ...message, cache: 'no-store', credentials: 'omit' });
  const total = Number(headers.get('content-length')) || 0;
  let done = 0;
  wait(SILENCE);
  const watched = body?.pipeThrough(
    new TransformStream<Uint8Array, Uint8Array>({
      transform(chunk, out) {
        wait(SILENCE);
        done += chunk.length;
        // The length is that of the packed content, which may be less.
        onProgress?.({ done, total: total >= done ? total : undefined });
        out.enqueue(chunk);
      },
    }),
  );
  return replyOf(await new Response(watched).arrayBuffer(), status, headers);
}

function upload(url: string, { method, headers, body, signal, onProgress }: Message, wait: Wait) {
  return new Promise<Response>((answer, fail) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    request.responseType = 'arraybuffer';
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => {
      wait(SILENCE);
      onProgress?.({ done: loaded, total });
    };
    request.upload.onload = () => wait(PATIENCE);
    request.onload = () => {
      const type = request.getResponseHeader('content-type') ?? '';
      answer(replyOf(request.response, request.status, { 'content-type': type }));
    };
    request.onerror = request.onabort = () => fail(new Error());
    signal?.addEventListener('abort', () => request.abort());
    request.send(body as FormData);
  });
}

/** Some statuses allow no content at all, not even an empty one. */
const replyOf = (content: ArrayBuffer | null, status: number, headers: HeadersInit) =>
  new Response(content?.byteLength ? content : null, { status, headers });
