/*
 * Serves stored settings and the customers around a point on the map. The map request first
 * chooses a view, then narrows it by pool and distance, and returns the nearest customers first.
 */
import { type Api, paged } from '../Api';
import { crmOf } from './store/Crm';
import { type Customer, customerReply, customersInView, pools } from './store/customers';

const KM_PER_DEGREE = 111.195;
const viewOfQueryType = { 1: 'master', 2: 'participant', 3: 'manage' } as const;

/** Good enough for a map of some hundred kilometres. */
function kmBetween({ longitude, latitude }: Customer, from: Record<string, any>) {
  // A customer without a position is infinitely far away and so falls outside any finite radius.
  if (longitude === null || latitude === null) return Infinity;
  // Degrees of longitude shrink towards the poles: at latitude 60 the cosine is 0.5, so one degree
  // counts as about 55.6 km.
  const east = (longitude - from.longitude) * Math.cos((latitude * Math.PI) / 180);
  return KM_PER_DEGREE * Math.hypot(east, latitude - from.latitude);
}

/** The settings and the map of customers. */
export function homeRoutes(api: Api) {
  api.get(
    '/api/setting/value',
    ({ session, query: { key = '', userId } }) => {
      // A value for one user is stored under `key/userId`, with no fallback to the plain key.
      const value = crmOf(session).settings[userId ? `${key}/${userId}` : key];
      return value && new Response(value, { headers: { 'content-type': 'text/plain; charset=utf-8' } });
    },
    'tenant',
  );
  api.post(
    '/api/customer/query-customer-Point-list',
    ({ session, body }) => {
      // The mere presence of `groupId` selects the sea view, even if its value is null.
      const view = 'groupId' in body ? 'sea' : (viewOfQueryType[body.queryType as 1 | 2 | 3] ?? 'manage');
      // The default pool and an unknown id both give undefined, which means no narrowing by pool.
      const pool = pools.find(({ id, isDefault }) => id === body.groupId && !isDefault);
      const near = customersInView(crmOf(session), session, view)
        .filter(one => (!pool || one.groupIds.includes(pool.id)) && kmBetween(one, body) <= body.radiusKm)
        .sort((one, other) => kmBetween(one, body) - kmBetween(other, body));
      return paged(near.map(customerReply), body);
    },
    'tenant',
  );
}
