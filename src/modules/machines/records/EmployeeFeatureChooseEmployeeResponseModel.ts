import { flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';

export const Item = record('Item', {
  /** Of what machines know the employee by, not of the employee. */
  id: text,
  userId: text,
  userName: text,
  organizationUnitId: text,
  organizationUnitName: text,
  hasFace: flag,
  hasFingerprint: flag,
  hasNFC: flag,
  featureText: text,
});
export type Item = RecordOf<typeof Item>;

/** Employees who can be added to a machine. */
export const EmployeeFeatureChooseEmployeeResponseModel = record(
  'EmployeeFeatureChooseEmployeeResponseModel',
  { totalCount: required(integer), items: required(listOf(Item)) },
);
export type EmployeeFeatureChooseEmployeeResponseModel = RecordOf<
  typeof EmployeeFeatureChooseEmployeeResponseModel
>;
