/** Why a request brought no usable answer. */
export class CallFailed extends Error {
  /** A notice that concerns all pages has said it already. */
  isAnnounced = false;

  constructor(
    readonly kind: 'timeout' | 'network' | 'cancelled' | 'refused',
    /** Of a refusal: its status and body, decoded where it is JSON. */
    readonly status?: number,
    readonly body?: unknown,
  ) {
    super(status ? `${kind} (${status})` : kind);
  }
}
