import { FilterIcon } from '#/ui/icons';

interface FilterButtonProps {
  /** True while a filter is set. */
  isOn: boolean;
  onClick(): void;
}

export const FilterButton = ({ isOn, onClick }: FilterButtonProps) => (
  <button
    aria-label="筛选"
    aria-pressed={isOn}
    className={`pressable -my-4 -mr-12 grid size-44 place-items-center ${isOn ? 'text-brand' : 'text-soft'}`}
    onClick={onClick}
  >
    <FilterIcon />
  </button>
);
