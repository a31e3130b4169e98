import { useEffect, useRef } from 'react';
import { openLayers, useLeaveGuard } from '#/stack';
import { confirm } from '#/ui/overlays/overlays';

/** Asks before the user leaves something that is not sent. Returns a function that closes the question if it is open. */
export function useLeaveQuestion(hasChanges: boolean, text = '内容尚未提交，确定离开吗？') {
  const question = useRef<{ close(): void }>(undefined);
  useLeaveGuard(hasChanges, () => {
    const answer = confirm(text);
    question.current = openLayers().at(-1);
    return answer;
  });
  // Before a reload, the browser shows its own question.
  useEffect(() => {
    if (!hasChanges) return;
    const askFirst = (event: BeforeUnloadEvent) => {
      event.preventDefault();
      event.returnValue = true; // for browsers before Chromium 119
    };
    window.addEventListener('beforeunload', askFirst);
    return () => window.removeEventListener('beforeunload', askFirst);
  }, [hasChanges]);
  return () => question.current?.close();
}
