import type { Api } from '../Api';
import { newCall } from './store/activities';
import { crmOf } from './store/Crm';
import { madeBy, personOf } from './store/common';

/** Follow-ups, visits and calls, and the contracts and orders that they can be about. */
export function activityRoutes(api: Api) {
  api.post(
    '/api/callrecord/create',
    ({ session, body }) => {
      const crm = crmOf(session);
      const call = newCall(crm.newId('call'), madeBy(personOf(session)));
      crm.calls.unshift({ ...call, ...body, id: call.id });
    },
    'tenant',
  );
}
