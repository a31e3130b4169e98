import { rounded, times } from '#/core/format/decimal';

/** 0.375 gives "38%". */
export const wholePercent = (fraction: number) => `${rounded(times(fraction, 100), 0)}%`;
