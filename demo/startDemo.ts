/*
 * Runs the whole demo in one process on two HTTP servers. The first shares its port between the
 * back end, the app and the web pages, and chooses by host name and path. The second serves the
 * web pages alone, on an origin of their own. `startDemo` adds all routes before it listens, and
 * returns the addresses together with the handles that control the running demo.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { Api } from './Api';
import { attendance } from './attendance/attendance';
import { accounts } from './auth/accounts';
import { builtClient } from './builtClient';
import { cockpit } from './cockpit';
import { fields } from './common/fields';
import { files } from './common/files';
import { lookUps } from './common/lookUps';
import { versions } from './common/versions';
import { crm } from './crm';
import { interviews } from './interviews/interviews';
import { machines } from './machines/machines';
import { hub } from './messages/hub';
import { notifications } from './messages/notifications';
import { mine } from './mine';
import { organisations } from './organisations/organisations';
import { outings } from './outings/outings';
import { directory } from './people/directory';
import { map } from './places/map';
import { production } from './production';
import { scanned } from './scan/scanned';
import { toDos } from './todos/toDos';
import { warehouse } from './warehouse';
import { webPages } from './web/webPages';

/** The back end's parts besides the accounts. Each adds its routes. */
const parts = [
  directory,
  attendance,
  cockpit,
  crm,
  fields,
  files,
  interviews,
  lookUps,
  machines,
  map,
  organisations,
  outings,
  production,
  scanned,
  versions,
  warehouse,
];

/** Serves the app itself, beside the back end. */
export interface Client {
  page(): Promise<string>;
  /**
   * Has to finish the response itself, because the caller does not wait for it.
   */
  file(request: IncomingMessage, response: ServerResponse): void;
}

interface Options {
  /** 0 takes a free port. The web pages take the next free port, so they have an origin of their own. */
  port?: number;
  /** The address to listen on. All of this computer's, if it is left out. */
  host?: string;
  /**
   * A server given here must not be listening yet, since `startDemo` does that. Closing the demo
   * closes it too.
   */
  server?: Server;
  client?: Client;
}

/** Starts a demo back end with data of its own. */
export async function startDemo({
  port = 0,
  host,
  server = createServer(),
  client = builtClient,
}: Options = {}) {
  const api = new Api();
  const { expire, leave, captchaText } = accounts(api);
  // The order of these calls is fixed by what they hand on: notifications need the hub's
  // `deliver`, and to-dos need the notifications.
  const { listen: takeConnections, deliver, disconnect } = hub(api);
  const messages = notifications(api, deliver);
  const { raise } = messages;
  toDos(api, messages);
  const { endReviews } = mine(api);
  for (const part of parts) part(api);
  const pages = webPages({
    users: api.people.users,
    raise,
    // A brand has the hosts api.… and h5.… on one port.
    addressFrom: ({ hostname }) => `http://${hostname.replace(/^h5\./, 'api.')}:${portOf(server)}/`,
  });

  const answer = getRequestListener(api.http.fetch);
  const answerPage = getRequestListener(pages.fetch);
  // The page is asked for anew at each request. If that fails, the browser gets a 500 with the
  // error's text instead of a request that never ends.
  async function answerApp(request: IncomingMessage, response: ServerResponse) {
    try {
      const page = await client.page();
      response.setHeader('content-type', 'text/html; charset=utf-8');
      response.end(withSettings(page, `http://${request.headers.host}/`, portOf(webServer)));
    } catch (error) {
      response.writeHead(500).end(String(error));
    }
  }
  // The host is checked before the path, so on an h5 host even a path under /api/ goes to the web
  // pages. The query is cut off first: '/?a=1' still counts as '/'.
  server.on('request', (request, response) => {
    const [path = ''] = request.url!.split('?');
    if (request.headers.host?.startsWith('h5.')) answerPage(request, response);
    else if (isBackEnd(path)) answer(request, response);
    else if (path === '/') answerApp(request, response);
    else client.file(request, response);
  });
  const webServer = createServer(answerPage);
  // Hooked up before the server listens, so that the first client finds the hub ready.
  takeConnections(server);
  await listen(server, port, host);
  // Port 8080 gives 8081 here, while 0 stays 0 and takes any free port.
  await listen(webServer, port && port + 1, host);

  return {
    api,
    server,
    url: `http://localhost:${portOf(server)}/`,
    webUrl: `http://localhost:${portOf(webServer)}/`,
    next: api.next,
    requests: api.requests,
    expire,
    leave,
    captchaText,
    endReviews,
    disconnect,
    raise,
    deliver,
    // `close` alone only stops new connections and would wait for the open ones, so these are
    // ended as well.
    close() {
      disconnect();
      for (const one of [server, webServer]) {
        one.close();
        one.closeAllConnections();
      }
    },
  };
}

export type Demo = Awaited<ReturnType<typeof startDemo>>;

/**
 * The first part must match whole and be followed by a slash: '/api/x' and '//api/x' belong to the
 * back end, '/apis/x' does not.
 */
const isBackEnd = (path: string) =>
  /^\/+(api|connect|signalr-hubs|v3)\//.test(path) || path === '/servers.json';
/**
 * Works only while the server is listening, because before that it has no address. Callers
 * therefore read the port late, not when the routes are made.
 */
const portOf = (server: Server) => (server.address() as AddressInfo).port;

const listen = (server: Server, port: number, host?: string) =>
  new Promise<void>((done, fail) => {
    // A port that is already taken arrives as this event and rejects the promise.
    server.once('error', fail);
    server.listen({ port, host }, done);
  });

/** Points every environment of the app at this demo, with the host name that the browser used. */
function withSettings(page: string, api: string, webPort: number) {
  const web = new URL(api);
  web.port = String(webPort);
  const here = { api, web: web.href };
  const settings = {
    environments: { dev: here, test: here, demo: here, release: here },
    serverList: `${api}servers.json`,
    feedback: `${api}api/feedback`,
    mapService: api,
    mapTiles: `${api}v3/tiles/{z}/{x}/{y}`,
    mapCredit: '演示地图',
  };
  // Fills the empty settings object in the page, and leaves a page without one unchanged. Each '<'
  // becomes an escape that JSON reads back, so no value can close the element around it.
  return page.replace(/(id="settings">)\{\}/, `$1${JSON.stringify(settings).replaceAll('<', '\\u003c')}`);
}
