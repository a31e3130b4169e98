/*
 * A stateless icon button: the caller decides through `isOn` whether it is drawn pressed and
 * coloured, and handles the tap itself.
 */
import { IconButton } from '#/ui/buttons/IconButton';
import { FilterIcon } from '#/ui/icons';

interface FilterButtonProps {
  /** True while a filter is set. */
  isOn: boolean;
  onClick(): void;
}

export const FilterButton = ({ isOn, onClick }: FilterButtonProps) => (
  <IconButton
    label="筛选"
    pressed={isOn}
    className={`-my-4 -mr-12 ${isOn ? 'text-brand' : 'text-soft'}`}
    onClick={onClick}
  >
    <FilterIcon />
  </IconButton>
);
