import { enumOptions } from '#/kit/filter/enumOptions';
import type { FilterField } from '#/kit/list/filters';
import type { StatusModule } from './EnumColor';
import { StatusPill } from './StatusPill';

/** A filter by one of the server's code lists: `stateFilter('出库状态', 'WMS.Enums.InWarehouseStatusEnum')`. */
export const stateFilter = (label: string, list: string) =>
  ({ kind: 'one', label, options: enumOptions(`Ruzazuz.VOZ.${list}`) }) satisfies FilterField;

/** A record with a state. The text of the state stands beside its value. */
type InState<Name extends string> = { [Key in Name]: number | null } & {
  [Key in `${Name}Text`]: string | null;
};

/** A state on a card or a detail page: `stateField('wms', '入库状态', 'inWarehouseStatus')`. */
export const stateField = <Name extends string>(module: StatusModule, label: string, name: Name) =>
  [label, (record: InState<Name>) => <StatusPill module={module} name={name} of={record} />] as const;
