import { AccountManager } from '#/core/session/AccountManager';

/** An early answer that nobody has taken by then is too old to show. */
const EARLY_ANSWER_MAX_AGE_MS = 10_000;

/**
 * A request that can be sent before its page is there. After `start()`, the next `load()` takes that answer
 * instead of asking again, unless it is old, has failed, or belongs to another session.
 */
export function earlyRequest<Value>(request: (options: { signal?: AbortSignal }) => Promise<Value>) {
  let early: { answer: Promise<Value | undefined>; session: number; time: number } | undefined;
  return {
    start() {
      const answer = request({}).catch(() => undefined);
      early = { answer, session: AccountManager.state.number, time: Date.now() };
    },
    async load(options: Parameters<typeof request>[0]) {
      const taken = early;
      early = undefined;
      const isUsable =
        taken?.session === AccountManager.state.number && Date.now() - taken.time < EARLY_ANSWER_MAX_AGE_MS;
      return (isUsable ? await taken.answer : undefined) ?? request(options);
    },
  };
}
