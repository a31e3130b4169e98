import { useTap } from '#/ui/gestures/useTap';
import { ForwardIcon } from '#/ui/icons';

interface SelectBoxProps {
  value: string | number | null | undefined;
  hint: string;
  onClick(): unknown;
}

/** A small box in a line of a document whose value is chosen elsewhere. */
export function SelectBox({ value, hint, onClick }: SelectBoxProps) {
  const { tap } = useTap(onClick);
  const isEmpty = value === undefined || value === null || value === '';
  return (
    <button
      className="roomy pressable inline-flex h-32 w-120 items-center rounded-6 border border-off bg-white text-13"
      onClick={tap}
    >
      <span className={`min-w-0 flex-1 truncate px-4 ${isEmpty ? 'text-faint' : ''}`}>
        {isEmpty ? hint : value}
      </span>
      <span className="grid h-full w-28 place-items-center border-off border-l text-faint">
        <ForwardIcon className="size-16" />
      </span>
    </button>
  );
}
