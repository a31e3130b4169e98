import type { ComponentType } from 'react';
import { busy, notice } from '#/core/notices';
import { chooseAction, confirm } from '#/ui/overlays/overlays';
import { secondYes } from './secondYes';
import { rereadIfRefused, rereadIfUnknown } from './sendChange';

/** Something that the user can do to a record, on its card in a list and on its own page. */
export interface Action {
  label: string;
  /** Shown in the bar at the foot of a page. */
  Icon?: ComponentType;
  /** For what deletes something or ends it. The button and the answer to its question are red. */
  isDangerous?: boolean;
  /** The next step: a filled button at the right of the foot of the page. The first one counts. */
  isMain?: boolean;
  /** False if the action is not possible now. It is then not shown. */
  isOffered?: boolean;
  /** The user must agree to this first. */
  question?: string;
  /** `run` asks in a dialog of its own. A dangerous action then needs no swipe, as with a `question`. */
  asksItself?: boolean;
  /** The request that does it. If it succeeds, the record has changed. */
  send?(): Promise<unknown>;
  /** Sent after `send` if the server asks for a confirmation and the user agrees. */
  insist?(): Promise<unknown>;
  /** Instead of `send`: opens a page, for example. It answers something if the record has changed. */
  run?(): Promise<unknown>;
  /** The notice after the record has changed. */
  done?: string;
  /** The detail page closes afterwards. Otherwise it loads the record again. */
  closes?: boolean;
  /** The record is deleted or moves to another list: its detail page closes, and its card disappears from the list. */
  removes?: boolean;
}

export const offered = (actions: readonly Action[] = []) =>
  actions.filter(({ isOffered = true }) => isOffered);

/** Does the action after the user has agreed. Returns whether the record has changed. */
export async function perform(action: Action): Promise<boolean> {
  const { label, question, isDangerous, send, insist, run, done } = action;
  if (question && !(await confirm(question, { isDangerous }))) return false;
  const hasChanged = send
    ? !!(await rereadIfUnknown(secondYes(label, () => busy(send()), insist && (() => busy(insist())))))
    : (await run?.().catch(rereadIfRefused)) !== undefined;
  if (hasChanged && done) notice.success(done);
  return hasChanged;
}

/** Shows the actions in a sheet and does the chosen one. */
export const chooseOne = (actions: readonly Action[], act: (action: Action) => unknown) =>
  chooseAction(
    actions.length ? '' : '暂无可用操作',
    actions.map(action => ({
      label: action.label,
      isDangerous: action.isDangerous,
      run: () => act(action),
    })),
  );
