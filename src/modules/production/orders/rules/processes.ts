import type { ReworkOrderDetailResponseModel } from '#/modules/production/orders/records/orders';

/** The server's id for "none". */
const EMPTY_ID = '00000000-0000-0000-0000-000000000000';

/** The processes of the route in their order, each with the quantities that the order has planned for it. */
export const plannedProcesses = ({ workmanshipInfo, processes }: ReworkOrderDetailResponseModel) =>
  (workmanshipInfo?.workmanshipProcess ?? [])
    .filter(({ id }) => id !== EMPTY_ID)
    .sort((one, other) => (one.number ?? 0) - (other.number ?? 0))
    .map(({ id, number, name, code }) => ({
      ...processes.find(({ workmanshipProcessId }) => id && workmanshipProcessId === id),
      number,
      name,
      code,
    }));
