import { isClearRefusal, refusal } from '#/core/http/CallFailed';
import { refusalCode } from '#/core/http/handleError';
import { MAYBE_SAVED } from '#/core/http/sendOnce';
import { type ConsumeNumber, consumeAfterSaving, DocumentNumber } from '#/kit/numbers/DocumentNumber';
import type { Form } from './Form';

/** How a new document gets its number: the server proposes one, and the user may type another. */
export interface NumberRule<Values, Args> {
  /** The server's name for the rule: "CRM-KH". */
  business: string;
  /** The key of the number in the form. */
  key: keyof Values;
  /** False when a document is edited: it has its number already. */
  isNew(args: Args): boolean;
  /** Values from which the server may build the number. When they change, it proposes a new one. */
  from?(values: Values): Record<string, unknown>;
  /** Turns the values of `from` into those that are sent, if that needs a request, such as the initials of a name. */
  loadFields?(from: Record<string, unknown>): Promise<Record<string, unknown>>;
  /** Sends all values of `from` in one request. Otherwise a first request asks which values the rule uses. */
  sendsAllValues?: boolean;
  /** Tells the server that the number is used. `consumeAfterSaving()` by default. */
  consume?: ConsumeNumber;
  /** An edited document also gets a new number when the server says that its own is taken. */
  replacesTakenOnEdit?: boolean;
  /**
   * When to keep a number that the user typed. True: when other values change.
   * 'when-taken': when somebody else has used it; the user is then told. 'always': in both cases.
   */
  keepsTyped?: boolean | 'when-taken' | 'always';
}

/** The server refuses with this code when somebody else has used the number. */
const NUMBER_TAKEN_CODE = '2';
const MAX_NEW_NUMBERS = 3;

/** The number of a new document while its form is filled in. */
export class FormNumber<Values extends object> {
  private readonly number: DocumentNumber;
  private renewing?: Promise<void>;
  /** The values that the last proposed number was built from, as a text. */
  private builtFrom?: string;
  /** A number that was sent, but the answer was lost. */
  private unanswered?: string;

  constructor(
    private readonly rule: NumberRule<Values, never>,
    private readonly form: Form<Values>,
    private readonly isNew = true,
  ) {
    this.number = new DocumentNumber(rule.business, rule.sendsAllValues);
  }

  /** Asks for the first number, and for a new one whenever its values change. Returns a function that stops this. */
  start() {
    let last: string | undefined;
    const follow = () => {
      const source = JSON.stringify(this.source);
      if (source === last || !this.isNew) return;
      last = source;
      void this.renew();
    };
    follow();
    return this.form.watch(follow);
  }

  /** The values that the number is built from. */
  private get source(): Record<string, unknown> {
    return this.rule.from?.(this.form.values) ?? {};
  }

  /** The number as it stands in the form. */
  private get typed(): string {
    return String(this.form.values[this.rule.key] ?? '').trim();
  }

  /** Asks for a number that fits the values as they are now. */
  renew = async () => {
    const { typed, number, rule } = this;
    const keepsTyped = rule.keepsTyped === true || rule.keepsTyped === 'always';
    if (keepsTyped && typed !== '' && !number.isProposed(typed)) return;
    await this.replace();
  };

  /** Asks for a new number, also in place of a typed one. */
  replace = () => (this.renewing = this.form.waitFor(this.exchange()));

  private async exchange() {
    const { typed: before, source } = this;
    const proposed = await this.number.propose(this.rule.loadFields?.(source) ?? source);
    if (proposed !== undefined) this.builtFrom = JSON.stringify(source);
    // What the user typed while the request was running stays.
    if (proposed !== undefined && this.typed === before)
      this.form.fill({ [this.rule.key]: proposed } as Partial<Values>);
  }

  /** Sends the form. If somebody else has used the number meanwhile, it gets a new one and is sent again. */
  async send<Result>(request: () => Promise<Result>): Promise<Result> {
    // Wait for the new number. Otherwise the old one would be reported as used, and the new one sent.
    await this.renewing?.catch(() => {});
    // After a failed request the number may be missing or out of date. Ask for it once more.
    const isServers = this.number.isProposed(this.typed) || (this.isNew && this.typed === '');
    if (isServers && this.builtFrom !== JSON.stringify(this.source)) await this.exchange();
    for (let renewals = 0; ; renewals++) {
      const number = this.typed;
      let isTaken = false;
      const save = () =>
        request().catch(error => {
          if (!isClearRefusal(error)) this.unanswered = number;
          isTaken = refusalCode(error) === NUMBER_TAKEN_CODE;
          throw error;
        });
      try {
        return await this.consume(number, save);
      } catch (error) {
        if (!isTaken || renewals === MAX_NEW_NUMBERS) throw error;
        this.warnIfSavedBefore();
        const keepsTaken = this.rule.keepsTyped === 'when-taken' || this.rule.keepsTyped === 'always';
        if (keepsTaken && !this.number.isProposed(this.typed)) throw error;
        await this.exchange();
      }
    }
  }

  private consume<Result>(number: string, save: () => Promise<Result>) {
    const { proposal } = this.number;
    const { consume = consumeAfterSaving() } = this.rule;
    if (!proposal || !this.isNew) return save();
    return consume({ proposal, number, isTyped: !this.number.isProposed(number) }, save);
  }

  /** After a lost answer, this document may be saved already. Sending it with a new number would save it twice. */
  private warnIfSavedBefore() {
    if (!this.isNew || this.unanswered !== this.typed) return;
    this.unanswered = undefined;
    throw refusal(MAYBE_SAVED);
  }
}
