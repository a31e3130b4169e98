import type { Api } from '../Api';

/** What the form of a sales order asks for and sends. */
export function entryRoutes(_api: Api) {}
