import { CallFailed, isClearRefusal } from '#/core/CallFailed';
import { showError } from '#/core/handleError';
import { busy } from '#/core/notices';
import { rereadOpenPages } from '#/kit/list/usePageLists';

/**
 * If the work fails without a clear refusal, the server may have done it. The failure is then shown, and the records
 * and lists of the open pages are read again. It is thrown after that, so the button stays locked until they are true.
 */
export async function rereadIfUnknown<Result>(work: Promise<Result>): Promise<Result> {
  try {
    return await work;
  } catch (error) {
    if (isClearRefusal(error)) throw error;
    showError(error);
    await rereadOpenPages();
    throw Object.assign(error instanceof CallFailed ? error : new CallFailed('empty'), { isAnnounced: true });
  }
}

/** In place of `busy`, for a request that changes something and is no `Action`. */
export const sendChange = <Result>(request: Promise<Result>, waitingText?: string) =>
  rereadIfUnknown(busy(request, waitingText));
