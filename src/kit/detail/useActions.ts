import { usePage } from '../../stack';
import { type Action, perform } from '../actions/Action';

/**
 * Does things to the record that the page is about. Afterwards the record is read anew, or the page closes.
 * However the page is left, its opener then hears "refresh".
 */
export function useActions(reload: () => Promise<void>) {
  const { close, willAnswer } = usePage<'refresh'>();
  return async (action: Action) => {
    if (!(await perform(action))) return;
    if (action.closes || action.removes) return close('refresh');
    willAnswer('refresh');
    await reload();
  };
}
