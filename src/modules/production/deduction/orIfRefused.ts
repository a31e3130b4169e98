import { isClearRefusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';

/**
 * For the `catch` of something that a report form loads. A user who is refused it can still report.
 * After a broken line the form offers another try, because it would count wrongly without the answer.
 */
export const orIfRefused =
  <Value>(fallback: Value, { quiet = false } = {}) =>
  (error: unknown) => {
    if (!isClearRefusal(error)) throw error;
    if (!quiet) showError(error);
    return fallback;
  };
