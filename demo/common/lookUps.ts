/*
 * Registers routes that answer from constants and imported lists, for the app's pick lists and for
 * the forms that the workbench opens. The handlers write nothing. Only the form definitions read
 * the session, for the tenant id that is put on each of them.
 */
import type { Api } from '../Api';
import { daysAgo } from '../moments';
import { areas } from './areas';
import { membersOf } from './enums';

/** Approval forms that the app opens by a fixed name. */
const fixedForms: Record<string, string> = {
  'FMS.TravelReimbursement': '差旅报销',
  'FMS.DailyReimbursement': '日常报销',
  'CRM.Customer': '客户审批',
  'CRM.SalesOrder': '销售订单审批',
};

/** Code lists, areas, and what the workbench asks before it opens a module. */
export function lookUps(api: Api) {
  api.get('/api/common/get-enum', ({ query }) => membersOf(query.fullName ?? ''));
  api.get('/api/area/get-areas', () => areas);

  // One definition comes back for each flag sent, in the same order. A flag that `fixedForms`
  // lacks gets the general name instead of an error, and its ids are still built from the flag:
  // 'CRM.Customer' gives `form-CRM.Customer`.
  api.post(
    '/api/workflowdefinitions/get-definition-by-fixed-flag',
    ({ body, session }) =>
      body.fixedFlags.map((fixedFlag: string) => ({
        tenantId: session.tenantId,
        id: `form-${fixedFlag}`,
        definitionId: `definition-${fixedFlag}`,
        name: fixedForms[fixedFlag] ?? '审批申请',
        version: 1,
        isPublished: true,
        isLatest: true,
        isEnabled: true,
        creationTime: daysAgo(200),
        fixedFlag,
        startPermission: [],
      })),
    'tenant',
  );
  api.get(
    '/api/mes/workGroupUser-information/get-group',
    () => ({
      groups: [{ groupName: '机加一组' }, { groupName: '装配二组' }],
      roles: [{ roleName: '班组长' }, { roleName: '报工员' }],
    }),
    'tenant',
  );
}
