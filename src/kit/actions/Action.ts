import type { ComponentType } from 'react';
import { busy, notice } from '../../core/notices';
import { chooseAction, confirm } from '../../ui/overlays';

/** What the user can do to a record, on its card in a list as well as on its own page. */
export interface Action {
  label: string;
  /** For the bar at the foot of a page. */
  Icon?: ComponentType;
  isDangerous?: boolean;
  /** Whether the record lets it happen now. It does unless said otherwise. */
  isOffered?: boolean;
  /** Asked before anything is done. */
  question?: string;
  /** The request that does it. The record has changed unless this fails. */
  send?(): Promise<unknown>;
  /** Any other way, such as a page: it answers something when the record has changed. */
  run?(): Promise<unknown>;
  /** Said when the record has changed. */
  done?: string;
  /** The page about the record closes afterwards, instead of reading it anew. */
  closes?: boolean;
  /** The record is gone afterwards: the page about it closes, and its card is taken away from the list. */
  removes?: boolean;
}

export const offered = (actions: readonly Action[] = []) =>
  actions.filter(({ isOffered = true }) => isOffered);

/** Does it, after the user has agreed. Tells whether the record has changed. */
export async function perform({ question, send, run, done }: Action): Promise<boolean> {
  if (question && !(await confirm(question))) return false;
  if (send) await busy(send());
  const hasChanged = !!send || (await run?.()) !== undefined;
  if (hasChanged && done) notice.success(done);
  return hasChanged;
}

/** Offers the actions in a sheet, and has the chosen one done. */
export const chooseOne = (actions: readonly Action[], act: (action: Action) => unknown) =>
  chooseAction(
    actions.length ? '' : '暂无可用操作',
    actions.map(action => ({
      label: action.label,
      isDangerous: action.isDangerous,
      run: () => act(action),
    })),
  );
