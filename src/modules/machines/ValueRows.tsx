import { MenuRow } from '#/ui/rows/MenuRow';
import { Starred } from './Starred';

/** Rows that are only read: a label and its value. */
export const ValueRows = ({ rows }: { rows: readonly (readonly [label: string, value: unknown])[] }) =>
  rows.map(([label, value]) => (
    <MenuRow key={label} title={<Starred label={label} />}>
      {String(value ?? '')}
    </MenuRow>
  ));
