import { TickIcon } from '#/ui/icons';

export function Tick({ isOn }: { isOn: boolean }) {
  return (
    <span
      className={`grid size-20 shrink-0 place-items-center rounded-full border ${isOn ? 'border-brand bg-brand text-white' : 'border-off'}`}
    >
      {isOn && <TickIcon className="size-16" />}
    </span>
  );
}
