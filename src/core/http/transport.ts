import { CallFailed } from './CallFailed';

export type Progress = (part: { done: number; total: number | undefined }) => void;

interface Outgoing {
  method: string;
  headers: Record<string, string>;
  body?: FormData | string;
  refusesRedirect?: boolean;
  signal?: AbortSignal;
  onProgress?: Progress;
}

/** How long connecting and the server's work may take together. */
const ANSWER_TIMEOUT_MS = 45_000;
/** How long the line may be silent while data is sent or received. */
const SILENCE_TIMEOUT_MS = 30_000;
/** An upload that reports no progress gets as much extra time as a line of this speed needs. */
const SLOW_LINE_BYTES_PER_MS = 10;

/** Sends a request once and reads the whole reply. Throws `CallFailed` if there is none. */
export async function send(url: string, message: Outgoing): Promise<Response> {
  const isOffline = globalThis.navigator?.onLine === false;
  const limit = new AbortController();
  const cancel = () => limit.abort(new CallFailed('cancelled'));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = (time: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => limit.abort(new CallFailed('timeout')), time);
  };
  if (message.signal?.aborted) cancel();
  message.signal?.addEventListener('abort', cancel);
  wait(ANSWER_TIMEOUT_MS);
  try {
    limit.signal.throwIfAborted();
    // Only XMLHttpRequest reports the progress of an upload, but only `fetch` can refuse a redirect.
    const showsUpload =
      message.body instanceof FormData && message.onProgress && 'XMLHttpRequest' in globalThis;
    return await (showsUpload ? upload : load)(url, { ...message, signal: limit.signal }, wait);
  } catch (error) {
    if (error instanceof CallFailed) throw error;
    throw limit.signal.aborted ? limit.signal.reason : new CallFailed(isOffline ? 'offline' : 'network');
  } finally {
    clearTimeout(timer);
    message.signal?.removeEventListener('abort', cancel);
  }
}

type Wait = (time: number) => void;

async function load(url: string, { onProgress, refusesRedirect, ...message }: Outgoing, wait: Wait) {
  const redirect = refusesRedirect ? 'manual' : 'follow';
  wait(ANSWER_TIMEOUT_MS + sizeOf(message.body) / SLOW_LINE_BYTES_PER_MS);
  const reply = await fetch(url, { ...message, redirect, cache: 'no-store', credentials: 'omit' });
  const { type, status, headers, body } = reply;
  if (type === 'opaqueredirect' || (status >= 300 && status < 400)) throw new CallFailed('foreign');
  const total = Number(headers.get('content-length')) || 0;
  let done = 0;
  wait(SILENCE_TIMEOUT_MS);
  const watched = body?.pipeThrough(
    new TransformStream<Uint8Array, Uint8Array>({
      transform(chunk, out) {
        wait(SILENCE_TIMEOUT_MS);
        done += chunk.length;
        // The header counts the compressed bytes, so it can be too small.
        onProgress?.({ done, total: total >= done ? total : undefined });
        out.enqueue(chunk);
      },
    }),
  );
  return replyOf(await new Response(watched).arrayBuffer(), status, headers);
}

/** In bytes. A Chinese letter counts as one, which is near enough here. */
const sizeOf = (body: FormData | string = '') =>
  (typeof body === 'string' ? [body] : [...body.values()]).reduce(
    (sum, part) => sum + (typeof part === 'string' ? part.length : part.size),
    0,
  );

function upload(url: string, message: Outgoing, wait: Wait) {
  const { method, headers, body, refusesRedirect, signal, onProgress } = message;
  return new Promise<Response>((answer, fail) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    request.responseType = 'arraybuffer';
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => {
      wait(SILENCE_TIMEOUT_MS);
      onProgress?.({ done: loaded, total });
    };
    request.upload.onload = () => wait(ANSWER_TIMEOUT_MS);
    request.onload = () => {
      // XMLHttpRequest always follows a redirect. All we can do is refuse the answer.
      if (refusesRedirect && request.responseURL !== new URL(url).href)
        return fail(new CallFailed('foreign'));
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
