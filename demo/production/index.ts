/*
 * Registers all production routes on the given api and passes on `plantOf` and the `Report` type,
 * so that other modules can import them from here.
 */
import type { Api } from '../Api';
import { inspectionRoutes } from './inspectionRoutes';
import { masterDataRoutes } from './masterDataRoutes';
import { materialDocumentRoutes } from './materialDocumentRoutes';
import { orderRoutes } from './orders/orderRoutes';
import { taskRoutes } from './orders/taskRoutes';
import { productRoutes } from './productRoutes';
import { formRoutes } from './reports/formRoutes';
import { reportRoutes } from './reports/reportRoutes';
import { routerOf } from './router';

export type { Report } from './Plant';
export { plantOf } from './seed';

/**
 * A new group of routes takes effect once it is in this list.
 */
const parts = [
  masterDataRoutes,
  productRoutes,
  orderRoutes,
  taskRoutes,
  reportRoutes,
  formRoutes,
  inspectionRoutes,
  materialDocumentRoutes,
];

/** Production: orders, tasks, reports, inspections and material documents. Its stock is that of the warehouse. */
export function production(api: Api) {
  // Each part gets a router of its own, all built on the same api.
  for (const part of parts) part(routerOf(api));
}
