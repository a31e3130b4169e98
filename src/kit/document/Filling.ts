import { CallFailed } from '#/core/CallFailed';
import { showError } from '#/core/handleError';
import type { Form } from '#/kit/form/Form';
import { lineKey, linesOf } from '#/kit/form/lines';
import type { ChosenSource, DocumentLines, Draft, SourceField } from './definition';

/**
 * What the server fills into an open form: the content of a source, and more values of new lines.
 * The newest source wins, and a late answer never replaces what the user has entered.
 */
export class Filling<Head extends object, Line extends object> {
  private readonly running = new Set<Promise<unknown>>();
  private taking?: AbortController;
  private proposing?: { ask: unknown; request: AbortController };
  private readonly knownLineKeys = new Set<number>();
  /** The lines that are not completed yet, as they were when they were added. */
  private waiting: Line[] = [];
  private isCompleting = false;

  constructor(
    private readonly complete: DocumentLines<Head, Line>['complete'],
    private readonly form: Form<Draft<Head, Line>>,
    private readonly closed: AbortSignal,
  ) {}

  start() {
    const { form, closed } = this;
    if (!form.values.isNew) for (const line of form.values.lines) this.knownLineKeys.add(lineKey(line));
    const follow = () => {
      this.followProposal();
      this.completeNewLines();
    };
    const stopWatching = form.watch(follow);
    closed.addEventListener('abort', () => {
      stopWatching();
      this.taking?.abort();
      this.proposing?.request.abort();
    });
    follow();
  }

  /** Waits until no answer is missing, so that the form can be checked and sent. */
  async finished() {
    while (this.running.size) await Promise.allSettled(this.running);
  }

  /** Takes over the source that the user has chosen. If loading fails, the form keeps its old source. */
  take(source: SourceField<Head, Line>, chosen: ChosenSource) {
    return this.track(this.takeNewest(source, chosen));
  }

  private async takeNewest(source: SourceField<Head, Line>, chosen: ChosenSource) {
    this.taking?.abort();
    const draft = this.form.values;
    if (source.keepsSame && chosen.no && chosen.no === draft[source.key]) return;
    const { signal } = (this.taking = new AbortController());
    try {
      const changes = await source.take(chosen, { draft, isOpening: false, signal });
      if (!signal.aborted)
        this.form.change({ proposeLines: undefined, ...changes } as Partial<Draft<Head, Line>>);
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  }

  /** Saving does not wait for proposed lines: the user must see them before they are sent. */
  private followProposal() {
    const { proposeLines: ask, lines } = this.form.values;
    const end = (more?: { lines: readonly Line[] }) =>
      this.form.fill({ proposeLines: undefined, ...more } as Partial<Draft<Head, Line>>);
    if (ask && lines.length) return end();
    if (ask === this.proposing?.ask) return;
    this.proposing?.request.abort();
    const { signal } = (this.proposing = { ask, request: new AbortController() }).request;
    ask?.(signal).then(
      proposed => signal.aborted || end({ lines: proposed }),
      error => {
        if (signal.aborted) return;
        end();
        showError(error);
      },
    );
  }

  private track<Value>(work: Promise<Value>) {
    const forget = () => this.running.delete(work);
    this.running.add(work);
    work.then(forget, forget);
    return work;
  }

  private completeNewLines = () => {
    if (!this.complete) return;
    const added = this.form.values.lines.filter(line => !this.knownLineKeys.has(lineKey(line)));
    for (const line of added) this.knownLineKeys.add(lineKey(line));
    this.waiting.push(...added);
    if (added.length && !this.isCompleting) this.track(this.completeLines());
  };

  /** One after the other: the server gives out the next batch number only after the last one is used. */
  private async completeLines() {
    this.isCompleting = true;
    for (let line = this.waiting.shift(); line && !this.closed.aborted; line = this.waiting.shift()) {
      try {
        await this.completeLine(line);
      } catch (error) {
        showError(error);
        // Without a connection each of the other lines would wait for its own time-out.
        if (error instanceof CallFailed && error.kind !== 'refused') this.waiting = [];
      }
    }
    this.isCompleting = false;
  }

  private async completeLine(added: Line) {
    const { form } = this;
    const current = () => form.values.lines.find(line => lineKey(line) === lineKey(added));
    const asked = current();
    const found = asked && (await this.complete?.(asked, form.values, this.closed));
    const now = current();
    if (!found || !now || !isUntouched(found, added, now)) return;
    const fill = (lines: readonly Line[]) => form.fill({ lines } as Partial<Draft<Head, Line>>);
    linesOf(() => form.values.lines, fill).change(now, found);
  }
}

/** Whether all values that an answer would replace are still as they were before. */
const isUntouched = <Values extends object>(answer: Partial<Values>, before: Values, now: Values) =>
  (Object.keys(answer) as (keyof Values)[]).every(key => before[key] === now[key]);
