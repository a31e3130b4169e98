import { platformModel, platformUDID, platformVersion } from '#/phone/device';
import type { Kind } from '#/records/codec';
import { AccountManager } from './AccountManager';
import { CallFailed } from './CallFailed';
import { failureIn, handleError } from './handleError';
import { isOwnAddress } from './isOwnAddress';
import { limitUploadFileName } from './limitUploadFileName';
import { RequestConfig } from './RequestConfig';
import { SPUtils } from './SPUtils';
import { type Progress, send } from './transport';

/**
 * Whose token a request carries: that of the current organisation, of the account, or of another
 * organisation that a message or code belongs to. A page opened for another organisation holds that
 * token itself, so that it keeps asking the same one whatever happens elsewhere.
 */
export type TokenScope = 'tenant' | 'host' | 'business' | { token: string };

export interface CallOptions<Value, Missing> {
  /** 'tenant' unless said otherwise. */
  scope?: TokenScope;
  /** The query. Undefined and null values are left out. */
  params?: Record<string, string | number | boolean | null | undefined>;
  /** How the answer is read: `as: listOf(Tag)`. */
  as?: Kind<Value, Missing>;
  /** Names this phone to the server, as a sign-in does. */
  addActionHeader?: boolean;
  signal?: AbortSignal;
  onProgress?: Progress;
}

type Answer = 'decoded' | 'raw' | 'text' | 'file';

interface Call extends CallOptions<any, any> {
  answer: Answer;
  body?: BodyInit;
  type?: string;
}

const JSON_TYPE = 'application/json';
const jsonBody = (value: unknown) => ({ body: JSON.stringify(value ?? null), type: JSON_TYPE });

/**
 * Requests to the back end. `as` says how the answer is read: `XHttp.get(path, { as: required(Order) })`.
 *
 * A request that fails throws `CallFailed`. Don't catch it only to show it: what nobody catches is shown. Refusals that
 * arrive as a success fail too, and the end of the session is handled for all pages.
 *
 * `get` and `postJson` also read JSON that the server sends as text. The other methods return the answer as it comes.
 */
export const XHttp = {
  get: <V = unknown, M = never>(url: string, options?: CallOptions<V, M>) =>
    call<V, M>('GET', url, { ...options, answer: 'decoded' }),

  getString: <V = unknown, M = never>(url: string, options?: CallOptions<V, M>) =>
    call<V, M>('GET', url, { ...options, answer: 'raw' }),

  /** Without a body. */
  post: <V = unknown, M = never>(url: string, options?: CallOptions<V, M>) =>
    call<V, M>('POST', url, { ...options, answer: 'raw' }),

  postJson: <V = unknown, M = never>(url: string, json?: unknown, options?: CallOptions<V, M>) =>
    call<V, M>('POST', url, { ...options, ...(json !== undefined && jsonBody(json)), answer: 'decoded' }),

  postUrlencoded: <V = unknown, M = never>(
    url: string,
    form: Record<string, string>,
    options?: CallOptions<V, M>,
  ) =>
    call<V, M>('POST', url, {
      ...options,
      body: new URLSearchParams(form).toString(),
      type: 'application/x-www-form-urlencoded',
      answer: 'raw',
    }),

  postData: <V = unknown, M = never>(url: string, json: object, options?: CallOptions<V, M>) =>
    call<V, M>('POST', url, { ...options, ...jsonBody(json), answer: 'raw' }),

  /** Answers text, whatever the server sends. */
  postString: (url: string, json: object, options?: CallOptions<string, null>) =>
    call<string, null>('POST', url, { ...options, ...jsonBody(json), answer: 'text' }),

  put: <V = unknown, M = never>(url: string, json?: unknown, options?: CallOptions<V, M>) =>
    call<V, M>('PUT', url, { ...options, ...(json !== undefined && jsonBody(json)), answer: 'raw' }),

  delete: <V = unknown, M = never>(url: string, json?: unknown, options?: CallOptions<V, M>) =>
    call<V, M>('DELETE', url, { ...options, ...jsonBody(json), answer: 'raw' }),

  /** Sends a file, and the fields that the server wants beside it. */
  upload: <V = unknown, M = never>(url: string, parts: UploadParts, options?: CallOptions<V, M>) =>
    call<V, M>('POST', url, { ...options, body: uploadForm(parts), answer: 'raw' }),

  uploadPicture: <V = unknown, M = never>(picture: File, options?: CallOptions<V, M>) =>
    XHttp.upload('/api/file/upload-picture', { picType: '1', imageContent: picture }, options),

  downloadFile: (url: string, options?: CallOptions<Blob, never> & { method?: 'GET' | 'POST' }) =>
    call<Blob, never>(options?.method ?? 'GET', url, { ...options, answer: 'file' }),
};

