import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { enumeration, useLoadEarly } from '#/kit/choices/lookUp';
import { MAX_REPEATED_ROWS, RepeatedRows } from '#/kit/form/RepeatedRows';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { type ContactWay, newContactWay, numberForms } from './contacts';

const CONTACT_TYPE_ENUM = 'Ruzazuz.VOZ.CRM.Customer.ContactTypeEnum';

interface ContactWaysInputProps {
  value: readonly ContactWay[];
  onChange(ways: ContactWay[]): void;
}

/** The ways to reach a contact. The form adds further ones with `withContactWay`. */
export function ContactWaysInput({ value, onChange }: ContactWaysInputProps) {
  useLoadEarly(() => enumeration(CONTACT_TYPE_ENUM));
  return (
    <RepeatedRows value={value} onChange={onChange} blank={newContactWay} rowTitle="联系人信息">
      {(way, change) => <ContactRow way={way} onChange={change} />}
    </RepeatedRows>
  );
}

export const withContactWay = (ways: readonly ContactWay[]) =>
  [...(ways.length ? ways : [newContactWay]), newContactWay].slice(0, MAX_REPEATED_ROWS);

function ContactRow({ way, onChange }: { way: ContactWay; onChange(way: ContactWay): void }) {
  const form = numberForms[way.contactType ?? 0];

  async function chooseType() {
    const type = await EnumActionHandler.showEnumPicker(CONTACT_TYPE_ENUM, '请选择联系类型', way.contactType);
    if (type) onChange({ ...way, contactType: type.value, contactTypeName: type.label });
  }

  return (
    <>
      <SelectRow title="联系人类型" required value={way.contactTypeName} onClick={chooseType} />
      <ShortTextRow
        title="联系人号码"
        required
        keyboard={form?.keyboard}
        clean={form?.clean}
        value={way.contactNumber}
        onChange={contactNumber => onChange({ ...way, contactNumber })}
      />
    </>
  );
}
