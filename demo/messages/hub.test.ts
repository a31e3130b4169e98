import { HttpTransportType, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Demo, startDemo } from '../startDemo';

let demo: Demo;
beforeEach(async () => {
  demo = await startDemo();
});
afterEach(() => demo.close());

async function tokenOf(username: string) {
  const reply = await fetch(`${demo.url}connect/token`, {
    method: 'POST',
    body: new URLSearchParams({
      grant_type: 'password',
      client_id: 'VOZ_App',
      client_secret: 'demo123',
      username,
      password: 'demo1234',
    }),
  });
  return (await reply.json()).access_token;
}

const connect = (token: string) =>
  new HubConnectionBuilder()
    .withUrl(`${demo.url}signalr-hubs/real-time?externalId=phone`, {
      transport: HttpTransportType.WebSockets,
      accessTokenFactory: () => token,
    })
    .withAutomaticReconnect([10])
    .configureLogging(LogLevel.None)
    .build();

test('a notification reaches its user at once, and again after a lost connection', async () => {
  const connection = connect(await tokenOf('13800000001'));
  const other = connect(await tokenOf('13800000002'));
  const received: unknown[] = [];
  other.on('ReceiveNotification', () => received.push('the wrong user'));
  connection.on('ReceiveNotification', (title, payload) => received.push([title, payload.name]));
  await Promise.all([connection.start(), other.start()]);

  demo.raise('13800000001');
  await expect.poll(() => received).toEqual([['您有一条工作待办', 'WorkerToDoNoticeName']]);

  const reconnected = new Promise(done => connection.onreconnected(done));
  demo.disconnect();
  await reconnected;
  demo.raise('13800000001', 'Interview');
  await expect.poll(() => received).toHaveLength(2);
  await Promise.all([connection.stop(), other.stop()]);
});

test('nobody listens with a token that has ended', async () => {
  const token = await tokenOf('13800000001');
  demo.expire('13800000001');
  await expect(connect(token).start()).rejects.toThrow('401');
});
