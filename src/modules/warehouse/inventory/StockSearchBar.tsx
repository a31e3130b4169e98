import { useRef } from 'react';
import { IconButton } from '#/ui/buttons/IconButton';
import { useTap } from '#/ui/gestures/useTap';
import { ClearIcon, ForwardIcon, ScanIcon, SearchIcon } from '#/ui/icons';

interface StockSearchBarProps {
  /** The text of the menu's button. Without one it shows `menuHint`. */
  menu: string;
  menuHint?: string;
  /** Opens the menu below the element `bar`. */
  onMenu(bar: Element): unknown;
  /** The name of the chosen product or place. Undefined while none is chosen. */
  chosen: string | undefined;
  hint: string;
  onPick(): unknown;
  onScan(): unknown;
  onClear(): void;
}

/** The row above a list of stock: a menu, what is searched for, and the scanner. */
export function StockSearchBar(props: StockSearchBarProps) {
  const { menu, menuHint, onMenu, chosen, hint, onPick, onScan, onClear } = props;
  const bar = useRef<HTMLDivElement>(null);
  const { tap: openMenu } = useTap(() => onMenu(bar.current!));
  const { tap: pick } = useTap(onPick);
  return (
    <div ref={bar} className="flex shrink-0 items-center bg-white pr-4 pb-6 text-14">
      <button
        aria-haspopup="menu"
        className={`pressable flex h-44 max-w-[38%] shrink-0 items-center gap-2 pr-8 pl-15 ${menu ? '' : 'text-faint'}`}
        onClick={openMenu}
      >
        <span className="truncate">{menu || menuHint}</span>
        <ForwardIcon className="size-14 shrink-0 rotate-90 text-faint" />
      </button>
      <div className="flex h-36 min-w-0 flex-1 items-center rounded-full bg-page text-faint">
        <button className="pressable flex h-44 min-w-0 flex-1 items-center gap-8 pl-12" onClick={pick}>
          <SearchIcon className="size-18 shrink-0" />
          <span className={`truncate ${chosen === undefined ? '' : 'text-ink'}`}>{chosen ?? hint}</span>
        </button>
        {chosen !== undefined && (
          <IconButton label="清除" onClick={onClear}>
            <ClearIcon className="size-16 rounded-full bg-off text-white" />
          </IconButton>
        )}
      </div>
      <IconButton label="扫码" className="text-soft" onClick={onScan}>
        <ScanIcon />
      </IconButton>
    </div>
  );
}
