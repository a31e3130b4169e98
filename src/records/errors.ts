import { type RecordOf, record, required, text, untyped } from './codec';

/**
 * The body of a refusal. Some pages use `code` to react to one kind of refusal.
 * @public It describes the server. `handleError` reads the body loosely, because it may be anything.
 */
export const ApiResponseError = record('ApiResponseError', {
  error: required(
    record('Error', {
      code: text,
      message: text,
      details: text,
      data: untyped,
      validationErrors: untyped,
    }),
  ),
});
export type ApiResponseError = RecordOf<typeof ApiResponseError>;

/**
 * The body of a refusal by the sign-in service.
 * @public It describes the server, as `ApiResponseError` does.
 */
export const ApiResponseLoginTokenError = record('ApiResponseLoginTokenError', {
  error: text,
  error_description: text,
});
export type ApiResponseLoginTokenError = RecordOf<typeof ApiResponseLoginTokenError>;
