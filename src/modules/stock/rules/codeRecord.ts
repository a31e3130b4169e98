import type { GeneratedCode } from '#/kit/numbers/CodeGenerator';

/** Keeps six keys of a proposed number, and `isManualUpdate`. Batches and some documents send back only these. */
export const codeRecord = (code: GeneratedCode): GeneratedCode => ({
  businessCode: code.businessCode ?? null,
  sequenceNumberResetRule: code.sequenceNumberResetRule ?? null,
  sequenceNumber: code.sequenceNumber ?? null,
  codeResult: code.codeResult ?? '',
  isCodeComplete: code.isCodeComplete ?? null,
  fields: (code.fields ?? []).map((field: { fieldCode?: string; fieldName?: string }) => ({
    fieldCode: field.fieldCode,
    fieldName: field.fieldName ?? null,
  })),
  ...(code.isManualUpdate !== undefined && { isManualUpdate: code.isManualUpdate }),
});
