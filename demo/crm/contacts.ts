import type { Api } from '../Api';

/** Contact persons and delivery addresses. */
export function contactsRoutes(_api: Api) {}
