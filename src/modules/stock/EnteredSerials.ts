import { isClearRefusal, refusal } from '#/core/http/CallFailed';
import { serverMessage, showError } from '#/core/http/handleError';
import { Store } from '#/core/Store';
import type { EnteredSerial, SerialEntry } from './enterSerials';
import { withSerials } from './serialEntry';

/** A number that was typed or scanned, and that the server has not accepted yet. */
interface OpenSerial {
  code: string;
  /** Why the server has refused it. */
  refusal?: string;
}

interface State {
  accepted: readonly EnteredSerial[];
  open: readonly OpenSerial[];
  isChecking: boolean;
}

/** The serial numbers of a line while they are entered. A scanner types on while the server answers, so each waits for its turn. */
export class EnteredSerials extends Store<State> {
  private checking?: Promise<void>;

  constructor(
    accepted: readonly EnteredSerial[],
    private readonly check: (code: string) => ReturnType<SerialEntry['check']>,
  ) {
    super({ accepted, open: [], isChecking: false });
  }

  enter(code: string) {
    this.set({ open: [...this.openWithout(code), { code }] });
    return this.checkAll();
  }

  takeBack(code: string) {
    this.set({ open: this.openWithout(code) });
  }

  accept(more: readonly EnteredSerial[]) {
    this.set({ accepted: withSerials(this.state.accepted, more) });
  }

  /** Checks one number after the other. If one gets no answer, it stays open, and so do those behind it. */
  checkAll(): Promise<void> {
    this.checking ??= this.checkInTurn().finally(() => (this.checking = undefined));
    return this.checking;
  }

  private async checkInTurn() {
    const next = () => this.state.open.find(one => !one.refusal)?.code;
    this.set({ isChecking: true });
    try {
      for (let code = next(); code !== undefined; code = next()) await this.checkOne(code);
    } finally {
      this.set({ isChecking: false });
    }
  }

  private async checkOne(code: string) {
    try {
      const answer = await this.check(code);
      if (typeof answer === 'string') throw refusal(answer);
      if (!this.state.open.some(one => one.code === code)) return; // taken back meanwhile
      this.takeBack(code);
      this.accept([answer]);
    } catch (error) {
      if (!isClearRefusal(error)) throw error;
      const reason = serverMessage(Object(error).body);
      this.set({ open: this.state.open.map(one => (one.code === code ? { code, refusal: reason } : one)) });
      showError(error);
    }
  }

  private openWithout(code: string) {
    return this.state.open.filter(one => one.code !== code);
  }
}
