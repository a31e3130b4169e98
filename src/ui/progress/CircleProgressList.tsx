import { SidewaysRow } from '#/ui/page/SidewaysRow';
import { CircleProgressView } from './CircleProgressView';
import { wholePercent } from './percent';

interface CircleProgressListProps {
  /** `value` goes from 0 to 1; more is a full ring. */
  items: readonly { name: string; value: number }[];
}

/** A row of rings, one for each step of some work. They fill from the top. The row scrolls sideways. */
export function CircleProgressList({ items }: CircleProgressListProps) {
  return (
    <SidewaysRow count={items.length} className="[--middle:34px]">
      <ol className="no-bars flex min-h-68 overflow-x-auto text-12">
        {items.map(({ name, value }, index) => (
          <li key={index} className="flex shrink-0">
            {index > 0 && <i className="-mx-6 mt-34 h-1 w-28 bg-off" />}
            <div className="flex w-72 flex-col items-center [&_svg]:-rotate-90">
              <CircleProgressView progress={value * 100} size={68} strokeWidth={3}>
                {wholePercent(value)}
              </CircleProgressView>
              <span className="-mt-4 line-clamp-2 text-center text-soft">{name}</span>
            </div>
          </li>
        ))}
      </ol>
    </SidewaysRow>
  );
}
