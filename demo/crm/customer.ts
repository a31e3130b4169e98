import { type Api, paged } from '../Api';
import { matching } from '../rows';
import { crmOf } from './store/Crm';
import { customerReply } from './store/customers';

/** Customers in their four views, and the pools. */
export function customerRoutes(api: Api) {
  api.get(
    '/api/customer/query-customer-list',
    ({ session, query }) => {
      const { items, totalCount } = paged(matching(crmOf(session).customers, query), query);
      return { items: items.map(customerReply), totalCount };
    },
    'tenant',
  );
}
