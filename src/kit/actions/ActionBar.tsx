import type { ComponentType } from 'react';
import { Button } from '#/ui/buttons/Button';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { useTap } from '#/ui/gestures/useTap';
import { MoreIcon } from '#/ui/icons';
import { type Action, chooseOne, offered } from './Action';

/** The bar has room for this many buttons, or for so many beside the main one. */
const MAX_BUTTONS = 5;
const MAX_BESIDE_MAIN = 3;

interface ActionBarProps {
  actions: readonly Action[] | undefined;
  act(action: Action): unknown;
}

/** The buttons at the foot of a detail page. Those that don't fit are in a sheet behind "更多". */
export function ActionBar({ actions, act }: ActionBarProps) {
  const all = offered(actions);
  const main = all.find(({ isMain }) => isMain);
  const others = all.filter(action => action !== main);
  if (main && !others.length) return <SubmitBar onClick={() => act(main)}>{main.label}</SubmitBar>;
  if (!others.length) return null;
  const room = main ? MAX_BESIDE_MAIN : MAX_BUTTONS;
  const shown = others.length > room ? others.slice(0, room - 1) : others;
  const hidden = others.slice(shown.length);
  const isSafe = ({ isDangerous }: Action) => !isDangerous;
  return (
    <footer className="flex shrink-0 border-line border-t bg-white pb-[env(safe-area-inset-bottom)]">
      {/* What deletes is furthest from the thumb. */}
      {[...shown.filter(action => !isSafe(action)), ...shown.filter(isSafe)].map(action => (
        <BarButton key={action.label} {...action} onTap={() => act(action)} />
      ))}
      {hidden.length > 0 && <BarButton label="更多" Icon={MoreIcon} onTap={() => chooseOne(hidden, act)} />}
      {main && (
        <div className="flex flex-2 items-center py-6 pr-15 pl-8">
          <Button onClick={() => act(main)}>{main.label}</Button>
        </div>
      )}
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
      className={`pressable flex min-h-56 flex-1 flex-col items-center justify-center gap-2 text-balance px-4 py-5 text-12 leading-16 ${isDangerous ? 'text-danger' : 'text-soft'}`}
      disabled={isBusy}
      onClick={tap}
    >
      {Icon && <Icon />}
      {label}
    </button>
  );
}
