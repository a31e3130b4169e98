/** Why a request brought no usable answer. */
export class CallFailed extends Error {
  /** The user has been told already. */
  isAnnounced = false;

  constructor(
    /**
     * 'offline': the phone had no network, so nothing was sent.
     * 'foreign': an HTML page or a redirect came in place of the server's answer, such as the sign-in page of a Wi-Fi.
     * 'empty': the answer does not say whether the work was done.
     */
    readonly kind: 'timeout' | 'network' | 'offline' | 'foreign' | 'empty' | 'cancelled' | 'refused',
    /** The status and the body of a refusal. The body is decoded if it is JSON. */
    readonly status?: number,
    readonly body?: unknown,
  ) {
    super(status ? `${kind} (${status})` : kind);
  }
}

/** A refusal that the app has found itself. It is shown like one of the server. Without a message it says 系统繁忙. */
export const refusal = (message?: string) => new CallFailed('refused', 200, { error: { message } });

/** The code of a refusal, such as "2". What it means depends on the request. */
export const refusalCode = (error: unknown): unknown =>
  error instanceof CallFailed ? (Object(Object(error.body).error) as { code?: unknown }).code : undefined;

/** A number is taken, or the user must agree first. The server has then done nothing. */
const NOT_DONE_CODE = '2';

/** The server has said no, and has done nothing. The code "2" counts with any status. */
export const isClearRefusal = (error: unknown) =>
  error instanceof CallFailed &&
  error.kind === 'refused' &&
  ((error.status ?? 0) < 500 || refusalCode(error) === NOT_DONE_CODE);

/**
 * The server may have done the work all the same: after a broken line, a time-out, an answer that can't be read, or a
 * status of 500 and above. Not after a clear refusal, and not if the request has never reached the server.
 */
export const isUnknown = (error: unknown) =>
  !isClearRefusal(error) &&
  !(error instanceof CallFailed && (error.kind === 'offline' || error.kind === 'foreign'));

/**
 * For a change whose answer may be lost. `isDone` asks the server whether the work is done, and then there is no failure.
 *
 *     await XHttp.put(url, body).catch(unlessDone(async () => hasEnded(await loadOpportunity(id))))
 */
export const unlessDone = (isDone: () => Promise<boolean>) => async (error: unknown) => {
  if (!isUnknown(error) || !(await isDone().catch(() => false))) throw error;
};
