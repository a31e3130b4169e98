import { notice } from '#/core/notices';
import { CallFailed, isClearRefusal, isUnknown } from './CallFailed';
import { serverMessage } from './handleError';

export const MAYBE_SAVED = '刚才的提交可能已成功，请先到列表中核对，以免重复提交';

/**
 * Sends something that must not be saved twice. If it fails without a clear refusal, the server may have saved it,
 * so the user is warned and not told to try again. It throws like the request. `formPage` does this by itself.
 * Give all tries to save the same thing the same `tries`. A later try that never reaches the server then warns again.
 */
export async function sendOnce<Answer>(
  request: () => Promise<Answer>,
  tries = { mayBeSaved: false },
): Promise<Answer> {
  try {
    const answer = await request();
    if (answer !== undefined) tries.mayBeSaved = false;
    return answer;
  } catch (error) {
    const failure = error instanceof CallFailed ? error : new CallFailed('empty');
    const mayBeSaved = isUnknown(error) || (tries.mayBeSaved && !isClearRefusal(error));
    if (!mayBeSaved || failure.kind === 'cancelled') throw error;
    if (failure !== error) console.error(error);
    tries.mayBeSaved = true;
    const reason = serverMessage(failure.body, '');
    notice.error(reason ? `${reason}\n${MAYBE_SAVED}` : MAYBE_SAVED);
    throw Object.assign(failure, { isAnnounced: true });
  }
}
