import { CallFailed, isClearRefusal, isUnknown } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { busy, notice } from '#/core/notices';
import { rereadOpenPages } from '#/kit/list/usePageLists';

const lineFaults: Partial<Record<CallFailed['kind'], string>> = {
  network: '网络连接错误',
  timeout: '连接超时',
};

/** Shows a failure after which the server may have done the work. The usual "请重试" would not say that. */
function tellUnknown(failure: CallFailed, advice: string) {
  const reason = lineFaults[failure.kind];
  if (reason) notice.error(`${reason}\n${advice}`);
  else showError(failure);
  failure.isAnnounced = true;
}

/** The refusals after which the pages were loaded again. `sendChange` within an action hands its refusal on to it. */
const handled = new WeakSet<object>();

/** For the `catch` of an action. Somebody else may have changed the record, and the pages then show its new state. */
export function rereadIfRefused(error: unknown): never {
  if (isClearRefusal(error) && !handled.has(Object(error))) {
    handled.add(Object(error));
    void rereadOpenPages();
  }
  throw error;
}

/**
 * If the work fails without a clear refusal, the server may have done it.
 * Show the failure, and load the records and lists of the open pages again.
 * Throw only after that, so the button stays locked until they are up to date.
 */
export async function rereadIfUnknown<Result>(work: Promise<Result>): Promise<Result> {
  try {
    return await work;
  } catch (error) {
    if (!isUnknown(error)) rereadIfRefused(error);
    const failure = error instanceof CallFailed ? error : new CallFailed('empty');
    if (failure !== error) console.error(error);
    tellUnknown(failure, '操作可能已生效，请核对最新状态');
    await rereadOpenPages();
    throw failure;
  }
}

/**
 * For a change after which the page has nothing more to show, such as a deletion. If it is unknown whether it was
 * made, the page closes too: the list beneath has been read again, and shows it.
 */
export async function closeIfUnknown<Result>(change: Promise<Result>, close: () => void): Promise<Result> {
  try {
    return await change;
  } catch (error) {
    if (isUnknown(error)) close();
    throw error;
  }
}

/** Use it in place of `busy` for a request that changes something and is not an `Action`. */
export const sendChange = <Result>(request: Promise<Result>, waitingText?: string) =>
  rereadIfUnknown(busy(request, waitingText));

/** For the `catch` of something that can be sent twice without harm, such as an edited record. */
export function tellMaybeSaved(error: unknown): never {
  if (error instanceof CallFailed && isUnknown(error)) tellUnknown(error, '内容可能已保存，可以再次提交');
  throw error;
}

/** For the `catch` of what a form reads before it sends. Otherwise the user would be told that the form may be saved. */
export function tellNotSent(error: unknown): never {
  showError(error);
  throw new CallFailed('cancelled');
}
