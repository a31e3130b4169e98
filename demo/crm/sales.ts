import type { Api } from '../Api';

/** Sales orders, their reviews, plans and payments. */
export function salesRoutes(_api: Api) {}
