import { RepeatedRows } from '#/kit/form/RepeatedRows';
import { ShortTextRow } from '#/ui/form/ShortTextRow';

interface PhoneNumbersInputProps {
  value: readonly string[];
  onChange(phones: string[]): void;
}

/** The telephone numbers of a customer. */
export function PhoneNumbersInput({ value, onChange }: PhoneNumbersInputProps) {
  return (
    <RepeatedRows value={value} onChange={onChange} blank="" title="电话" rowTitle="电话">
      {(phone, change) => <ShortTextRow hint="请输入电话" value={phone} onChange={change} />}
    </RepeatedRows>
  );
}
