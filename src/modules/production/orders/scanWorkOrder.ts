import { scanFor } from '#/modules/stock';
import { loadWorkOrderByNo } from './requests';

/** Opens the scanner, and answers the production order with the scanned number. Undefined if the user went back. */
export const scanWorkOrder = () =>
  scanFor({
    find: async (no, signal) => (await loadWorkOrderByNo(no, signal)) ?? undefined,
    unknown: '生产工单不存在',
  });
