import { isSuccessShown } from '#/core/notices';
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

  /** `quiet` is for a load that the user did not ask for. If it fails, the page says that its content is old. */
  load = async ({ quiet = isSuccessShown() } = {}) => {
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
  };

  reread = ({ quiet = true } = {}) => this.load({ quiet });

  /** Stops the running load. */
  stop = () => this.newest?.abort();
}
