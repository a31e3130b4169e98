import type { ComponentType } from 'react';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { useTap } from '#/ui/gestures/useTap';
import { MoreIcon } from '#/ui/icons';
import { type Action, chooseOne, offered } from './Action';

/** The bar has room for this many buttons. */
const MAX_BUTTONS = 5;

interface ActionBarProps {
  actions: readonly Action[] | undefined;
  act(action: Action): unknown;
}

/** The buttons at the foot of a detail page. Those that don't fit are in a sheet behind "更多". */
export function ActionBar({ actions, act }: ActionBarProps) {
  const all = offered(actions);
  const [first] = all;
  if (!first) return null;
  if (first.isMain && all.length === 1)
    return <SubmitBar onClick={() => act(first)}>{first.label}</SubmitBar>;
  const shown = all.length > MAX_BUTTONS ? all.slice(0, MAX_BUTTONS - 1) : all;
  const others = all.slice(shown.length);
  return (
    <footer className="flex shrink-0 border-line border-t bg-white pb-[env(safe-area-inset-bottom)]">
      {shown.map(action => (
        <BarButton key={action.label} {...action} onTap={() => act(action)} />
      ))}
      {others.length > 0 && <BarButton label="更多" Icon={MoreIcon} onTap={() => chooseOne(others, act)} />}
    </footer>
  );
}

interface BarButtonProps {
  label: string;
  Icon?: ComponentType;
  isDangerous?: boolean;
  onTap(): unknown;
}

function BarButton({ label, Icon, isDangerous, onTap }: BarButtonProps) {
  const { isBusy, tap } = useTap(onTap);
  return (
    <button
      className={`pressable flex h-56 flex-1 flex-col items-center justify-center gap-2 text-12 ${isDangerous ? 'text-danger' : 'text-soft'}`}
      disabled={isBusy}
      onClick={tap}
    >
      {Icon && <Icon />}
      {label}
    </button>
  );
}
