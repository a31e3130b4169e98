import { ForwardIcon } from '#/ui/icons';

/** Points up while something is unfolded, and down while it is folded. */
export const FoldArrow = ({ isOpen }: { isOpen: boolean }) => (
  <ForwardIcon
    className={`size-16 shrink-0 text-faint transition-transform motion-reduce:transition-none ${isOpen ? '-rotate-90' : 'rotate-90'}`}
  />
);
