import type { Api } from '../Api';

/** Delivery orders and their receipts. */
export function deliveriesRoutes(_api: Api) {}
