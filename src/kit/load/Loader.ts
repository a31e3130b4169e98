import { Store } from '#/core/Store';

interface Loading<Value> {
  value?: Value;
  /** The error of the newest load. The value from before stays. */
  error?: unknown;
  isLoading: boolean;
}

/** Loads one value, as often as asked. Only the newest load may change it. */
export class Loader<Value> extends Store<Loading<Value>> {
  private newest?: AbortController;

  constructor(
    private readonly request: (signal: AbortSignal) => Promise<Value>,
    private readonly onError: (error: unknown) => void,
  ) {
    super({ isLoading: true });
  }

  load = () => this.run(false);

  /** For a load that the user did not ask for. The page says that its content is old; a notice would hide another. */
  reread = () => this.run(true);

  private async run(quiet: boolean) {
    this.stop();
    const { signal } = (this.newest = new AbortController());
    this.set({ isLoading: true });
    try {
      const value = await this.request(signal);
      if (!signal.aborted) this.set({ value, error: undefined, isLoading: false });
    } catch (error) {
      if (signal.aborted) return;
      this.set({ error, isLoading: false });
      if (!quiet) this.onError(error);
    }
  }

  /** Stops the running load. */
  stop = () => this.newest?.abort();
}
