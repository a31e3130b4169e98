import { UnreadableJson } from '#/records/codec';
import { CallFailed, isClearRefusal } from './CallFailed';
import { showError } from './handleError';

/**
 * For the `catch` of what a form reads before it can be filled in.
 * After a refusal, and after an empty answer, another try would not help. Then it returns the fallback, so the form can
 * still be used. Other failures are thrown. The page then offers another try, because the form would be wrong without
 * the answer. With `orBroken`, a broken service counts as a refusal: the form can do without the answer.
 */
export const orIfRefused =
  <Value>(fallback: Value, { quiet = false, orBroken = false } = {}) =>
  (error: unknown) => {
    const isAnswer = orBroken && error instanceof CallFailed && error.kind === 'refused';
    if (!isAnswer && !isClearRefusal(error) && !(error instanceof UnreadableJson)) throw error;
    if (!quiet) showError(error);
    return fallback;
  };
