import { toast } from '#/core/notices';

const TOGETHER = 1_000;
let lastPress = Number.NEGATIVE_INFINITY;

/** Whether the user means it: the first press of the back button only says what a second one does. */
export function pressedTwice(): boolean {
  const now = performance.now();
  if (now - lastPress <= TOGETHER) return true;
  lastPress = now;
  toast('再按一次退出程序');
  return false;
}
