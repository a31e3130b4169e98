import { useRef } from 'react';
import { openLayers, useLeaveGuard } from '#/stack';
import { confirm } from '#/ui/overlays';

/** Asks before the user leaves something that is not sent. Returns a function that closes the question if it is open. */
export function useLeaveQuestion(hasChanges: boolean) {
  const question = useRef<{ close(): void }>(undefined);
  useLeaveGuard(hasChanges, () => {
    const answer = confirm('内容尚未提交，确定离开吗？');
    question.current = openLayers().at(-1);
    return answer;
  });
  return () => question.current?.close();
}
