import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type Page, usePage } from '#/stack';
import { Panel, SheetBar } from './Panel';

const ROW_HEIGHT_PX = 40;

/** The wheels of a sheet. A choice is a list with the position of each wheel. */
export interface Wheels {
  /** What stands on each wheel; it may depend on where the others stand. */
  lists(chosen: readonly number[]): readonly (readonly string[])[];
  start: readonly number[];
  /** Each wheel gets the width that its texts need, for dates. Otherwise all are equally wide. */
  fitsTexts?: boolean;
  /** Where the wheels stand after one was turned, which may have changed what is on the others. */
  settle(chosen: readonly number[], turned: number): readonly number[];
}

/** A sheet with one or more wheels. */
export const WheelSheet: Page<{ title: string; wheels: Wheels }, readonly number[]> = ({ title, wheels }) => {
  const { close } = usePage<readonly number[]>();
  const [chosen, setChosen] = useState(wheels.start);
  return (
    <Panel
      shape="sheet"
      label={title}
      header={<SheetBar title={title} ok="完成" onOk={() => close(chosen)} />}
    >
      <div
        className={`relative my-12 flex px-10 text-16 ${wheels.fitsTexts ? '*:flex-auto *:first:shrink-0' : '*:flex-1'}`}
      >
        {wheels.lists(chosen).map((texts, index) => (
          <Wheel
            key={index}
            texts={texts}
            fitsTexts={wheels.fitsTexts}
            position={chosen[index]!}
            onTurn={position => setChosen(before => wheels.settle(before.with(index, position), index))}
          />
        ))}
        <Fade />
      </div>
    </Panel>
  );
};

interface WheelProps {
  texts: readonly string[];
  position: number;
  fitsTexts?: boolean;
  onTurn(position: number): void;
}

/** A scrolling list that always stops with one entry in the middle. */
function Wheel({ texts, position, fitsTexts, onTurn }: WheelProps) {
  const box = useRef<HTMLDivElement>(null);
  /** The last position that the wheel reported. Scrolling to it again would disturb the finger. */
  const reported = useRef<number>(undefined);

  useLayoutEffect(() => {
    if (position === reported.current) return;
    reported.current = position;
    box.current!.scrollTop = position * ROW_HEIGHT_PX;
  }, [position]);

  function follow() {
    const nearest = Math.round(box.current!.scrollTop / ROW_HEIGHT_PX);
    const now = Math.max(0, Math.min(nearest, texts.length - 1));
    if (now !== reported.current) onTurn((reported.current = now));
  }

  const rows = useMemo(
    () =>
      texts.map((text, index) => (
        // A fixed height: a large system font would make a line of text higher.
        <div key={index} className="flex h-40 snap-center items-center justify-center px-2">
          <span className={fitsTexts ? 'whitespace-nowrap' : 'truncate'}>{text}</span>
        </div>
      )),
    [texts, fitsTexts],
  );

  /** Without animation, so that a quick tap on 完成 gets the new entry. */
  function turnTo(tapped: EventTarget) {
    const index = [...box.current!.children].findIndex(row => row.contains(tapped as Node));
    if (index >= 0) onTurn(index);
  }

  return (
    <div
      ref={box}
      role="spinbutton"
      aria-valuenow={position}
      aria-valuetext={texts[position]}
      tabIndex={0}
      className="no-bars h-200 snap-y snap-mandatory overflow-x-hidden overflow-y-auto overscroll-contain py-80 outline-none"
      onScroll={follow}
      onClick={event => turnTo(event.target)}
    >
      {rows}
    </div>
  );
}

/** Fades all rows but the one in the middle. */
const Fade = () => (
  <div className="pointer-events-none absolute inset-0 flex flex-col">
    <i className="flex-1 bg-linear-to-b from-card to-card/50" />
    <i className="h-40 border-line border-y" />
    <i className="flex-1 bg-linear-to-t from-card to-card/50" />
  </div>
);
