import { type ReactNode, useState } from 'react';
import { toast } from '#/core/notices';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { Chips, type ChipsProps, type Option } from '#/ui/inputs/Chips';
import { FilterTimeSelector } from '#/ui/inputs/FilterTimeSelector';
import { type NumberRange, NumberRangeInput } from '#/ui/inputs/NumberRangeInput';
import type { Period } from '#/ui/inputs/period';
import { isEnter } from '#/ui/inputs/typing';
import { Panel } from '#/ui/overlays/overlays';
import { Spinner } from '#/ui/page/Spinner';
import {
  type FilterField,
  type FilterFields,
  type FilterValues,
  periodProblem,
  withoutBlanks,
} from './filters';
import { PickedRow } from './PickedRow';

type Values = FilterValues<FilterFields>;

interface FilterDrawerArgs {
  fields: FilterFields;
  values: Values;
  /** What the page of the list was opened with. */
  args?: object;
}

/** Shows the filters of a list and answers the new ones. If the user goes back, the old ones stay. */
export const FilterDrawer: Page<FilterDrawerArgs, Values> = ({ fields, values, args }) => {
  const { close } = usePage<Values>();
  const [draft, setDraft] = useState(values);

  function apply() {
    const problem = periodProblem(fields, draft);
    if (problem) toast(problem);
    else close(withoutBlanks(draft));
  }

  return (
    <Panel shape="drawer" title="筛选">
      <div className="flex flex-1 flex-col gap-22 overflow-y-auto px-15 pt-5 pb-20">
        {Object.entries(fields).map(([name, field]) => (
          <section key={name}>
            <h3 className="mb-10 text-14 font-medium">{field.label}</h3>
            <Control
              field={field}
              args={args}
              value={draft[name]}
              onChange={value => setDraft(before => ({ ...before, [name]: value }))}
            />
          </section>
        ))}
      </div>
      <div className="flex gap-12 px-15 pt-10 pb-[calc(15px+env(safe-area-inset-bottom))]">
        <Button quiet onClick={() => setDraft({})}>
          重置
        </Button>
        <Button onClick={apply}>确定</Button>
      </div>
    </Panel>
  );
};

interface ControlProps {
  field: FilterField;
  args: object | undefined;
  value: Values[string];
  onChange(value: Values[string]): void;
}

function Control({ field, args, value, onChange }: ControlProps): ReactNode {
  switch (field.kind) {
    case 'text':
      return (
        <input
          className="h-36 w-full rounded-6 bg-page px-12 text-13"
          enterKeyHint="done"
          placeholder={field.hint}
          value={(value as string) ?? ''}
          onChange={event => onChange(event.target.value)}
          onKeyDown={event => isEnter(event) && event.currentTarget.blur()} // hides the keyboard
        />
      );
    case 'one':
      return (
        <LoadedChips
          load={() => field.options(args)}
          chosen={value === undefined ? [] : [value as Option['value']]}
          onChange={([first]) => onChange(first)}
        />
      );
    case 'many':
      return (
        <LoadedChips
          many
          load={() => field.options(args)}
          chosen={(value as Option['value'][]) ?? []}
          onChange={onChange}
        />
      );
    case 'picked':
      return (
        <div className="-mx-15">
          <PickedRow field={field} value={value as readonly unknown[]} onChange={onChange} />
        </div>
      );
    case 'range':
      return (
        <NumberRangeInput
          unit={field.unit}
          value={(value as NumberRange) ?? { min: 0, max: 0 }}
          onChange={range => onChange(range.min || range.max ? range : undefined)}
        />
      );
    case 'period':
      return (
        <FilterTimeSelector rows withTime={!field.days} value={(value as Period) ?? {}} onChange={onChange} />
      );
  }
}

interface LoadedChipsProps extends Omit<ChipsProps, 'options'> {
  load(): Promise<readonly Option[]>;
}

function LoadedChips({ load, ...chips }: LoadedChipsProps) {
  const { value: options, isLoading, reload } = useLoad(load);
  if (options) return <Chips options={options} {...chips} />;
  return isLoading ? <Spinner /> : <TextButton onClick={reload}>加载失败，点击重试</TextButton>;
}
