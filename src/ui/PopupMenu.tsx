import { type Page, showOverlay, usePage } from '#/stack';
import { TickIcon } from './icons';

interface PopupMenuProps {
  labels: readonly string[];
  /** The one that is marked. */
  selected?: number;
  /** Where the menu unfolds. */
  top: number;
}

const PopupMenu: Page<PopupMenuProps, number> = ({ labels, selected, top }) => {
  const { back, close } = usePage<number>();
  return (
    <div className="h-full" style={{ paddingTop: top }} onClick={back}>
      <div className="h-full overflow-hidden bg-black/45">
        <div className="menu max-h-4/5 overflow-y-auto rounded-b-12 bg-white py-6">
          {labels.map((label, index) => (
            <button
              key={index}
              aria-current={index === selected}
              className="flex min-h-46 w-full items-center justify-between gap-12 px-24 py-8 text-left text-14 active:bg-press aria-[current=true]:text-brand"
              onClick={event => {
                event.stopPropagation();
                close(index);
              }}
            >
              {label}
              {index === selected && <TickIcon className="size-18 shrink-0" />}
            </button>
          ))}
        </div>
      </div>
    </div>
  );
};

/** Unfolds a menu below a part of the page, such as its filter bar. Answers the position of the choice. */
export const showPopupWindow = (anchor: Element, labels: readonly string[], selected?: number) =>
  showOverlay(PopupMenu, { labels, selected, top: anchor.getBoundingClientRect().bottom });
