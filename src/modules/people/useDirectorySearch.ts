import { useEffect, useRef, useState } from 'react';
import type { ChildOrganizationAndEmployeeResponseModel } from './records/companyTree';
import { loadMatchingEmployees } from './requests';

/** The search of the directory. `found` is undefined while the department is shown. Only the newest answer counts. */
export function useDirectorySearch() {
  const [found, setFound] = useState<{ words: string; content: ChildOrganizationAndEmployeeResponseModel }>();
  const [isWaiting, setIsWaiting] = useState(false);
  const newest = useRef<AbortController>(undefined);
  useEffect(() => () => newest.current?.abort(), []);

  async function start(words: string) {
    newest.current?.abort();
    const { signal } = (newest.current = new AbortController());
    setIsWaiting(true);
    try {
      const content = await loadMatchingEmployees(words, signal);
      if (!signal.aborted) setFound({ words, content });
    } finally {
      if (!signal.aborted) setIsWaiting(false);
    }
  }

  /** Shows the department again, and puts the keyboard away. */
  function leave() {
    newest.current?.abort();
    setIsWaiting(false);
    setFound(undefined);
    (document.activeElement as HTMLElement | null)?.blur();
  }

  return { found, isWaiting, start, leave };
}
