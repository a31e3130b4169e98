import { isClearRefusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { UnreadableJson } from '#/records/codec';

/**
 * For the `catch` of a request of a report form.
 * After a refusal, and after an empty answer, another try would not help. Then it returns the fallback, so the user
 * can still report. Other failures are thrown. The form then offers another try, because its figures would be wrong
 * without the answer.
 */
export const orIfRefused =
  <Value>(fallback: Value, { quiet = false } = {}) =>
  (error: unknown) => {
    if (!isClearRefusal(error) && !(error instanceof UnreadableJson)) throw error;
    if (!quiet) showError(error);
    return fallback;
  };
