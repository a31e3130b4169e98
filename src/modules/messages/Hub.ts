import type { HubConnection } from '@microsoft/signalr';
import { RequestConfig } from '#/core/config/RequestConfig';
import { Store } from '#/core/Store';
import { SPUtils } from '#/core/session/SPUtils';

/** How long to wait before each try to reconnect. If the last try fails, the user is told. */
const RECONNECT_DELAYS_MS = [2_000, 5_000, 10_000, 20_000];

interface HubEvents {
  /** The server notifies the user. */
  onNotice(title: unknown, payload: unknown): void;
  /** Connected again. Notifications that were sent in between did not arrive. */
  onReconnected(): void;
}

/** The live connection over which the server sends notifications. */
export class Hub extends Store<{ isDown: boolean }> {
  private connection?: HubConnection;
  /** Goes up with each `stop`, so that events of older connections are ignored. */
  private count = 0;

  /** Whether the server has refused the token at the last try. */
  isTokenRefused = false;

  constructor(private readonly events: HubEvents) {
    super({ isDown: false });
  }

  /** Makes a new connection, with the newest token. */
  connect = async () => {
    this.stop();
    const { count } = this;
    const isOver = () => count !== this.count;
    const fail = (error?: unknown) => {
      if (isOver()) return;
      this.isTokenRefused = /\b401\b/.test(String(error));
      this.set({ isDown: true });
    };
    try {
      const { HttpTransportType, HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
      if (isOver()) return;
      const externalId = SPUtils.getRegistrationId() ?? 'null';
      this.connection = new HubConnectionBuilder()
        .withUrl(`${RequestConfig.kChatServerUrl}?${new URLSearchParams({ externalId })}`, {
          transport: HttpTransportType.WebSockets,
          accessTokenFactory: () => SPUtils.getAccessToken() ?? '',
          timeout: 2_000,
          withCredentials: false,
        })
        .withAutomaticReconnect(RECONNECT_DELAYS_MS)
        .configureLogging(LogLevel.None) // the log would show addresses that contain the token
        .build();
      this.connection.on('ReceiveNotification', this.events.onNotice);
      this.connection.onreconnected(this.events.onReconnected);
      this.connection.onclose(fail);
      await this.connection.start();
      if (!isOver()) this.set({ isDown: false });
    } catch (error) {
      fail(error);
    }
  };

  connectIfNeeded = () => {
    if (this.connection?.state !== 'Connected') void this.connect();
  };

  stop = () => {
    this.count++;
    void this.connection?.stop();
  };
}
