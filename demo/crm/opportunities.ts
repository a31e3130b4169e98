import type { Api } from '../Api';

/** Opportunities and their stages. */
export function opportunitiesRoutes(_api: Api) {}
