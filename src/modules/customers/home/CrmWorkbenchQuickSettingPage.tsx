/*
 * Lets the user pick the shortcuts of the workbench and put them in order. The upper section has
 * the selected entries, which can be dragged or removed, and the lower one has those that can be
 * added. A tap on a badge or a drop makes a new order from the current one, and `change` both
 * stores and shows it. The workbench reads the stored order when this page closes.
 */
import { useState } from 'react';
import { pauseTaps, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { useDrag } from '#/ui/gestures/useDrag';
import { MinusIcon, PlusIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { storedQuickOrder, storeQuickOrder, tileOfEntry } from './entries';
import { afterBadgeTap, afterEntryDrop, type QuickEntry, type QuickOrder } from './rules/quickEntries';

/** Each change is stored on the phone at once. */
export default function CrmWorkbenchQuickSettingPage() {
  const { close } = usePage();
  const [order, setOrder] = useState(storedQuickOrder);

  // The one way for badges and drops to alter the order. `next` is stored rather than `order`,
  // which keeps its old value until the next render.
  function change(next: QuickOrder) {
    pauseTaps(); // the next entry moves under the finger
    storeQuickOrder(next);
    setOrder(next);
  }

  // After a change this writes the same order once more, so the button mainly closes the page.
  function save() {
    storeQuickOrder(order);
    close();
  }

  return (
    <Screen title="快捷新建设置" action={<TextButton onClick={save}>保存</TextButton>}>
      <div className="flex-1 select-none overflow-x-hidden overflow-y-auto px-12 pb-20">
        <section className="mt-10 rounded-12 bg-card shadow-card">
          <div className="flex items-center justify-between pr-15">
            <AnchorTitle title="快捷新建" />
            <span className="text-12 text-faint">按住拖动可调整首页功能顺序</span>
          </div>
          <div className="grid grid-cols-4 p-4">
            {order.selected.map((entry, place) => (
              <DraggedEntry
                key={entry.title}
                entry={entry}
                place={place}
                onBadge={() => change(afterBadgeTap(order, entry))}
                onDrop={target => change(afterEntryDrop(order, entry, target))}
              />
            ))}
          </div>
        </section>
        <section className="mt-10 rounded-12 bg-card shadow-card">
          <AnchorTitle title="客户管理" />
          <div className="grid grid-cols-4 p-4">
            {order.available.map(entry => (
              <Entry key={entry.title} entry={entry} onBadge={() => change(afterBadgeTap(order, entry))} />
            ))}
          </div>
        </section>
      </div>
    </Screen>
  );
}

interface EntryProps {
  entry: QuickEntry;
  onBadge(): void;
}

/**
 * The rest element `entry` is an object with the remaining props, `entry` and `onBadge`, and not a
 * single `QuickEntry`. It is spread into `Entry` below.
 */
function DraggedEntry({
  place,
  onDrop,
  ...entry
}: EntryProps & { place: number; onDrop(place: number): void }) {
  // Each entry is named by its place among the selected ones, and a drop reports the name of the
  // entry it landed on. The long press keeps an ordinary swipe from becoming a drag.
  const { isDragged, props } = useDrag({
    name: String(place),
    afterLongPress: true,
    // The name comes back as text: a drop on the third entry gives '2', which becomes place 2.
    onDrop: target => onDrop(Number(target)),
  });
  return (
    <div {...props} className={isDragged ? 'z-1 rounded-12 bg-card shadow-bar' : ''}>
      <Entry {...entry} isSelected />
    </div>
  );
}

/**
 * Draws an entry of either section. `isSelected` decides the sign, the colour and the spoken label
 * of the badge, while the caller's `onBadge` decides what a tap does.
 */
function Entry({ entry, isSelected, onBadge }: EntryProps & { isSelected?: boolean }) {
  // A tile is a tuple with the title first and the icon second. The icon needs a capital letter to
  // be used as a component.
  const [title, Icon] = tileOfEntry(entry);
  const Sign = isSelected ? MinusIcon : PlusIcon;
  return (
    <div className="relative flex flex-col items-center gap-8 py-12 text-12">
      <span className="grid size-48 place-items-center rounded-12 bg-brand-soft text-brand">
        <Icon className="size-26" />
      </span>
      <span className="max-w-full truncate">{title}</span>
      <IconButton
        label={`${isSelected ? '移除' : '添加'}${title}`}
        className="absolute -top-8 left-1/2"
        onClick={onBadge}
      >
        <span
          className={`grid size-18 place-items-center rounded-full text-white ${isSelected ? 'bg-danger' : 'bg-brand'}`}
        >
          <Sign className="size-12" />
        </span>
      </IconButton>
    </div>
  );
}
