import { expect, test } from 'vitest';
import { NO_DEDUCTION } from '#/modules/production/deduction/Deduction';
import { UnitEnableUnitsResponseModel } from '#/modules/production/deduction/records/UnitEnableUnitsResponseModel';
import { OrderOutput, OrderReportHead } from '#/modules/production/orderReport/records/orderReportForm';
import { WorkOrderProductLine } from '#/modules/production/orders/records/orders';
import { isUnsortedOutput } from './confirmation';
import { type OrderReport, orderReportBody, orderReportProblem } from './orderReport';
import { capacityFigures, followingMainOutput, inReportOrder, outputOfOrderLine } from './outputs';

const output = (reportWorkQuantity: number, more?: Partial<OrderOutput>) =>
  OrderOutput.fromJson({
    reportWorkQuantity,
    outputType: 0,
    outputRatio: 100,
    unitDecimalPlaces: 2,
    produceDate: '2026-05-01T08:00:00',
    ...more,
  });
const byProduct = (quantity: number, outputRatio: number | null) =>
  output(quantity, { outputType: 2, outputRatio, unitDecimalPlaces: 3 });
const making = (...lines: OrderOutput[]) => ({ workOrderReportWorkProducts: lines });

const report = (changes?: Partial<OrderReport>): OrderReport => ({
  ...NO_DEDUCTION,
  ...OrderReportHead.fromJson({
    productionWorkOrderId: 'order',
    workOrderReportWorkNo: 'GDBG-1',
    productionQuantity: 100,
    starTime: '2026-05-01T08:00:00.000',
    endTime: '2026-05-01T08:00:00.000',
    actualWorkingHours: 1.5,
  }),
  ...making(output(100)),
  ...changes,
});

test.each<[Partial<OrderReport>, boolean, string | undefined]>([
  [{ productionWorkOrderId: null, starTime: null }, false, '请选择关联工单编号'],
  [{ workOrderReportWorkNo: ' ' }, false, '请输入报工单编号'],
  [{ actualWorkingHours: 0, ...making(output(0)) }, false, '请输入实际工时，且必须大于0'],
  [{ endTime: '2026-05-01T07:00:00.000' }, false, '结束时间不能早于开始时间'],
  [making(output(0, { produceDate: null })), false, '请输入生产数量'],
  [making(output(120, { produceDate: null })), false, '请选择生产日期'],
  [making(output(80)), true, '报工数量不可小于生产数量'],
  [making(output(120)), false, '多次报工模式下，报工数量不能大于工单约定的生产数量'],
  [making(output(120)), true, undefined],
  [making(output(50.5), byProduct(49.496, 98)), true, undefined],
  [making(output(100), byProduct(5, -1)), false, undefined],
])('the first problem of a report, case %#', (changes, mayExceed, message) => {
  const problem = orderReportProblem(report(changes), mayExceed);
  expect(typeof problem === 'object' ? problem.message : problem).toBe(message);
});

test('the body has the total as a text, fresh capacity figures, and no empty plan', () => {
  const main = output(10, { actualCapacity: 99 });
  const body = orderReportBody(report({ producePlanId: '', ...making(main, byProduct(2.4, -1)) }));
  expect(body).toMatchObject({
    reportWorkQuantity: '12.40',
    workOrderReportWorkProducts: [{ actualCapacity: 6.67 }, { actualCapacity: null }],
  });
  expect(Object.keys(body).filter(key => key.startsWith('producePlan'))).toEqual([]);
  expect(Object.keys(orderReportBody(report({ producePlanId: 'plan' })))).toHaveLength(42);
  expect(Object.keys(body.workOrderReportWorkProducts[0]!)).toHaveLength(31);
});

test('only products with a ratio follow the main product', () => {
  const lines = [output(12), byProduct(1, 25), byProduct(1, 33.3333), byProduct(7, -1), byProduct(7, null)];
  expect(followingMainOutput(lines, 12).map(line => line.reportWorkQuantity)).toEqual([12, 3, 4, 7, 7]);
});

test('the lines of an order are sorted, and get the decimal places of their unit', () => {
  const units = [UnitEnableUnitsResponseModel.fromJson({ id: 'kg', decimalPlaces: 3 })];
  const lines = [
    { sort: 3, productionUnitId: 'kg', productionQuantity: -1 },
    { sort: 1, productionUnitId: 'm', productionQuantity: 5 },
    { productionUnitId: 'box', productionQuantity: 6 },
  ].map(line => WorkOrderProductLine.fromJson({ ...line, basicUnitId: 'm', basicUnitDecimalPlaces: 2 }));
  expect(inReportOrder(lines.map(line => outputOfOrderLine(line, units, new Date())))).toMatchObject([
    { unitDecimalPlaces: 4, reportWorkQuantity: 6 },
    { unitDecimalPlaces: 2, reportWorkQuantity: 5 },
    { unitDecimalPlaces: 3, reportWorkQuantity: 0 },
  ]);
});

test.each([
  [100, 1, 1.5, [90, 0.5, 1.67, 0.3]],
  [100, 2, 0.01, [36, 1.25, 1.67, 0.75]],
  [0, 1, 1.5, [1.5, 30, 0, 0]],
  [100, 1, null, [0, 0, 1.67, 0]],
])('capacity with a standard of %s in 60 of unit %s, after %s hours', (standard, unit, hours, figures) => {
  const line = output(45, { standCapacityQualify: standard, standCapacityHours: 60, workingHoursUnit: unit });
  expect(Object.values(capacityFigures(line, hours))).toEqual(figures);
});

test.each([
  [2, 0, true],
  [2, 2, false],
  [0, 0, false],
])('%s reported pieces, of which %s are good, still have to be sorted: %s', (made, good, isUnsorted) => {
  expect(isUnsortedOutput(output(made, { qualifiedQuantity: good }))).toBe(isUnsorted);
});
