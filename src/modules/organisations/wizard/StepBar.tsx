import { TickIcon } from '#/ui/icons';

interface StepBarProps {
  /** A skipped step stays in the bar, and is never ticked. */
  steps: readonly { title: string; isSkipped: boolean }[];
  current: number;
}

export function StepBar({ steps, current }: StepBarProps) {
  return (
    <ol className="flex shrink-0 bg-white px-15 pt-6 pb-10">
      {steps.map(({ title, isSkipped }, index) => {
        const isReached = index <= current && !isSkipped;
        return (
          <li
            key={title}
            aria-current={index === current ? 'step' : undefined}
            className={`relative flex flex-1 flex-col items-center gap-4 text-13 ${isReached ? 'text-brand' : 'text-faint'}`}
          >
            {index > 0 && (
              <i
                className={`absolute top-11 right-[calc(50%+18px)] h-1 w-[calc(100%-36px)] ${index <= current ? 'bg-brand' : 'bg-off'}`}
              />
            )}
            <span
              className={`grid size-22 place-items-center rounded-full text-12 ${isReached ? 'bg-brand-deep text-white' : 'border border-off'}`}
            >
              {isReached && index < current ? <TickIcon className="size-16" /> : index + 1}
            </span>
            <span className={isSkipped ? 'line-through' : ''}>{title}</span>
          </li>
        );
      })}
    </ol>
  );
}
