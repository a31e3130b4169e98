import { unlessDone } from '#/core/http/CallFailed';
import { Store } from '#/core/Store';
import { holdSession } from '#/core/session/holdSession';
import type { UpdatePersonalinfoRequestModel as Details } from '#/records/userInfo';

interface Server {
  read(): Promise<Details>;
  write(details: Details): Promise<unknown>;
}

/**
 * The user's personal details. The server takes only all of them together. So requests run one after the other,
 * and each save builds on what the one before has left.
 */
export class PersonalDetails extends Store<Details> {
  private queue: Promise<unknown> = Promise.resolve();

  constructor(
    loaded: Details,
    private readonly server: Server,
  ) {
    super(loaded);
  }

  save(changes: Partial<Details>) {
    const checkSession = holdSession();
    return this.inTurn(async () => {
      checkSession();
      const wanted = { ...this.state, ...changes };
      const isSaved = async () => {
        const stored = await this.server.read();
        return (Object.keys(changes) as (keyof Details)[]).every(key => stored[key] === wanted[key]);
      };
      await this.server.write(wanted).catch(unlessDone(isSaved));
      this.set(changes);
      // The change is saved, also if it can't be read again now.
      this.set(await this.server.read().catch(() => ({})));
    });
  }

  reload() {
    return this.inTurn(async () => this.set(await this.server.read()));
  }

  private inTurn(work: () => Promise<void>) {
    const done = this.queue.then(work);
    this.queue = done.catch(() => {});
    return done;
  }
}
