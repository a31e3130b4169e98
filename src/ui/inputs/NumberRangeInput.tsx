import { Stepper } from './Stepper';

export interface NumberRange {
  min: number;
  max: number;
}

interface NumberRangeInputProps {
  value: NumberRange;
  onChange(range: NumberRange): void;
  unit?: string;
}

/** A range of whole numbers in a filter, such as the seconds that a call took. */
export function NumberRangeInput({ value, onChange, unit = '秒' }: NumberRangeInputProps) {
  const row = (end: keyof NumberRange, label: string) => (
    <div className="flex h-48 items-center gap-8 border-line border-b text-13">
      <span className="flex-1">{label}</span>
      <Stepper
        whole
        label={label}
        value={value[end]}
        onChange={number => onChange({ ...value, [end]: number })}
      />
      {unit}
    </div>
  );
  return (
    <div>
      {row('min', '大于等于')}
      {row('max', '小于等于')}
    </div>
  );
}
