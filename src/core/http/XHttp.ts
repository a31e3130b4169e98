import { RequestConfig } from '#/core/config/RequestConfig';
import { AccountManager } from '#/core/session/AccountManager';
import { platformModel, platformUDID, platformVersion } from '#/core/session/device';
import { SPUtils } from '#/core/session/SPUtils';
import { type Kind, required } from '#/records/codec';
import { CallFailed } from './CallFailed';
import { handleError, refusalIn } from './handleError';
import { isOwnAddress } from './isOwnAddress';
import { limitUploadFileName } from './limitUploadFileName';
import { type Progress, send } from './transport';

/**
 * Which token a request carries: that of the current organisation ('tenant'), of the account ('host'), or of
 * another organisation. A page that is opened for another organisation gets `{ token }` and keeps it.
 */
export type TokenScope = 'tenant' | 'host' | 'business' | { token: string };

export interface CallOptions<Value, Missing> {
  /** 'tenant' unless said otherwise. */
  scope?: TokenScope;
  /** The query. Undefined and null values are left out. */
  params?: Record<string, string | number | boolean | null | undefined>;
  /**
   * How the answer is read: `as: listOf(Tag)`. An empty answer fails where a list is asked for, so that it is not
   * shown as "no rows". If the server really means that, read it with `orElse(listOf(Tag), null)`.
   */
  as?: Kind<Value, Missing>;
  /** `code` or `errorCount` in this answer is no refusal. The caller gets the answer and reads them itself. */
  readsCode?: boolean;
  /** Numbers with a decimal point arrive as text, so that 22.0 can be shown as "22.0". 21.50 gives "21.5". */
  decimalsAsText?: boolean;
  /** Whole numbers of more than 15 digits arrive as text. As numbers they would be rounded. */
  longIntegersAsText?: boolean;
  /** Tells the server the name and system of this phone. For sign-in requests. */
  addActionHeader?: boolean;
  signal?: AbortSignal;
  onProgress?: Progress;
}

type Answer = 'decoded' | 'raw' | 'text' | 'file';

interface Call extends CallOptions<any, any> {
  answer: Answer;
  body?: FormData | string;
  type?: string;
  name?: string | null;
}

const JSON_TYPE = 'application/json';

/** A body that is JSON already, such as one with a whole number that is too long for a `number`. */
export class JsonText {
  constructor(readonly text: string) {}
}

const jsonBody = (value: unknown) => ({
  body: value instanceof JsonText ? value.text : JSON.stringify(value ?? null),
  type: JSON_TYPE,
});

/**
 * Requests to the back end. An address begins with "/".
 *
 *     const order = await XHttp.get(path`/api/order/${id}`, { as: required(Order), signal });
 *
 * A request that fails throws. What nobody catches is shown, in the server's words: don't catch it only to show it.
 * These fail too, although their status is 200: an HTML page, and a refusal inside the answer (`errorCount`, or
 * `code` with `errorMessages`). The end of the session is handled for all pages.
 *
 * - `get`, `postJson`: the usual ones. They also read JSON that comes as text. Other text counts as no answer.
 * - `put`, `delete`, `postData`: send JSON, and return the answer as it comes.
 * - `getString`, `postString`: for an answer that is plain text.
 * - `post`: sends no body. `postUrlencoded`: sends the fields of a form.
 * - `upload`, `uploadPicture`, `downloadFile`: files.
 */
