import { useState } from 'react';
import { type Page, showOverlay, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Tick } from '#/ui/inputs/Tick';
import { Panel } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';

interface TickSheetArgs {
  title: string;
  labels: readonly string[];
  ticked: readonly boolean[];
}

const TickSheet: Page<TickSheetArgs, readonly boolean[]> = ({ title, labels, ticked: first }) => {
  const { close, back } = usePage<readonly boolean[]>();
  const [ticked, setTicked] = useState(first);
  return (
    <Panel shape="sheet" title={title}>
      <div className="max-h-[50vh] overflow-y-auto">
        {labels.map((label, index) => (
          <button
            key={index}
            aria-pressed={ticked[index]}
            className="flex min-h-48 w-full items-center gap-12 px-15 py-8 text-left text-15 active:bg-press"
            onClick={() => setTicked(ticked.map((isOn, other) => (other === index ? !isOn : isOn)))}
          >
            <span className="min-w-0 flex-1 break-words">{label}</span>
            <Tick isOn={!!ticked[index]} />
          </button>
        ))}
        {!labels.length && <Empty compact />}
      </div>
      <div className="flex gap-12 p-15">
        <Button quiet onClick={back}>
          取消
        </Button>
        <Button onClick={() => close(ticked)}>确定</Button>
      </div>
    </Panel>
  );
};

/** Lets the user tick any of a few things in a sheet. Answers them in the order of the list, or undefined after going back. */
export async function pickMany<Thing>(
  title: string,
  things: readonly Thing[],
  labelOf: (thing: Thing) => string,
  isCurrent: (thing: Thing) => boolean,
): Promise<Thing[] | undefined> {
  const args = { title, labels: things.map(labelOf), ticked: things.map(isCurrent) };
  const ticked = await showOverlay(TickSheet, args);
  return ticked && things.filter((_, index) => ticked[index]);
}
