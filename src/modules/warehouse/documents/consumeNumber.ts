import { CallFailed, refusal } from '#/core/http/CallFailed';
import { isLineFault } from '#/core/http/handleError';
import { CodeGenerator } from '#/kit/numbers/CodeGenerator';
import { type ConsumeNumber, type UsedNumber, withTypedNumber } from '#/kit/numbers/DocumentNumber';
import { codeRecord } from '#/modules/stock';

/**
 * Tells the server that the number is used, and saves only if that has worked. `told` builds the request's body.
 * `refusedText` replaces the server's message.
 */
export const consumeBeforeSaving =
  (told = withTypedNumber, refusedText?: string): ConsumeNumber =>
  async (used, save) => {
    await CodeGenerator.consumeCode(told(used), { orFail: true }).catch(error => {
      const isRefused = error instanceof CallFailed && !isLineFault(error);
      throw refusedText && isRefused ? refusal(refusedText) : error;
    });
    return save();
  };

/** Sends the proposed number. If the user has typed another one, it only adds `isManualUpdate`. */
export const withTypedMark = ({ proposal, isTyped }: UsedNumber) =>
  codeRecord(isTyped ? { ...proposal, isManualUpdate: true } : proposal);

/** Like `withTypedMark`, but sends the typed number. */
export const withTypedRecord = (used: UsedNumber) => codeRecord(withTypedNumber(used));
