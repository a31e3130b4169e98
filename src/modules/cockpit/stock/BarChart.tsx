import { useState } from 'react';
import { barScale } from './rules/barScale';

interface Bar {
  label: string;
  /** Drawn as 0 if it is negative. */
  value: number;
  /** Shown when the user taps the bar. */
  hint: string;
}

const HEIGHT_PX = 160;

/** Upright bars with a scale at the left. Bars that do not fit are reached by scrolling. */
export function BarChart({ bars }: { bars: readonly Bar[] }) {
  const [touched, setTouched] = useState<number>();
  const ticks = barScale(bars.map(({ value }) => value));
  const top = ticks.at(-1)!;
  const heightOf = (value: number) => `${(Math.max(0, value) / top) * 100}%`;
  return (
    <div className="flex text-11 text-faint">
      <div className="relative mt-50 shrink-0 pr-6" style={{ height: HEIGHT_PX }}>
        {/* The longest number gives the scale its width. */}
        <span className="invisible whitespace-nowrap">{top}</span>
        {ticks.map(tick => (
          <span
            key={tick}
            className="absolute right-6 translate-y-1/2 whitespace-nowrap"
            style={{ bottom: heightOf(tick) }}
          >
            {Math.round(tick)}
          </span>
        ))}
      </div>
      <div className="no-bars min-w-0 flex-1 overflow-x-auto pt-50">
        <div
          className="relative flex w-max min-w-full justify-around border-line border-b"
          style={{ height: HEIGHT_PX }}
        >
          {ticks.map(tick => (
            <i
              key={tick}
              className="absolute inset-x-0 border-line border-t border-dashed"
              style={{ bottom: heightOf(tick) }}
            />
          ))}
          {bars.map(({ value, hint }, index) => (
            <button
              key={index}
              aria-label={hint}
              aria-pressed={touched === index}
              className="relative flex w-56 items-end justify-center"
              onClick={() => setTouched(index === touched ? undefined : index)}
            >
              <i
                className={`w-28 rounded-t-4 bg-linear-to-t from-brand to-brand-light ${touched === undefined || touched === index ? '' : 'opacity-50'}`}
                style={{ height: heightOf(value) }}
              />
            </button>
          ))}
          {bars.map(
            ({ value, hint }, index) =>
              index === touched && (
                <Hint key={index} across={(index + 0.5) / bars.length} bottom={heightOf(value)} text={hint} />
              ),
          )}
        </div>
        <div className="flex w-max min-w-full justify-around pt-6">
          {bars.map(({ label }, index) => (
            <span key={index} className="w-56 text-center">
              {label}
            </span>
          ))}
        </div>
      </div>
    </div>
  );
}

/** Shown above its bar, inside the chart. `across` is the place of the bar, from 0 (left) to 1 (right). */
const Hint = ({ across, bottom, text }: { across: number; bottom: string; text: string }) => (
  <p
    ref={bringIntoSight}
    role="tooltip"
    className="pointer-events-none absolute mb-4 whitespace-pre rounded-4 bg-ink px-8 py-5 text-card"
    style={{ bottom, left: `${across * 100}%`, transform: `translateX(${across * -100}%)` }}
  >
    {text}
  </p>
);

function bringIntoSight(hint: HTMLElement | null) {
  hint?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}
