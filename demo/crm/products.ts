import type { Api } from '../Api';

/** The products that can be sold, and their prices. */
export function productsRoutes(_api: Api) {}
