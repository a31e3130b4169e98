import type { TokenScope } from '#/core/XHttp';

/** Whose interviews the pages show, and the organisation that they belong to if not the current one. */
export interface InterviewUser {
  userId?: string | null;
  userName?: string | null;
  scope?: TokenScope;
}
