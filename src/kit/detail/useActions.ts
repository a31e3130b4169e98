import { useRef } from 'react';
import { type Action, perform } from '#/kit/actions/Action';
import { usePageLists } from '#/kit/list/usePageLists';
import { usePage } from '#/stack';

/**
 * Does an action on the record of this page. Afterwards the record and the page's lists are loaded again, or the page closes.
 * The page then answers "refresh", however it is closed. If the user leaves during the request, the answer waits for it.
 */
export function useActions(reload: () => Promise<void>) {
  const { close, willAnswer } = usePage<'refresh'>();
  const lists = usePageLists();
  const answer = useRef<'refresh'>(undefined);

  return async (action: Action) => {
    const doing = perform(action);
    const tell = (hasChanged?: boolean) => {
      if (hasChanged) answer.current = 'refresh';
      return answer.current;
    };
    willAnswer(doing.then(tell, () => tell()));
    if (!(await doing)) return;
    if (action.closes || action.removes) close('refresh');
    else await Promise.all([reload(), lists.reread()]);
  };
}
