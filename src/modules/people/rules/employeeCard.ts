import { showDate } from '#/core/format/dates';
import type { EmployeeDatum } from '#/modules/people/records/employees';

/** The first one that a role's name contains decides, so "BPM" stands before "PM". */
const roleColours = [
  ['HCM', '#ac9fff'],
  ['ERP', '#2be08c'],
  ['BPM', '#ff6e6e'],
  ['PM', '#4da1ff'],
  ['OKR', '#4977fc'],
  ['CRM', '#74e3cf'],
] as const;

export const roleColour = (role: string) =>
  roleColours.find(([product]) => role.includes(product))?.[1] ?? 'var(--color-brand)';

export const phoneOnCard = (rows: readonly EmployeeDatum[]) =>
  rows.findLast(({ key }) => key === 'Phone')?.value;

export const valueOnCard = ({ key, value }: EmployeeDatum) =>
  (key === 'InDate' ? showDate(value) : value) ?? '';
