import { useRef, useState } from 'react';
import { notice } from '../../core/notices';
import { useDebounced } from '../../core/useDebounced';
import { useClosing } from '../../kit/load/useClosing';
import type { ActiveTenant } from '../../records/UserInTenantsResponseModel';
import { organizationsOf } from './session';

/** The organisations whose name holds what is typed. Only the answer to the latest words counts. */
export function useOrganizationSearch(all: readonly ActiveTenant[]) {
  const [words, setWords] = useState('');
  const [found, setFound] = useState(all);
  const latest = useRef('');
  const closing = useClosing();

  const ask = useDebounced(async (name: string) => {
    if (name !== latest.current) return;
    try {
      const { items } = await organizationsOf(name, closing);
      if (name === latest.current) setFound(items);
    } catch {
      if (name === latest.current && !closing.aborted) notice.error('搜索组织失败，请重试');
    }
  }, 350);

  function search() {
    if (latest.current) ask(latest.current);
    else setFound(all);
  }

  function type(text: string) {
    setWords(text);
    latest.current = text.trim();
  }

  return { words, type, search, found };
}
