import { orElse, real } from '#/records/codec';
import { lenient } from '#/records/lenient';

/** A figure that is missing, or is no number, counts as 0. */
export const figureOrZero = lenient(orElse(real, 0));
