import { unlessDone } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import { MyOrganizationResponseModel } from './records/MyOrganizationResponseModel';
import { OrganizationDetailResponseModel } from './records/organisationDetails';
import { TenantInfoResponseModel } from './records/TenantInfoResponseModel';

/** Organisations belong to the account, so these requests carry its token. */
const scope = 'host';

export const organisationEnums = {
  type: 'Ruzazuz.VOZ.AbpExtend.Identity.OrganizationTypeEnum',
  size: 'Ruzazuz.VOZ.AbpExtend.Identity.OrganizationSizeEnum',
  certificationMode: 'Ruzazuz.VOZ.AbpExtend.Identity.OrganizationCertificationMode',
};

const asList = required(listOf(MyOrganizationResponseModel));

export const loadJoinedOrganisations = (signal: AbortSignal) =>
  XHttp.get('/api/identity/users/my-organization-list', { scope, as: asList, signal });

export const loadManagedOrganisations = (signal?: AbortSignal) =>
  XHttp.get('/api/identity/users/my-master-organization-list', { scope, as: asList, signal });

export const loadOrganisation = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/application/my-organization/${id}`, {
    scope,
    as: required(OrganizationDetailResponseModel),
    signal,
  });

export const createOrganisation = (body: object) =>
  XHttp.postJson('/api/application/my-organization/create', body, { scope });

export const updateOrganisation = (id: string, body: object) =>
  XHttp.put(path`/api/application/update-organization/${id}`, body, { scope });

/** If the answer is lost, the user's list of organisations says whether it is gone. */
export const deleteOrganisation = (id: string) =>
  XHttp.delete(path`/api/application/delete-myorganization/${id}`, undefined, { scope }).catch(
    unlessDone(async () => !(await loadManagedOrganisations()).some(one => one.id === id)),
  );

export const loadTenant = (tenantId: string, signal: AbortSignal) =>
  XHttp.get(path`/api/abp/multi-tenancy/tenants/by-id/${tenantId}`, {
    scope,
    as: required(TenantInfoResponseModel),
    signal,
  });

const askToJoin = async (tenantId: string, isAdd: boolean, signal?: AbortSignal) =>
  (await XHttp.postJson('/api/new-user-audit/create', { tenantId, isAdd }, { scope, signal })) === true;

/** Asks whether the user may apply to join this organisation. It does not apply yet. */
export const mayJoin = (tenantId: string, signal: AbortSignal) => askToJoin(tenantId, false, signal);

/** Answers whether the server has taken the application. */
export const applyToJoin = (tenantId: string) => askToJoin(tenantId, true);
