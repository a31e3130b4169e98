/*
 * Registers the CRM routes by handing one `Api` to each function in `parts`, in list order.
 */
import type { Api } from '../Api';
import { activityRoutes } from './activity';
import { contactsRoutes } from './contacts';
import { customerRoutes } from './customer';
import { deliveriesRoutes } from './deliveries';
import { entryRoutes } from './entry';
import { homeRoutes } from './home';
import { opportunitiesRoutes } from './opportunities';
import { productsRoutes } from './products';
import { salesRoutes } from './sales';
import { statisticsRoutes } from './statistics';

/**
 * Importing a route module is not enough: `crm` registers just what is listed here, and does so
 * when it is called, not at import.
 */
const parts = [
  homeRoutes,
  customerRoutes,
  contactsRoutes,
  activityRoutes,
  opportunitiesRoutes,
  productsRoutes,
  statisticsRoutes,
  entryRoutes,
  salesRoutes,
  deliveriesRoutes,
];

/** Customers, sales orders and deliveries. All parts work on the rows in `store/`. */
export function crm(api: Api) {
  for (const part of parts) part(api);
}
