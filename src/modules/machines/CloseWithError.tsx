import { useEffect } from 'react';
import { notice } from '#/core/notices';
import { usePage } from '#/stack';

/** Stands for a page that was opened without what it needs. It says why, and closes. */
export function CloseWithError({ text }: { text: string }) {
  const { close } = usePage();
  useEffect(() => {
    notice.error(text);
    close();
  }, [text, close]);
  return null;
}
