import { flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';

export const MachineCandidate = record('MachineCandidate', {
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
export type MachineCandidate = RecordOf<typeof MachineCandidate>;

/** Employees who can be added to a machine. */
export const EmployeeFeatureChooseEmployeeResponseModel = record(
  'EmployeeFeatureChooseEmployeeResponseModel',
  { totalCount: required(integer), items: required(listOf(MachineCandidate)) },
);
export type EmployeeFeatureChooseEmployeeResponseModel = RecordOf<
  typeof EmployeeFeatureChooseEmployeeResponseModel
>;
