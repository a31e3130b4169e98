const TICK_MS = 10;

/** A short tick in the hand. Nothing happens where the phone can't. */
export const vibrate = () => void navigator.vibrate?.(TICK_MS);
