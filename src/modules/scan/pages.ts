import { lazyPage, type Page } from '#/stack';

export interface ScanCodeArgs {
  /** 'index_page' from the home page, which allows all codes. 'machine_page' takes any text as a machine's number. */
  pageTag?: 'index_page' | 'machine_page';
}

/** 扫一扫 */
export const ScanCodePage: Page<ScanCodeArgs> = lazyPage(() => import('./ScanCodePage'));
