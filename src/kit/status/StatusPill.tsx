import { Pill } from '#/ui/labels/Pill';
import { EnumColor, type StatusModule } from './EnumColor';

type Values<Name extends string> = { [Key in Name]: number | null };
/** The server sends the text of a status beside its value: `approvalStatus` and `approvalStatusText`. */
type Texts<Name extends string> = { [Key in `${Name}Text`]: string | null };

interface StatusPillProps<Name extends string> {
  module: StatusModule;
  name: Name;
  of: Values<Name> & Texts<Name>;
}

/** A status of a record, in the colour that its module gives it. */
export function StatusPill<Name extends string>({ module, name, of: record }: StatusPillProps<Name>) {
  const values: Values<Name> = record;
  const texts: Texts<Name> = record;
  return <Pill colour={EnumColor.getColor(module, name, values[name])}>{texts[`${name}Text`]}</Pill>;
}
