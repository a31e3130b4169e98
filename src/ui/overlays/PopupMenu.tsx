import { useState } from 'react';
import { type Page, showOverlay, usePage } from '#/stack';
import { TickIcon } from '#/ui/icons';
import { Panel } from './Panel';

interface MenuProps {
  labels: readonly string[];
  /** The positions that are marked. */
  marked: readonly number[];
  /** Where the menu unfolds. */
  place: { top: number } | { bottom: number };
}

function Menu({ labels, marked, place, onTap }: MenuProps & { onTap(index: number): void }) {
  return (
    <Panel shape={'top' in place ? 'menu' : 'menuAbove'} {...place}>
      {labels.map((label, index) => (
        <button
          key={index}
          aria-current={marked.includes(index)}
          className="flex min-h-46 w-full items-center justify-between gap-12 px-24 py-8 text-left text-14 active:bg-press aria-[current=true]:text-brand"
          onClick={() => onTap(index)}
        >
          {label}
          {marked.includes(index) && <TickIcon className="size-18 shrink-0" />}
        </button>
      ))}
    </Panel>
  );
}

const PopupMenu: Page<MenuProps, number> = props => <Menu {...props} onTap={usePage<number>().close} />;

const PopupTicks: Page<MenuProps, readonly number[]> = props => {
  const { willAnswer } = usePage<readonly number[]>();
  const [marked, setMarked] = useState(props.marked);
  function toggle(index: number) {
    const now = marked.includes(index) ? marked.filter(other => other !== index) : [...marked, index];
    setMarked(now);
    willAnswer(now);
  }
  return <Menu {...props} marked={marked} onTap={toggle} />;
};

const ENTRY_HEIGHT_PX = 46;
/** The menu's padding, and the strip beside it that `Panel` keeps free. */
const OTHER_HEIGHT_PX = 12 + 44;

/** Below the anchor, or above it if the menu does not fit below and has more room above. */
function placeAt(anchor: Element, { length }: readonly string[]): MenuProps['place'] {
  const { top, bottom } = anchor.getBoundingClientRect();
  const roomBelow = innerHeight - bottom;
  const isAbove = length * ENTRY_HEIGHT_PX + OTHER_HEIGHT_PX > roomBelow && top > roomBelow;
  return isAbove ? { bottom: innerHeight - top } : { top: bottom };
}

/** Unfolds a menu at a part of the page, such as its filter bar. Answers the position of the choice. */
export const showPopupWindow = (anchor: Element, labels: readonly string[], selected = -1) =>
  showOverlay(PopupMenu, { labels, marked: [selected], place: placeAt(anchor, labels) });

/** A menu that stays open while entries are marked. When it closes, it answers their positions in the order of marking. */
export const showPopupTicks = async (anchor: Element, labels: readonly string[], marked: readonly number[]) =>
  (await showOverlay(PopupTicks, { labels, marked, place: placeAt(anchor, labels) })) ?? marked;
