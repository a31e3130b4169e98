import { useRef } from 'react';
import { type Action, perform } from '#/kit/actions/Action';
import { usePageLists } from '#/kit/list/usePageLists';
import { usePage } from '#/stack';

/**
 * Does things to the record that the page is about. Afterwards the record is read anew, or the page closes.
 * However the page is left, its opener then hears "refresh": once all is done, if the user went back meanwhile.
 */
export function useActions(reload: () => Promise<void>) {
  const { close, willAnswer } = usePage<'refresh'>();
  const lists = usePageLists();
  const news = useRef<'refresh'>(undefined);

  return async (action: Action) => {
    const doing = perform(action);
    const tell = (hasChanged?: boolean) => {
      if (hasChanged) news.current = 'refresh';
      return news.current;
    };
    willAnswer(doing.then(tell, () => tell()));
    if (!(await doing)) return;
    if (action.closes || action.removes) close('refresh');
    else await Promise.all([reload(), lists.reread()]);
  };
}