export const XHttp = {
  get: <V = unknown, M = never>(url: string, options?: CallOptions<V, M>) =>
    call<V, M>('GET', url, { ...options, answer: 'decoded' }),

  getString: <V = unknown, M = never>(url: string, options?: CallOptions<V, M>) =>
    call<V, M>('GET', url, { ...options, answer: 'raw' }),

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

  postString: (url: string, json: object, options?: CallOptions<string, null>) =>
    call<string, null>('POST', url, { ...options, ...jsonBody(json), answer: 'text' }),

  put: <V = unknown, M = never>(url: string, json?: unknown, options?: CallOptions<V, M>) =>
    call<V, M>('PUT', url, { ...options, ...(json !== undefined && jsonBody(json)), answer: 'raw' }),

  delete: <V = unknown, M = never>(url: string, json?: unknown, options?: CallOptions<V, M>) =>
    call<V, M>('DELETE', url, { ...options, ...jsonBody(json), answer: 'raw' }),

  upload: <V = unknown, M = never>(url: string, parts: UploadParts, options?: CallOptions<V, M>) =>
    call<V, M>('POST', url, { ...options, body: uploadForm(parts), answer: 'raw' }),

  uploadPicture: <V = unknown, M = never>(picture: File, options?: CallOptions<V, M>) =>
    XHttp.upload('/api/file/upload-picture', { picType: '1', imageContent: picture }, options),

  /** `name` is the name that the user sees. Needed if the address does not hold it, because a file may be HTML. */
  downloadFile: (
    url: string,
    options?: CallOptions<Blob, never> & { method?: 'GET' | 'POST'; name?: string | null },
  ) => call<Blob, never>(options?.method ?? 'GET', url, { ...options, answer: 'file' }),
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

/** The server wants the type of a picture to match the ending of its name. */
const asImage = (file: File) =>
  file.slice(0, file.size, file.name.includes('.') ? `image/${file.name.split('.').at(-1)}` : file.type);

async function call<Value, Missing>(method: string, url: string, options: Call): Promise<Value | Missing> {
  const { scope = 'tenant', signal, onProgress } = options;
  const address = addressOf(url, options.params);
  const isOwn = isOwnAddress(address);
  const token = isOwn ? tokenOf(scope) : undefined;
  const { number } = AccountManager.state;
  const isOutdated = () => number !== AccountManager.state.number;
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
      // A redirect could take the device id to another server, and that server's answer would count as ours.
      refusesRedirect: isOwn,
      signal,
      onProgress,
    });
    if (!reply.ok) throw new CallFailed('refused', reply.status, await reasonOf(reply));
    const answer = await (options.answer === 'file'
      ? fileOf(reply, [address, options.name ?? ''])
      : answerOf(reply, options));
    if (isOutdated()) throw new CallFailed('cancelled');
    return answer as Value | Missing;
  } catch (error) {
    // The user or the organisation has changed since: the answer and the failure are dropped.
    if (isOutdated()) throw new CallFailed('cancelled');
    // A refusal by another server, or of a token that has been renewed since, does not end the session.
    const isCurrentToken = isOwn && token === tokenOf(scope);
    if (error instanceof CallFailed && (isCurrentToken || error.kind !== 'refused'))
      handleError(error, token);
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

async function answerOf(
  reply: Response,
  { answer, as, readsCode, decimalsAsText, longIntegersAsText }: Call,
) {
  const text = await reply.text();
  if (isHtml(text, reply)) throw new CallFailed('foreign', reply.status);
  const exact = longIntegersAsText ? quoteLongIntegers(text) : text;
  const content = contentOf(decimalsAsText ? quoteDecimals(exact) : exact, reply);
  const refusal = readsCode ? undefined : refusalIn(decoded(content));
  if (refusal) throw new CallFailed('refused', reply.status, refusal);
  if (answer === 'text')
    return content == null || typeof content === 'string' ? (content ?? null) : JSON.stringify(content);
  const value = answer === 'decoded' ? decoded(content) : content;
  if (!as) return value;
  // A text that is no JSON is still an answer: the record decides whether it fits.
  const given = value ?? (typeof content === 'string' ? content : null);
  if (given !== null) return as.fromJson(given);
  return (Array.isArray(as.missing()) ? required(as) : as).missing();
}

/** Fails if an HTML page came in place of another file. Reads only its beginning, because a file can be large. */
async function fileOf(reply: Response, names: readonly string[]) {
  const file = await reply.blob();
  const isHtmlFile =
    reply.headers.has('content-disposition') || names.some(name => /\.x?html?($|[?&#])/i.test(name));
  if (hasType(reply, 'html') && !isHtmlFile && /^\s*</.test(await file.slice(0, 1000).text()))
    throw new CallFailed('foreign', reply.status);
  return file;
}

/** The sign-in page of a Wi-Fi, or a maintenance page. JSON with the header of HTML is still JSON. */
const isHtml = (text: string, reply: Response) =>
  /^\s*</.test(text) || (hasType(reply, 'html') && text.trim() !== '' && parsed(text) === undefined);

const hasType = (reply: Response, type: string) => Boolean(reply.headers.get('content-type')?.includes(type));

/** Puts quotes around each number that has a decimal point. Texts inside the JSON stay as they are. */
const quoteDecimals = (json: string) =>
  json.replace(/"(?:[^"\\]|\\.)*"|-?\d+\.\d+(?:e[-+]?\d+)?/gi, part =>
    part[0] === '"' ? part : `"${part.replace(/(\.\d+?)0+$/, '$1')}"`,
  );

const quoteLongIntegers = (json: string) =>
  json.replace(/"(?:[^"\\]|\\.)*"|-?\d[\d.e+-]*/gi, part => (/^-?\d{16,}$/.test(part) ? `"${part}"` : part));

/** The body of a refusal. It is JSON, even if its header says something else. */
async function reasonOf(reply: Response) {
  const content = contentOf(await reply.text(), reply);
  return decoded(content) ?? content;
}

/** The body of a reply: JSON if its header says so, otherwise text. Undefined if it is empty. */
function contentOf(text: string, reply: Response): unknown {
  if (!text) return undefined;
  const json = hasType(reply, 'json') ? parsed(text) : undefined;
  return json === undefined ? text : json;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Keeps objects, lists, whole numbers and flags, and reads an object or list from a text. All else becomes null. */
export function decoded(content: unknown): unknown {
  if (typeof content === 'string') {
    const value = parsed(content);
    return typeof value === 'object' ? value : null;
  }
  return typeof content === 'object' || typeof content === 'boolean' || Number.isInteger(content)
    ? content
    : null;
}
