/** Why a request brought no usable answer. */
export class CallFailed extends Error {
  /** `showError` shows nothing for it: a notice is shown already, or the request was a quiet one. */
  isAnnounced = false;

  constructor(
    /** 'foreign': an HTML page or a redirect came in place of the server's answer. */
    readonly kind: 'timeout' | 'network' | 'foreign' | 'cancelled' | 'refused',
    /** The status and the body of a refusal. The body is decoded if it is JSON. */
    readonly status?: number,
    readonly body?: unknown,
  ) {
    super(status ? `${kind} (${status})` : kind);
  }
}
