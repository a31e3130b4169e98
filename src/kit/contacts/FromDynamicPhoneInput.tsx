import { RepeatedRows } from '#/kit/form/RepeatedRows';
import { FormTextFromFieldOne } from '#/ui/form/FormTextFromFieldOne';

interface FromDynamicPhoneInputProps {
  value: readonly string[];
  onChange(phones: string[]): void;
}

/** The telephone numbers of a customer. */
export function FromDynamicPhoneInput({ value, onChange }: FromDynamicPhoneInputProps) {
  return (
    <RepeatedRows value={value} onChange={onChange} blank="" title="电话" rowTitle="电话">
      {(phone, change) => <FormTextFromFieldOne hint="请输入电话" value={phone} onChange={change} />}
    </RepeatedRows>
  );
}
