import { formatSize } from '#/core/format/formats';
import { cacheSize, clearCache } from './files';

/** The copies of files that the app keeps on the phone. */
export const cacheManage = {
  /** "1.50M" */
  loadApplicationCache: async () => formatSize(await cacheSize()),
  /** Returns whether it worked. */
  clearCacheAll: clearCache,
};