type UploadParts = Record<string, string | File>;

function uploadForm(parts: UploadParts) {
  const form = new FormData();
  for (const [field, part] of Object.entries(parts)) {
    if (typeof part === 'string') form.append(field, part);
    else form.append(field, field === 'imageContent' ? asImage(part) : part, limitUploadFileName(part.name));
  }
  return form;
}

/** The server knows pictures by the type that their name says. */
const asImage = (file: File) =>
  file.slice(0, file.size, file.name.includes('.') ? `image/${file.name.split('.').at(-1)}` : file.type);

async function call<Value, Missing>(method: string, url: string, options: Call): Promise<Value | Missing> {
  const { scope = 'tenant', signal, onProgress } = options;
  const address = addressOf(url, options.params);
  const isOwn = isOwnAddress(address);
  const token = isOwn ? tokenOf(scope) : undefined;
  const { number } = AccountManager.state;
  const isOver = () => number !== AccountManager.state.number;
  try {
    const reply = await send(address, {
      method,
      body: options.body,
      headers: {
        ...(options.type && { 'Content-Type': options.type }),
        ...(isOwn && { ClientName: 'android', DeviceId: platformUDID() }),
        ...(isOwn && options.addActionHeader && loginHeaders()),
        ...(token && { Authorization: token }),
      },
      signal,
      onProgress,
    });
    if (!reply.ok) throw new CallFailed('refused', reply.status, await reasonOf(reply));
    const answer = await answerOf(reply, options);
    if (isOver()) throw new CallFailed('cancelled');
    return answer as Value | Missing;
  } catch (error) {
    // The user or the organisation has changed since: neither the answer nor the failure is for them.
    if (isOver()) throw new CallFailed('cancelled');
    // A refusal by another server, or of a token that has been renewed since, does not end the session.
    const isShared = isOwn && token === tokenOf(scope);
    if (error instanceof CallFailed && (isShared || error.kind !== 'refused')) handleError(error, token);
    throw error;
  }
}

/** Joins the server's address and the path. Double slashes inside the path stay: the server wants some of them. */
function addressOf(url: string, params: Call['params'] = {}) {
  const address = /^https?:\/\//i.test(url) ? url : `${RequestConfig.kURLServer}${url.replace(/^\//, '')}`;
  const given = Object.entries(params).flatMap(([name, value]) =>
    value == null ? [] : [[name, `${value}`]],
  );
  if (!given.length) return address;
  return `${address}${address.includes('?') ? '&' : '?'}${new URLSearchParams(given)}`;
}

export function tokenOf(scope: TokenScope): string | undefined {
  if (typeof scope === 'object') return scope.token;
  if (scope === 'host') return SPUtils.getHostToken();
  return scope === 'business' ? SPUtils.getBusinessToken() : SPUtils.getTenantToken();
}

// Headers allow only plain letters, but the name of a phone can have others.
const plain = (text: string) => text.replace(/[^\x20-\x7e]/g, '').trim();
const loginHeaders = () => ({
  Action: 'login',
  DeviceName: plain(platformModel()),
  DeviceType: plain(platformVersion()),
});

async function answerOf(reply: Response, { answer, as }: Call) {
  if (answer === 'file') return reply.blob();
  const content = await contentOf(reply);
  const failure = failureIn(decoded(content) ?? content);
  if (failure) throw new CallFailed('refused', reply.status, { error: { message: failure } });
  if (answer === 'text')
    return content == null || typeof content === 'string' ? (content ?? null) : JSON.stringify(content);
  const value = answer === 'decoded' ? decoded(content) : content;
  if (!as) return value;
  // A text that is no JSON must not count as an empty list.
  const given = value ?? (typeof content === 'string' ? content : null);
  return given === null ? as.missing() : as.fromJson(given);
}

/** The body of a refusal. It is JSON, even if its header says something else. */
async function reasonOf(reply: Response) {
  const content = await contentOf(reply);
  return decoded(content) ?? content;
}

/** The body of a reply: JSON where it says so, otherwise text; undefined when there is none. */
async function contentOf(reply: Response): Promise<unknown> {
  const text = await reply.text();
  if (!text) return undefined;
  if (!reply.headers.get('content-type')?.includes('json')) return text;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Objects, lists, whole numbers and flags. A text may hold an object or list; anything else is nothing. */
export function decoded(content: unknown): unknown {
  if (typeof content === 'string') {
    try {
      const value = JSON.parse(content);
      return typeof value === 'object' ? value : null;
    } catch {
      return null;
    }
  }
  return typeof content === 'object' || typeof content === 'boolean' || Number.isInteger(content)
    ? content
    : null;
}
