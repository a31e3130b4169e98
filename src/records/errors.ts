import { type RecordOf, record, required, text, untyped } from './codec';

/** The body of a refusal. Some pages use `code` to react to one kind of refusal. */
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

/** The body of a refusal by the sign-in service. */
export const ApiResponseLoginTokenError = record('ApiResponseLoginTokenError', {
  error: text,
  error_description: text,
});
export type ApiResponseLoginTokenError = RecordOf<typeof ApiResponseLoginTokenError>;
