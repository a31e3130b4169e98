import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** Who asks: read from the bearer token of the request. */
export interface Session {
  userId: string;
  /** The organisation that the token was given out for; none for the account's own token. */
  tenantId?: string;
  deviceId: string;
}

/** One request as a handler sees it. */
export interface Call {
  params: Record<string, string>;
  query: Record<string, string>;
  /** Decoded JSON, the fields of a form, or text. */
  body: any;
  session: Session;
  headers: Headers;
  /** The address that the client reached this server at, with a closing "/". */
  base: string;
}

/** What it returns is sent as JSON; nothing is sent as status 204; a `Response` as it stands. */
type Handler = (call: Call) => unknown;

/** Thrown by a handler: the server refuses, in its usual form. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
    readonly body: unknown = errorBody(message),
  ) {
    super(message);
  }
}

export const errorBody = (message: string) => ({
  error: { code: null, message, details: null, data: {}, validationErrors: null },
});

/** What the next matching request meets instead of its handler. */
export type Fault =
  'hang' | 'drop' | { status: number; json?: unknown; text?: string; type?: string; after?: number };

export interface SeenRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: any;
}

/** The routes of the back end, with their common rules: tokens, refusals, faults on demand and a log of requests. */
export class Api {
  readonly http = new Hono();
  readonly requests: SeenRequest[] = [];
  readonly tokens = new Map<string, Session>();
  private readonly faults: { on: string; fault: Fault }[] = [];

  constructor() {
    // The app is another origin to the server, as in the shell on a phone.
    this.http.use(cors({ origin: origin => origin, maxAge: 600 }));
  }

  /** The next request like 'GET /api/common/get-enum' meets this, and only that one. */
  next = (on: string, fault: Fault) => void this.faults.push({ on, fault });

  get = (path: string, handler: Handler, anonymous?: 'anonymous') => this.on('GET', path, handler, anonymous);
  post = (path: string, handler: Handler, anonymous?: 'anonymous') =>
    this.on('POST', path, handler, anonymous);
  put = (path: string, handler: Handler, anonymous?: 'anonymous') => this.on('PUT', path, handler, anonymous);
  delete = (path: string, handler: Handler, anonymous?: 'anonymous') =>
    this.on('DELETE', path, handler, anonymous);

  private on(method: string, path: string, handler: Handler, anonymous?: 'anonymous') {
    this.http.on(method, path, async context => {
      const body = await bodyOf(context);
      const query = context.req.query();
      this.requests.push({ method, path: context.req.path, query, headers: context.req.header(), body });
      const at = this.faults.findIndex(({ on }) => on === `${method} ${context.req.path}`);
      if (at >= 0) return fail(this.faults.splice(at, 1)[0]!.fault);

      const session = this.tokens.get(context.req.header('authorization') ?? '');
      if (!session && !anonymous) return context.json({}, 401);
      try {
        const answer = await handler({
          params: context.req.param(),
          query,
          body,
          session: session ?? { userId: '', deviceId: context.req.header('deviceid') ?? '' },
          headers: context.req.raw.headers,
          base: `${new URL(context.req.url).origin}/`,
        });
        if (answer instanceof Response) return answer;
        return answer === undefined ? context.body(null, 204) : context.json(answer);
      } catch (error) {
        if (error instanceof Refusal) return context.json(error.body as {}, error.status);
        throw error;
      }
    });
  }
}

async function bodyOf({ req }: Context): Promise<unknown> {
  const type = req.header('content-type') ?? '';
  if (/form/.test(type)) return req.parseBody();
  const text = await req.text();
  return /json/.test(type) && text ? JSON.parse(text) : text;
}

function fail(fault: Fault): Response | Promise<Response> {
  if (fault === 'hang') return new Promise(() => {});
  // A reply that breaks off is what a lost connection looks like.
  if (fault === 'drop')
    return new Response(new ReadableStream({ start: stream => stream.error(new Error('dropped')) }));
  const {
    status,
    json,
    text,
    type = json === undefined ? 'text/html' : 'application/json',
    after = 0,
  } = fault;
  const body = json === undefined ? (text ?? null) : JSON.stringify(json);
  const answer = new Response(body, { status, headers: { 'content-type': type } });
  return new Promise(resolve => setTimeout(resolve, after, answer));
}

/** One page of rows, as every list answers. */
export function paged<Row>(
  rows: readonly Row[],
  { skipCount = 0, maxResultCount = 10 }: Record<string, any>,
) {
  const skip = Number(skipCount);
  return { items: rows.slice(skip, skip + Number(maxResultCount)), totalCount: rows.length };
}
