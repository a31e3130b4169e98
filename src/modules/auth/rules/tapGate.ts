/** The state of the hidden gesture: a long press, then three taps. `taps` is undefined before the long press. */
export interface Gate {
  taps?: number;
}

export const longPress = (): Gate => ({ taps: 0 });

/** The state after one more tap, and whether this tap completed the gesture. */
export function tapped({ taps }: Gate): Gate & { isOpen: boolean } {
  if (taps === undefined) return { isOpen: false };
  return taps < 2 ? { taps: taps + 1, isOpen: false } : { isOpen: true };
}
