import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { type Organisation, people, type User } from './people/people';

/** The caller, found by the bearer token of the request. */
export interface Session {
  userId: string;
  user: User;
  /** The organisation that the token was given out for; none for the account's own token. */
  tenantId?: string;
  organisation?: Organisation;
  deviceId: string;
  /** Where and when the user signed in. Only the account's own token has it. */
  terminal?: Terminal;
  /**
   * Set when the session has ended. Requests then get this status: 401 expired, 409 signed in elsewhere, 451 left
   * the organisation.
   */
  ended?: 401 | 409 | 451;
}

export interface Terminal {
  id: string;
  clientId: 'VOZ_App' | 'VOZ_Web';
  deviceName: string;
  deviceType: string;
  loginTime: string;
}

/** One request as a handler sees it. */
export interface Call {
  params: Record<string, string>;
  query: Record<string, string>;
  /** Decoded JSON, the fields of a form, or text. */
  body: any;
  /** Empty in an anonymous request. */
  session: Session;
  headers: Headers;
  /** The address that the client reached this server at, with a closing "/". */
  base: string;
}

/** Its result is sent as JSON. Undefined is sent as status 204, and a `Response` unchanged. */
type Handler = (call: Call) => unknown;

/** Which token a path needs: the account's, an organisation's, or none. If not given, both tokens are accepted. */
type Access = 'host' | 'tenant' | 'anonymous';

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

/** A failure that a test orders. With 'lost' and 'late' the server does its work, with the others it does nothing. */
export type Fault = 'lost' | 'late' | FaultWithoutWork;

type FaultWithoutWork =
  | 'hang' // no answer
  | 'drop' // the connection is lost
  | 'stall' // the answer begins, and does not go on
  | { status: number; json?: unknown; text?: string; type?: string; location?: string; after?: number };

interface SeenRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: any;
}

/** The routes of the back end, with their common rules: tokens, refusals, faults on demand and a log of requests. */
export class Api {
  readonly http = new Hono<{ Bindings: HttpBindings }>();
  readonly requests: SeenRequest[] = [];
  /** The key is the text of the header "Authorization". */
  readonly tokens = new Map<string, Session>();
  /** The users and organisations. Each running demo has its own. */
  readonly people = people();
  private readonly faults: { on: string; fault: Fault; released: Promise<void> }[] = [];

  constructor() {
    // In the native shell the app and the server have different origins.
    this.http.use(cors({ origin: origin => origin, maxAge: 600 }));
    this.http.notFound(context => {
      console.warn(`demo: nothing answers ${context.req.method} ${context.req.path}`);
      return context.json(errorBody('接口不存在'), 404);
    });
    this.http.onError((error, context) => {
      console.error(`demo: ${context.req.method} ${context.req.path}`, error);
      return context.json(errorBody('服务器内部错误'), 500);
    });
  }

  /**
   * The next request like 'GET /api/common/get-enum' gets this fault, once.
   * 'lost': the work is done, then the line breaks. 'late': the work is done, and the answer waits for `release`.
   */
  next = (on: string, fault: Fault) => {
    let release = () => {};
    this.faults.push({ on, fault, released: new Promise(resolve => (release = resolve)) });
    return { release };
  };

  get = (path: string, handler: Handler, access?: Access) => this.on('GET', path, handler, access);
  post = (path: string, handler: Handler, access?: Access) => this.on('POST', path, handler, access);
  put = (path: string, handler: Handler, access?: Access) => this.on('PUT', path, handler, access);
  delete = (path: string, handler: Handler, access?: Access) => this.on('DELETE', path, handler, access);

  private on(method: string, path: string, handler: Handler, access?: Access) {
    this.http.on(method, path, async context => {
      const body = await bodyOf(context);
      const query = context.req.query();
      this.requests.push({ method, path: context.req.path, query, headers: context.req.header(), body });
      const at = this.faults.findIndex(({ on }) => on === `${method} ${context.req.path}`);
      const { fault, released } = (at < 0 ? undefined : this.faults.splice(at, 1)[0]) ?? {};
      if (fault && fault !== 'lost' && fault !== 'late') return fail(fault, context);

      const answer = await this.answer(context, handler, access, { query, body });
      if (fault === 'lost') return fail('drop', context);
      if (fault === 'late') await released;
      return answer;
    });
  }

  private async answer(
    context: Context,
    handler: Handler,
    access: Access | undefined,
    sent: Pick<Call, 'query' | 'body'>,
  ): Promise<Response> {
    const session = this.tokens.get(context.req.header('authorization') ?? '');
    if (access !== 'anonymous') {
      if (!session || session.ended) return context.json({}, (session?.ended ?? 401) as 401);
      if (access && access !== (session.tenantId ? 'tenant' : 'host'))
        return context.json(errorBody(access === 'host' ? '请使用账号令牌' : '请使用组织令牌'), 403);
    }
    try {
      const answer = await handler({
        ...sent,
        params: context.req.param(),
        session: session ?? ({ userId: '', deviceId: context.req.header('deviceid') ?? '' } as Session),
        headers: context.req.raw.headers,
        base: `${new URL(context.req.url).origin}/`,
      });
      if (answer instanceof Response) return answer;
      return answer === undefined ? context.body(null, 204) : context.json(answer);
    } catch (error) {
      if (error instanceof Refusal) return context.json(error.body as {}, error.status);
      throw error;
    }
  }
}

async function bodyOf({ req }: Context): Promise<unknown> {
  const type = req.header('content-type') ?? '';
  if (/form/.test(type)) return req.parseBody({ all: true });
  const text = await req.text();
  return /json/.test(type) && text ? JSON.parse(text) : text;
}

function fail(
  fault: FaultWithoutWork,
  { env }: Context<{ Bindings: HttpBindings }>,
): Response | Promise<Response> {
  if (fault === 'hang') return new Promise(() => {});
  if (fault === 'drop' || fault === 'stall') {
    // Begin the reply first. Otherwise the browser may repeat the request by itself.
    env.outgoing.writeHead(200, { 'content-type': 'application/json', 'content-length': 1000 });
    env.outgoing.write('{', () => fault === 'drop' && env.incoming.socket.destroy());
    return new Promise(() => {});
  }
  const {
    status,
    json,
    text,
    type = json === undefined ? 'text/html' : 'application/json',
    location,
    after = 0,
  } = fault;
  const body = json === undefined ? (text ?? null) : JSON.stringify(json);
  const answer = new Response(body, {
    status,
    headers: { 'content-type': type, ...(location && { location }) },
  });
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
