import { lazyPage } from '#/stack';

/**
 * The full-screen scanner: `push(ScanCodePage, { pageTag: 'index_page' })` from the home page, `'machine_page'`
 * where any code is the number of an attendance machine, and nothing from elsewhere.
 */
export const ScanCodePage = lazyPage(() => import('./ScanCodePage'));
