/*
 * Checks that `plannedProcesses` sorts by the route's numbers, drops the row with the empty id and
 * joins the planned quantities by process id.
 */
import { expect, test } from 'vitest';
import { ReworkOrderDetailResponseModel } from '#/modules/production/orders/records/orders';
import { plannedProcesses } from './processes';

test('the processes of a rework order follow its route, also if its rows are untidy', () => {
  const order = ReworkOrderDetailResponseModel.fromJson({
    workmanshipInfo: {
      processType: '离散',
      workmanshipProcess: [
        { id: 'c', number: 3, name: '复检', pricingMethod: 1 },
        { id: '00000000-0000-0000-0000-000000000000', number: 2, name: '空' },
        { name: '拆解' },
        { id: 'a', number: 1, name: '补焊' },
      ],
    },
    processes: ['x', { processQuantity: 9 }, { workmanshipProcessId: 'c', processQuantity: 2 }],
    materials: {},
  });
  // 拆解 has no number, counts as 0 and so comes before 1 and 3. Without an id it must not pick up
  // the 9 of the row that has no process id either.
  expect(plannedProcesses(order).map(({ name, processQuantity }) => [name, processQuantity])).toEqual([
    ['拆解', undefined],
    ['补焊', undefined],
    ['复检', 2],
  ]);
});
