import { useEffect, useRef } from 'react';
import { openLayers, useLeaveGuard } from '#/stack';
import { confirm } from '#/ui/overlays/overlays';

const SENDING_QUESTION = '正在提交，离开后仍会继续。确定离开吗？';

/**
 * Asks before the user leaves something that is not sent, or that is being sent: they could send it a second time.
 * Returns a function that closes the question if it is open.
 */
export function useLeaveQuestion(
  isChanged: boolean,
  { text = '离开后不保留已填内容，确定离开吗？', isSending = false, onAsk = () => {} } = {},
) {
  const hasChanges = isChanged || isSending;
  const question = useRef<{ close(): void }>(undefined);
  useLeaveGuard(hasChanges, () => {
    onAsk();
    const answer = confirm(isSending ? SENDING_QUESTION : text);
    question.current = openLayers().at(-1);
    return answer;
  });
  // When the sending ends, its question is no longer true. After a failure the user first sees the form again.
  useEffect(() => {
    if (isSending) return () => question.current?.close();
  }, [isSending]);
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
