import { path } from '#/core/path';
import { XHttp } from '#/core/XHttp';
import { listOf, required } from '#/records/codec';
import { OrganizationMasterListResponseModel } from '#/records/OrganizationMasterListResponseModel';
import { GoOutSettingResponseModel } from './records/GoOutSettingResponseModel';
import { GooutregistrationGetInfoResponseModel } from './records/GooutregistrationGetInfoResponseModel';

export const loadOutingTypes = (signal?: AbortSignal) =>
  XHttp.postJson('/api/gooutregistrationsetting/list', undefined, {
    as: required(listOf(GoOutSettingResponseModel)),
    signal,
  });

/** The parts of the organisation that the user manages. */
export const loadManagedUnits = (signal: AbortSignal) =>
  XHttp.get('/api/hr/organization-units/user-master-organization-list', {
    as: required(listOf(OrganizationMasterListResponseModel)),
    signal,
  });

/** The approval that a registration is linked to. `id` is that of the registration. */
export const loadLinkedApproval = (id: string | null, signal: AbortSignal) =>
  XHttp.get(path`/api/gooutregistration/${id}`, { as: GooutregistrationGetInfoResponseModel, signal });
