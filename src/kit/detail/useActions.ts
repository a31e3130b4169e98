import { useEffect, useRef } from 'react';
import { isUnknown } from '#/core/http/CallFailed';
import { type Action, perform } from '#/kit/actions/Action';
import { closeIfUnknown } from '#/kit/actions/sendChange';
import { usePageLists, usePageRecord } from '#/kit/list/usePageLists';
import { usePage } from '#/stack';

/**
 * Does an action on the record of this page. Afterwards the record and the page's lists are loaded again, or the page closes.
 * The page then answers "refresh", however it is closed. If the user leaves during the request, the answer waits for it.
 * A change in one of the page's lists counts as a change of the record. So does an unknown result.
 */
export function useActions(reload: Parameters<typeof usePageRecord>[0]) {
  const { close, willAnswer } = usePage<'refresh'>();
  const lists = usePageLists();
  const answer = useRef<'refresh'>(undefined);
  usePageRecord(reload);

  useEffect(() => {
    const tell = (hasChanged: boolean) => {
      if (hasChanged) answer.current = 'refresh';
      return answer.current;
    };
    /** A form that the user has left can still be on its way when they open the next one. */
    let told: Promise<unknown> = Promise.resolve();
    lists.onChange = change => {
      const last = change.then(tell, error => tell(isUnknown(error)));
      told = Promise.all([told, last]);
      willAnswer(told.then(() => answer.current));
    };
  }, [lists, willAnswer]);

  return async (action: Action) => {
    const change = perform(action);
    lists.onChange?.(change);
    const hasChanged = await (action.removes ? closeIfUnknown(change, () => close('refresh')) : change);
    if (!hasChanged) return;
    if (action.closes || action.removes) close('refresh');
    else await lists.reread();
  };
}
