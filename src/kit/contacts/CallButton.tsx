import { toast } from '#/core/notices';
import { IconButton } from '#/ui/buttons/IconButton';
import { PhoneIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { CallHandler, type CustomPhone } from './CallHandler';

/** Asks which of the numbers to call, and calls it. */
export async function choosePhone(phones: readonly CustomPhone[]): Promise<void> {
  if (!phones.length) return void toast('暂无电话');
  await chooseAction(
    '请选择电话',
    phones.map(phone => ({
      label: phone.label ? `${phone.label}: ${phone.phoneNumber}` : phone.phoneNumber,
      run: () => CallHandler.onMakeCall(phone),
    })),
  );
}

export function CallButton({ phones }: { phones: readonly CustomPhone[] }) {
  return (
    <IconButton label="拨打电话" className="-m-5 text-brand" onClick={() => choosePhone(phones)}>
      <PhoneIcon className="size-34 rounded-full bg-brand-soft p-8" />
    </IconButton>
  );
}
