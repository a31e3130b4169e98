import { isClearRefusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import type { Form } from '#/kit/form/Form';
import { lineKey, linesOf } from '#/kit/form/lines';
import type { ChosenSource, DocumentLines, Draft, SourceField } from './definition';

/** Stop after so many failures, or each line would wait for its own time-out. The rest is asked for before sending. */
const MAX_FAILURES_IN_A_ROW = 3;
const MAX_REQUESTS_AT_ONCE = 6;

/** Fails as soon as the answer is no longer wanted. Sending then need not wait for it. */
const whileWanted = <Answer>(request: Promise<Answer>, signal: AbortSignal) =>
  Promise.race([
    request,
    new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason))),
  ]);

/** What the server has been asked about one line. */
interface LineState<Line> {
  isComplete: boolean;
  /** The value of `renew.from` that the line's values fit. */
  builtFrom: unknown;
  /** The value of `renew.from` when the line was last looked at. */
  seenFrom: unknown;
  /** The line before the request. It shows which values the user has changed since. */
  before: Line;
}

/**
 * What the server fills into an open form: the content of a source, and more values of new lines.
 * The newest source wins, and a late answer never replaces what the user has entered.
 */
export class Filling<Head extends object, Line extends object> {
  private taking?: AbortController;
  private proposing?: { ask: unknown; request: AbortController };
  private readonly states = new Map<number, LineState<Line>>();
  private isCompleting = false;

  constructor(
    private readonly asks: Pick<DocumentLines<Head, Line>, 'complete' | 'completesInAnyOrder' | 'renew'>,
    private readonly form: Form<Draft<Head, Line>>,
    private readonly closed: AbortSignal,
  ) {}

  start() {
    const { form, closed } = this;
    if (!form.values.isNew) for (const line of form.values.lines) this.addState(line, true);
    const follow = () => {
      this.followProposal();
      this.followLines();
    };
    const stopWatching = form.watch(follow);
    closed.addEventListener('abort', () => {
      stopWatching();
      this.taking?.abort();
      this.proposing?.request.abort();
    });
    follow();
  }

  /** Takes over the source that the user has chosen. If loading fails, the form keeps its old source. */
  take(source: SourceField<Head, Line>, chosen: ChosenSource) {
    return this.form.waitFor(this.takeNewest(source, chosen));
  }

