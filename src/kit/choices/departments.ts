import { path } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import { IdentityUsersDepartmentResponseModel } from '#/records/departments';
import { OrganizationMasterListResponseModel } from '#/records/OrganizationMasterListResponseModel';
import { pickOne } from './pickOne';

/** The parts of the organisation that the user manages. */
export const loadManagedUnits = (signal: AbortSignal, scope?: TokenScope) =>
  XHttp.get('/api/hr/organization-units/user-master-organization-list', {
    as: required(listOf(OrganizationMasterListResponseModel)),
    scope,
    signal,
  });

export const loadDepartmentsOfUser = (userId: string, signal?: AbortSignal) =>
  XHttp.get(path`/api/identity/users/${userId}/department`, {
    as: listOf(IdentityUsersDepartmentResponseModel),
    signal,
  });

/** The departments of a user, and their main department. A user can be without any. */
export async function getMasterOrgAndDepartment(userId: string, signal?: AbortSignal) {
  const master = await XHttp.getString(path`/api/identity/users/master-orgid/${userId}`, { signal });
  const departments = await loadDepartmentsOfUser(userId, signal);
  return { departments, master: departments.find(department => department.id === master) };
}

/** Lets the user choose one of the departments, beginning with the current one. */
export const showDepartment = async (
  departments: readonly IdentityUsersDepartmentResponseModel[],
  current: { id: string | null } | undefined,
  title = '请选择部门',
) =>
  departments.length
    ? pickOne(
        title,
        departments,
        ({ displayName }) => displayName ?? '',
        ({ id }) => id === current?.id,
      )
    : undefined;
