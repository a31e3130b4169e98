import { lazyPage } from '#/stack';

/** The way into the applications that a user works with. */
export const WorkBenchPage = lazyPage(() => import('./WorkBenchPage'));
