import { CallFailed, refusal } from '#/core/CallFailed';
import { CodeGenerator } from '#/kit/numbers/CodeGenerator';
import { type ConsumeNumber, type UsedNumber, withTypedNumber } from '#/kit/numbers/DocumentNumber';
import { codeRecord } from '#/modules/stock';

/**
 * Tells the server that the number is used, and saves only if that has worked. `told` makes what is sent.
 * `refusedText` is shown in place of the server's message.
 */
export const consumeBeforeSaving =
  (told = withTypedNumber, refusedText?: string): ConsumeNumber =>
  async (used, save) => {
    await CodeGenerator.consumeCode(told(used), { orFail: true }).catch(error => {
      const isRefused = error instanceof CallFailed && error.kind === 'refused' && !error.isAnnounced;
      throw refusedText && isRefused ? refusal(refusedText) : error;
    });
    return save();
  };

/** The proposal with its own number. It only says whether the user has typed another. */
export const withTypedMark = ({ proposal, isTyped }: UsedNumber) =>
  codeRecord(isTyped ? { ...proposal, isManualUpdate: true } : proposal);

/** The same keys, but with the number that was typed. */
export const withTypedRecord = (used: UsedNumber) => codeRecord(withTypedNumber(used));
