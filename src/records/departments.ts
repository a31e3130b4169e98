import { dateTime, flag, listOf, type RecordOf, record, text, untyped } from './codec';

const department = { parentId: text, code: text, displayName: text, roles: listOf(untyped), isDeleted: flag };
const extraProperties = { Dept: text, Description: text, Duty: text, MemberCount: text };

/** A department that the user may see. One whose parent is not among the others is a root. */
export const DepartmentScopeResponseModel = record('DepartmentScopeResponseModel', {
  ...department,
  deleterId: untyped,
  deletionTime: untyped,
  lastModificationTime: untyped,
  lastModifierId: untyped,
  creationTime: dateTime,
  creatorId: text,
  id: text,
  extraProperties: record('ExtraProperties', { ...extraProperties, Duty: untyped }),
});
export type DepartmentScopeResponseModel = RecordOf<typeof DepartmentScopeResponseModel>;

/** A department that a user belongs to. */
export const IdentityUsersDepartmentResponseModel = record('IdentityUsersDepartmentResponseModel', {
  ...department,
  lastModificationTime: dateTime,
  lastModifierId: text,
  creationTime: dateTime,
  creatorId: text,
  id: text,
  extraProperties: record('ExtraProperties', extraProperties),
});
export type IdentityUsersDepartmentResponseModel = RecordOf<typeof IdentityUsersDepartmentResponseModel>;
