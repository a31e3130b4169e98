import { useRef, useState } from 'react';
import { notice } from '#/core/notices';
import { useDebounced } from '#/core/useDebounced';
import { useClosing } from '#/kit/load/useClosing';
import type { ActiveTenant } from './records/tenants';
import { loadOrganizationsOf } from './requests';

/** The organisations whose name contains the typed text. Only the answer to the latest text is used. */
export function useOrganizationSearch(all: readonly ActiveTenant[]) {
  const [words, setWords] = useState('');
  const [found, setFound] = useState(all);
  /** The latest search. A new text makes a new object. */
  const latest = useRef({ name: '', isAsked: false });
  const closing = useClosing();

  async function ask(question: typeof latest.current) {
    if (question !== latest.current || question.isAsked) return;
    question.isAsked = true;
    try {
      const { items } = await loadOrganizationsOf(question.name, closing);
      if (question === latest.current) setFound(items);
    } catch {
      question.isAsked = false;
      if (question === latest.current && !closing.aborted) notice.error('搜索组织失败，请重试');
    }
  }
  const askSoon = useDebounced(ask, 350);

  function search(isTyping: boolean) {
    const question = latest.current;
    if (!question.name) setFound(all);
    else if (isTyping) askSoon(question);
    else void ask(question);
  }

  function type(text: string) {
    setWords(text);
    const name = text.trim();
    if (name !== latest.current.name) latest.current = { name, isAsked: false };
  }

  return { words, type, search, found };
}
