import type { Api } from '../Api';
import { documentRoutes } from './documentRoutes';
import { masterData } from './masterData';
import { movements } from './movements';
import { stockRoutes } from './stockRoutes';

/** The warehouse: its documents, its stock and what they are made of. */
export function warehouse(api: Api) {
  for (const part of [masterData, stockRoutes, movements, documentRoutes]) part(api);
}
