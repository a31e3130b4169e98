import { useTap } from '#/ui/gestures/useTap';

interface ItemAction {
  label: string;
  isDangerous?: boolean;
  run(): unknown;
}

/** The foot of a card: buttons that share its width. */
export function ListItemActions({ actions }: { actions: readonly ItemAction[] }) {
  if (!actions.length) return null;
  return (
    <div className="-mx-14 -mb-14 mt-12 flex divide-x divide-line border-line border-t">
      {actions.map(action => (
        <ActionButton key={action.label} {...action} />
      ))}
    </div>
  );
}

function ActionButton({ label, isDangerous, run }: ItemAction) {
  const { isBusy, tap } = useTap(run);
  return (
    <button
      className={`pressable h-44 flex-1 text-14 font-medium disabled:opacity-60 ${isDangerous ? 'text-danger' : 'text-brand'}`}
      disabled={isBusy}
      onClick={event => {
        event.stopPropagation(); // the card opens its record
        void tap();
      }}
    >
      {label}
    </button>
  );
}
