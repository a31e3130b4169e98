/** Why a request brought no usable answer. */
export class CallFailed extends Error {
  /** The user has been told already. */
  isAnnounced = false;

  constructor(
    /**
     * 'foreign': an HTML page or a redirect came in place of the server's answer.
     * 'empty': the answer does not say whether the work was done.
     */
    readonly kind: 'timeout' | 'network' | 'foreign' | 'empty' | 'cancelled' | 'refused',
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

/**
 * Only a clear refusal says that the server has done nothing. After a broken line, a time-out, an answer that can't
 * be read, or a status of 500 and above, it may have done the work. The code "2" counts with any status.
 */
export const isClearRefusal = (error: unknown) =>
  error instanceof CallFailed &&
  error.kind === 'refused' &&
  ((error.status ?? 0) < 500 || refusalCode(error) === NOT_DONE_CODE);
