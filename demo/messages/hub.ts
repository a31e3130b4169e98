import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Api, Session } from '../Api';
import type { User } from '../people/people';

const PATH = '/signalr-hubs/real-time';
/** Ends every message of the JSON hub protocol. */
const MESSAGE_END = '\x1e';
const PING = { type: 6 };
const PING_INTERVAL_MS = 15_000;

/** The real-time hub. */
export function hub(api: Api) {
  const sockets = new WebSocketServer({ noServer: true });
  const listeners = new Map<WebSocket, Session>();
  const send = (socket: WebSocket, message: object) => socket.send(JSON.stringify(message) + MESSAGE_END);

  api.post(`${PATH}/negotiate`, () => ({
    negotiateVersion: 1,
    connectionId: randomUUID(),
    connectionToken: randomUUID(),
    availableTransports: [{ transport: 'WebSockets', transferFormats: ['Text'] }],
  }));

  function welcome(socket: WebSocket, session: Session) {
    // The first message names the protocol. All others are pings, which need no answer.
    socket.once('message', () => {
      send(socket, {});
      listeners.set(socket, session);
      const ping = setInterval(send, PING_INTERVAL_MS, socket, PING);
      socket.once('close', () => {
        clearInterval(ping);
        listeners.delete(socket);
      });
    });
  }

  return {
    /** Takes the connections that browsers open with this server. */
    listen(server: Server) {
      server.on('upgrade', (request, socket, head) => {
        const { pathname, searchParams } = new URL(request.url!, 'http://demo');
        // The development server has a connection of its own.
        if (pathname !== PATH) return;
        // A browser cannot send the token in a header here.
        const token = request.headers.authorization ?? `Bearer ${searchParams.get('access_token')}`;
        const session = api.tokens.get(token);
        if (!session || session.ended)
          return void socket.end('HTTP/1.1 401 Unauthorized\r\ncontent-length: 0\r\n\r\n');
        sockets.handleUpgrade(request, socket, head, open => welcome(open, session));
      });
    },

    deliver(user: User, title: string, payload: object) {
      for (const [socket, session] of listeners)
        if (session.user === user && !session.ended)
          send(socket, { type: 1, target: 'ReceiveNotification', arguments: [title, payload] });
    },

    /** Cuts all connections. */
    disconnect() {
      for (const socket of sockets.clients) socket.terminate();
    },
  };
}
