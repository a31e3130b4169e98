import { isUnknown, refusal, refusalCode } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { MAYBE_SAVED } from '#/core/http/sendOnce';
import { type ConsumeNumber, consumeAfterSaving, DocumentNumber } from '#/kit/numbers/DocumentNumber';
import { confirm } from '#/ui/overlays/overlays';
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
  /** The values that the last proposed number was built from, as a text. */
  private builtFrom?: string;
  /** The last request for a number has failed. */
  private hasFailed = false;
  /** A number that was sent, but the answer was lost. */
  private unanswered?: string;
  /** The last number that was saved or refused as taken. */
  private used?: string;
  /** While a document is sent, the number belongs to it and does not follow what the user types. */
  private isSending = false;
  /** The user has left the form, maybe while it was being sent. */
  private isClosed = false;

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
      const source = JSON.stringify(this.sourceOf(this.form.values));
      if (source === last || !this.isNew || this.isSending) return;
      last = source;
      void this.renew();
    };
    follow();
    const stop = this.form.watch(follow);
    return () => {
      stop();
      this.isClosed = true;
    };
  }

  /** The values that the number is built from. */
  private sourceOf(values: Values): Record<string, unknown> {
    return this.rule.from?.(values) ?? {};
  }

  private numberIn(values: Values): string {
    return String(values[this.rule.key] ?? '').trim();
  }

  /** Asks for a number that fits the values as they are now. */
  renew = async () => {
    const { number, rule } = this;
    const typed = this.numberIn(this.form.values);
    const keepsTyped = rule.keepsTyped === true || rule.keepsTyped === 'always';
    if (keepsTyped && typed !== '' && !number.isProposed(typed)) return;
    await this.replace();
  };

  /** Asks for a new number, also in place of a typed one. */
  replace = (onError = showError) => this.form.waitFor(this.exchange(this.form.values, onError));

  /** The number could not be loaded, and the user has typed none. */
  get isMissing() {
    return this.hasFailed && this.numberIn(this.form.values) === '';
  }

  /** Asks again for a missing number. A form that requires one could otherwise not be sent. */
  askIfMissing() {
    if (this.isMissing) void this.replace();
  }

  /** Asks for a number that fits these values. Returns them with it, or unchanged if there is none. */
  private async exchange(values: Values, onError: (error: unknown) => void = showError): Promise<Values> {
    const before = this.numberIn(values);
    this.builtFrom = undefined;
    this.hasFailed = false;
    const propose = () =>
      this.propose(values).catch(error => {
        this.hasFailed = true;
        onError(error);
      });
    let proposed = await propose();
    if (proposed !== undefined && proposed === this.used) {
      // The server has not heard that it is used, because a request or its answer was lost.
      await this.consume(proposed, async () => true).catch(() => {});
      proposed = await propose();
    }
    if (proposed === undefined) return values;
    this.builtFrom = JSON.stringify(this.sourceOf(values));
    const change = { [this.rule.key]: proposed } as Partial<Values>;
    // What the user typed while the request was running stays.
    if (this.numberIn(this.form.values) === before) this.form.fill(change);
    return { ...values, ...change };
  }

  private async propose(values: Values) {
    const source = this.sourceOf(values);
    return this.number.propose(this.rule.loadFields?.(source) ?? source);
  }

  /** After a failed request the number may be missing or out of date. It is asked for once more before sending. */
  private isOutdated(values: Values) {
    const number = this.numberIn(values);
    const isServers = this.number.isProposed(number) || (this.isNew && number === '');
    return isServers && this.builtFrom !== JSON.stringify(this.sourceOf(values));
  }

  /**
   * Sends the values that were checked. If somebody else has used the number meanwhile, they get a new one and are
   * sent again.
   */
  send<Result>(checked: Values, request: (values: Values) => Promise<Result>): Promise<Result> {
    this.isSending = true;
    return this.sendChecked(checked, request).finally(() => {
      this.isSending = false;
    });
  }

  private async sendChecked<Result>(checked: Values, request: (values: Values) => Promise<Result>) {
    let values = this.isOutdated(checked) ? await this.exchange(checked) : checked;
    for (let renewals = 0; ; renewals++) {
      const number = this.numberIn(values);
      let isTaken = false;
      const save = async () => {
        try {
          const result = await request(values);
          if (result !== undefined) this.used = number;
          return result;
        } catch (error) {
          if (isUnknown(error)) this.unanswered = number;
          isTaken = refusalCode(error) === NUMBER_TAKEN_CODE;
          if (isTaken) this.used = number;
          throw error;
        }
      };
      try {
        return await (this.isNew ? this.consume(number, save) : save());
      } catch (error) {
        if (!isTaken || renewals === MAX_NEW_NUMBERS) throw error;
        const keepsTaken = this.rule.keepsTyped === 'when-taken' || this.rule.keepsTyped === 'always';
        const isKept = keepsTaken && !this.number.isProposed(number);
        await this.askIfSavedBefore(number, isKept);
        if (isKept) throw error;
        values = await this.exchange(values);
        if (this.numberIn(values) === number) throw error;
      }
    }
  }

  private consume<Result>(number: string, save: () => Promise<Result>) {
    const { proposal } = this.number;
    const { consume = consumeAfterSaving() } = this.rule;
    if (!proposal) return save();
    return consume({ proposal, number, isTyped: !this.number.isProposed(number) }, save);
  }

  /** Whether these values go out with the number whose answer was lost. If it was saved, the server refuses it now. */
  isProtected(values: Values) {
    return !!this.unanswered && this.unanswered === this.numberIn(values) && !this.isOutdated(values);
  }

  /** After a lost answer, this document may be saved already. Sending it with a new number would save it twice. */
  private async askIfSavedBefore(number: string, isKept: boolean) {
    if (!this.isNew || this.unanswered !== number) return;
    // The typed number may also be that of somebody else's document, so the message names it.
    if (isKept) throw refusal(`编号${number}已存在\n${MAYBE_SAVED}`);
    const question = `编号${number}已存在，刚才的提交可能已成功。要换新编号再提交一次吗？`;
    // Who has left the form would not know what the question is about.
    if (this.isClosed || !(await confirm(question, { ok: '再提交一次' }))) throw refusal(MAYBE_SAVED);
    this.unanswered = undefined;
  }
}
