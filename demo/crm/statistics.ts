import type { Api } from '../Api';

/** The figures of 仪表盘 and their lists. */
export function statisticsRoutes(_api: Api) {}
