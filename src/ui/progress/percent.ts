import { rounded, times } from '#/core/decimal';

/** 0.375 gives "38%". */
export const wholePercent = (fraction: number) => `${rounded(times(fraction, 100), 0)}%`;
