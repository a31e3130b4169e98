import type { Api } from '../Api';
import { crmOf } from './store/Crm';

/** The settings and the map of customers. */
export function homeRoutes(api: Api) {
  api.get(
    '/api/setting/value',
    ({ session, query: { key = '', userId } }) => {
      const value = crmOf(session).settings[userId ? `${key}/${userId}` : key];
      return value && new Response(value, { headers: { 'content-type': 'text/plain; charset=utf-8' } });
    },
    'tenant',
  );
}
