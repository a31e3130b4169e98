import type { TokenScope } from '#/core/http/XHttp';

/** The user whose interviews are shown. `scope` is set if they belong to another organisation. */
export interface InterviewUser {
  userId?: string | null;
  userName?: string | null;
  scope?: TokenScope;
}
