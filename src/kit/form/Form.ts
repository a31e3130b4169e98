import { isClearRefusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { Store } from '#/core/Store';

interface FormState<Values> {
  values: Values;
  /** The user has changed something that is not sent yet. */
  isChanged: boolean;
}

/** What a form holds while it is filled in. */
export class Form<Values extends object> extends Store<FormState<Values>> {
  /** The keys that the user has changed, also if they have changed them back. */
  readonly keysOfUser = new Set<PropertyKey>();
  private readonly running = new Set<Promise<unknown>>();
  /** Requests that have failed, and are made again before sending. */
  private readonly missing = new Set<() => Promise<unknown>>();
  private failures = 0;
  /** The user has tapped on the button, and waits for the last answers. */
  private isEnding = false;
  /** How often the user has changed something. */
  changeCount = 0;

  constructor(
    values: Values,
    private readonly follow?: (now: Values, before: Values) => Partial<Values>,
  ) {
    super({ values, isChanged: false });
  }

  get values() {
    return this.state.values;
  }

  /** What the user typed or chose. */
  change = (changes: Partial<Values>) => {
    this.changeCount++;
    for (const key of Object.keys(changes)) this.keysOfUser.add(key);
    const now = { ...this.values, ...changes };
    this.set({ values: { ...now, ...this.follow?.(now, this.values) }, isChanged: true });
  };

  /** Sets values that the page fills in by itself, such as a late default. They don't count as changes by the user. */
  fill = (changes: Partial<Values>) => this.set({ values: { ...this.values, ...changes } });

  /**
   * Like `fill`, but values that the user has set stay as they are. So do those that stood there when the user sent the
   * form, or another value would be sent than the one they saw.
   */
  suggest = (changes: Partial<Values>) => {
    const isThere = (key: string) => (this.values[key as keyof Values] ?? '') !== '';
    if (this.isEnding && Object.keys(changes).every(isThere)) return;
    const free = Object.entries(changes).filter(([key]) => !this.keysOfUser.has(key));
    this.fill(Object.fromEntries(free) as Partial<Values>);
  };

  /** Sending waits until this work has ended. The work must put its answer into the form before it ends. */
  waitFor = <Value>(work: Promise<Value>) => {
    this.running.add(work);
    work.then(
      () => this.running.delete(work),
      () => {
        this.running.delete(work);
        this.failures++;
      },
    );
    return work;
  };

  /**
   * Like `waitFor`, but a failure is shown, and the request is made again before sending. Not after a clear refusal:
   * that is an answer, and the next one would be the same.
   */
  ask = (request: () => Promise<unknown>) => {
    this.missing.delete(request);
    const asking = request().catch(error => {
      showError(error);
      if (isClearRefusal(error)) return;
      this.missing.add(request);
      throw error;
    });
    this.waitFor(asking).catch(() => {});
  };

  /** An answer is on its way, or must be asked for again before sending. */
  get isAsking() {
    return this.running.size + this.missing.size > 0;
  }

  /** Waits for all answers. False if one is still missing: the user must know that before the form is sent. */
  async isComplete() {
    const failuresBefore = this.failures;
    this.isEnding = true;
    for (const request of [...this.missing]) this.ask(request);
    while (this.running.size) await Promise.allSettled(this.running);
    this.isEnding = false;
    return this.failures === failuresBefore;
  }
}