  private async takeNewest(source: SourceField<Head, Line>, chosen: ChosenSource) {
    this.taking?.abort();
    const draft = this.form.values;
    const isFilled = draft.lines.length > 0 || !!draft.proposeLines;
    if (source.keepsSame && isFilled && chosen.no && chosen.no === draft[source.key]) return;
    const { signal } = (this.taking = new AbortController());
    try {
      const changes = await whileWanted(source.take(chosen, { draft, isOpening: false, signal }), signal);
      if (!signal.aborted)
        this.form.change({ proposeLines: undefined, ...changes } as Partial<Draft<Head, Line>>);
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  }

  /** Keeps the old source if the new one is still loading. */
  stopTaking = () => this.taking?.abort();

  /** Lines that the user adds replace the proposed ones, also if these come while the picker is open. */
  async adding(add: () => Promise<readonly Line[] | undefined>) {
    const isProposing = !!this.form.values.proposeLines;
    const added = await add();
    if (isProposing && added?.length)
      this.form.fill({ proposeLines: undefined, lines: [] as readonly Line[] } as Partial<Draft<Head, Line>>);
    return added;
  }

  /** How far the automatic filling is. Undefined if it has ended. */
  get progress() {
    const { proposeLines, lines } = this.form.values;
    if (proposeLines) return '正在自动填充...';
    const doneCount = lines.filter(line => !isOpen(this.states.get(lineKey(line)))).length;
    return doneCount < lines.length ? `正在自动填充 ${doneCount}/${lines.length}` : undefined;
  }

  private followProposal() {
    const { proposeLines: ask, lines } = this.form.values;
    const end = (more?: { lines: readonly Line[] }) =>
      this.form.fill({ proposeLines: undefined, ...more } as Partial<Draft<Head, Line>>);
    if (ask && lines.length) return end();
    if (ask === this.proposing?.ask) return;
    this.proposing?.request.abort();
    const { signal } = (this.proposing = { ask, request: new AbortController() }).request;
    if (!ask) return;
    const proposal = whileWanted(ask(signal), signal).then(
      proposed => signal.aborted || end({ lines: proposed }),
      error => {
        if (signal.aborted) return;
        end();
        throw error;
      },
    );
    this.form.waitFor(proposal).catch(showError);
  }

  private addState(line: Line, isComplete: boolean) {
    const from = this.asks.renew?.from(line);
    this.states.set(lineKey(line), { isComplete, builtFrom: from, seenFrom: from, before: line });
  }

  /** Looks for new lines, and for lines that need new values. */
  private followLines() {
    const { complete, renew } = this.asks;
    if (!complete && !renew) return;
    let hasNews = false;
    for (const line of this.form.values.lines) {
      const state = this.states.get(lineKey(line));
      const from = renew?.from(line);
      if (state && state.seenFrom === from) continue;
      hasNews = true;
      if (!state) this.addState(line, !complete);
      else Object.assign(state, { seenFrom: from }, state.isComplete && { before: line });
    }
    if (hasNews && !this.isCompleting) this.form.ask(this.completeLines);
  }

  /**
   * Completes one line after the other, because the server gives the next batch number only after the last is used.
   * Throws if a line did not get its values. The form then tries again before sending.
   */
  private completeLines = async () => {
    if (this.isCompleting) return;
    this.isCompleting = true;
    const asked = new Set<LineState<Line>>();
    const failed = new Map<LineState<Line>, unknown>();
    let failuresInARow = 0;
    const completeNext = async () => {
      while (failuresInARow < MAX_FAILURES_IN_A_ROW && !this.closed.aborted) {
        const line = this.form.values.lines.find(one => {
          const state = this.states.get(lineKey(one));
          return isOpen(state) && !asked.has(state) && !failed.has(state);
        });
        if (!line) return;
        const state = this.states.get(lineKey(line))!;
        asked.add(state);
        try {
          await this.completeLine(line, state);
          failuresInARow = 0;
        } catch (error) {
          failed.set(state, error);
          failuresInARow++;
        }
        asked.delete(state);
      }
    };
    const atOnce = this.asks.completesInAnyOrder ? MAX_REQUESTS_AT_ONCE : 1;
    await Promise.all(Array.from({ length: atOnce }, completeNext));
    this.isCompleting = false;
    if (failed.size) throw [...failed.values()].at(-1);
  };

  private async completeLine(line: Line, state: LineState<Line>) {
    const { form, asks } = this;
    const { isComplete: isRenewal, seenFrom } = state;
    const asking = isRenewal ? asks.renew?.ask(line) : asks.complete?.(line, form.values, this.closed);
    const found = await asking?.catch(error => {
      // Asking again would bring the same refusal.
      if (!isClearRefusal(error)) throw error;
      return void showError(error);
    });
    Object.assign(state, { isComplete: true, builtFrom: seenFrom });
    const now = form.values.lines.find(other => lineKey(other) === lineKey(line));
    if (!found || !now || this.closed.aborted || !isUntouched(found, state.before, now)) return;
    state.before = { ...state.before, ...found };
    const fill = (lines: readonly Line[]) => form.fill({ lines } as Partial<Draft<Head, Line>>);
    linesOf(() => form.values.lines, fill).change(now, found);
    if (isRenewal) asks.renew?.done?.(now);
  }
}

/** Whether the server must still be asked about a line. */
const isOpen = <Line>(state: LineState<Line> | undefined): state is LineState<Line> =>
  !!state && (!state.isComplete || state.builtFrom !== state.seenFrom);

/** Whether all values that an answer would replace are still as they were before. */
const isUntouched = <Values extends object>(answer: Partial<Values>, before: Values, now: Values) =>
  (Object.keys(answer) as (keyof Values)[]).every(key => before[key] === now[key]);
