import { SidewaysRow } from '#/ui/page/SidewaysRow';
import { useCentred } from '#/ui/page/useCentred';

interface ArrowStepItem {
  title: string;
  isCurrent: boolean;
}

interface ArrowStepperProps {
  steps: readonly ArrowStepItem[];
  /** The step that the user looks at. */
  selected: number;
  onSelect(index: number): void;
}

/** Stages as a row of arrows, filled up to the current one. */
export function ArrowStepper({ steps, selected, onSelect }: ArrowStepperProps) {
  const shown = Math.max(0, Math.min(selected, steps.length - 1));
  const chain = useCentred<HTMLDivElement>(shown);
  if (!steps.length) return null;
  const current = steps.findIndex(step => step.isCurrent);
  const isFilled = (index: number) => (current < 0 ? index === shown : index <= current);
  return (
    <SidewaysRow count={steps.length} className="bg-white [--middle:28px]">
      <div ref={chain} className="no-bars relative flex overflow-x-auto py-10">
        {steps.map(({ title }, index) => (
          <button
            key={index}
            aria-current={index === shown && 'step'}
            className="group min-w-[max(120px,33.34%)] shrink-0 grow px-1"
            onClick={() => onSelect(index)}
          >
            <span
              className={`arrow block whitespace-nowrap px-20 py-9 text-12 ${isFilled(index) ? 'bg-brand-deep text-white' : 'bg-page text-soft'}`}
            >
              {title}
            </span>
            <i className="pointer mt-5 block h-6 bg-brand-deep opacity-0 group-aria-[current=step]:opacity-100 group-aria-[current=step]:transition-opacity" />
          </button>
        ))}
      </div>
    </SidewaysRow>
  );
}
