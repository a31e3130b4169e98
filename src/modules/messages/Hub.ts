import type { HubConnection } from '@microsoft/signalr';
import { RequestConfig } from '#/core/RequestConfig';
import { SPUtils } from '#/core/SPUtils';
import { Store } from '#/core/Store';

/** How long the line rests before each try to mend it. After the last one the user is told. */
const PAUSES = [2_000, 5_000, 10_000, 20_000];

interface HubEvents {
  /** The server notifies the user. */
  onNotice(title: unknown, payload: unknown): void;
  /** Mended: what the server said meanwhile was not heard. */
  onReturn(): void;
}

/** The line on which the server tells the app of news at once. */
export class Hub extends Store<{ isDown: boolean }> {
  private connection?: HubConnection;
  /** Only the newest connection counts. */
  private count = 0;

  constructor(private readonly events: HubEvents) {
    super({ isDown: false });
  }

  /** Connects anew, with the newest token. */
  connect = async () => {
    this.stop();
    const { count } = this;
    const isOver = () => count !== this.count;
    const fail = () => isOver() || this.set({ isDown: true });
    this.set({ isDown: false });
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
        .withAutomaticReconnect(PAUSES)
        .configureLogging(LogLevel.None) // its addresses hold the token
        .build();
      this.connection.on('ReceiveNotification', this.events.onNotice);
      this.connection.onreconnected(this.events.onReturn);
      this.connection.onclose(fail);
      await this.connection.start();
    } catch {
      fail();
    }
  };

  /** Connects if it is not connected. */
  wake = () => {
    if (this.connection?.state !== 'Connected') void this.connect();
  };

  stop = () => {
    this.count++;
    void this.connection?.stop();
  };
}
