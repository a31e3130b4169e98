import type { CustomerBusinessType } from '#/modules/customers/pages';

export const [POOL, PARTICIPANT, MASTER, MANAGE] = [0, 1, 2, 3] as const;

interface CustomerView {
  title: string;
  /** The beginning of all paths of this view. */
  base: string;
  /** The map's number for the view. It differs from `businessType` for 负责 and 参与. */
  queryType?: number;
}

/** The four views of customers, by `businessType`. */
export const customerViews: Record<CustomerBusinessType, CustomerView> = {
  [POOL]: { title: '客户公海池', base: '/api/customersea' },
  [PARTICIPANT]: { title: '我参与的客户', base: '/api/customerparticipant', queryType: 2 },
  [MASTER]: { title: '我负责的客户', base: '/api/customermaster', queryType: 1 },
  [MANAGE]: { title: '我管理的客户', base: '/api/customermanage', queryType: 3 },
};
