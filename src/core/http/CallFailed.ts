/** Why a request brought no usable answer. */
export class CallFailed extends Error {
  /** `showError` shows nothing for it: a notice is shown already, or the request was a quiet one. */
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

/**
 * Only a clear refusal says that the server has done nothing. After a broken line, a time-out, an answer that can't
 * be read, or a status of 500 and above, it may have done the work.
 */
export const isClearRefusal = (error: unknown) =>
  error instanceof CallFailed && error.kind === 'refused' && (error.status ?? 0) < 500;
