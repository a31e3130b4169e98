import { type RecordOf, record, required, text, untyped } from './codec';

/** The body of a refusal. `code` tells refusals apart that a page answers in its own way. */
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

/** The form that the sign-in service has of its own. */
export const ApiResponseLoginTokenError = record('ApiResponseLoginTokenError', {
  error: text,
  error_description: text,
});
export type ApiResponseLoginTokenError = RecordOf<typeof ApiResponseLoginTokenError>;
