import type { Api } from '../Api';
import { fundsRoutes } from './funds';
import { productionDayRoutes } from './productionDay';
import { stockValueRoutes } from './stockValue';

/** The cockpit's figures. They are worked out from the sales, the warehouse and production at each request. */
export function cockpit(api: Api) {
  for (const part of [fundsRoutes, stockValueRoutes, productionDayRoutes]) part(api);
}
