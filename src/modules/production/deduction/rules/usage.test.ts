import { describe, expect, test } from 'vitest';
import { changedLine } from '#/kit/form/lines';
import { type Deduction, orderDeduction, processDeduction } from '#/modules/production/deduction/Deduction';
import type { BackFlushRow, MaterialLine } from '#/modules/production/deduction/records/deductionLines';
import { orderBackFlushProblem, processBackFlushProblem } from './backFlushProblems';
import { backFlushMapping, newBackFlushRow, quantitiesOf } from './backFlushRows';
import { followBackFlushRows, recountedMaterials, savedDeduction } from './usage';

const WITH_SERIALS = { productFeature: { isSerialNumberManagementEnabled: true } };

/** One bar is 12.5 kg. The report needs 4 of them. */
const steel: MaterialLine = {
  skuId: 'steel',
  productName: '圆钢',
  conversionRate: 12.5,
  injectionUnitDecimalPlaces: 2,
  realityMaterialQuantity: 4,
  cacheRealityMaterialQuantity: 4,
};
const place = (availableStockCount: number) => [
  { skuId: 'steel', warehouseLocationId: 'A', warehouseLocationName: 'A-01', availableStockCount },
];
const rowOf = (material: MaterialLine, stock = 1000) =>
  newBackFlushRow(processDeduction, material, {}, place(stock));
const taking = (row: BackFlushRow, quantity: number) => changedLine(row, quantitiesOf(row, quantity));

test.each<[string, MaterialLine, number | null, number, number]>([
  ['is rounded up', { injectionQuantity: 0.3333, injectionUnitDecimalPlaces: 2 }, 1, 3.34, 3.34],
  ['is exact', { injectionQuantity: 0.07, injectionUnitDecimalPlaces: 1 }, 0, 0.7, 0.7],
  [
    'has losses with limit 2',
    { injectionQuantity: 1, lossRate: 5, materialUsage: 2, injectionUnitDecimalPlaces: 0 },
    2,
    10,
    13,
  ],
  ['of a unit with unknown places stays', { injectionQuantity: 0.025 }, 1, 0.25, 0.25],
  ['has none with limit 1', { injectionQuantity: 1, lossRate: 5, materialUsage: 2 }, 1, 10, 10],
  ['stays without a limit', { injectionQuantity: 1, realityMaterialQuantity: 7 }, null, 10, 7],
  ['stays with serials', { ...WITH_SERIALS, injectionQuantity: 1, realityMaterialQuantity: 3 }, 1, 10, 3],
])('the usage for 10 pieces %s', (_, material, limit, standard, usage) => {
  expect(recountedMaterials([material], 10, limit)).toMatchObject([
    {
      standardMaterialQuantity: standard,
      realityMaterialQuantity: usage,
      cacheRealityMaterialQuantity: usage,
    },
  ]);
});

test.each([
  [1000, 12.5, 4, 50],
  [25, 12.5, 2, 25],
  [0, 12.5, 4, 50],
  [3, null, 3, 3],
])('with a stock of %s and a rate of %s, a new row takes %s', (stock, conversionRate, quantity, basic) => {
  expect(rowOf({ ...steel, conversionRate }, stock)).toMatchObject({
    outBoundQuantity: quantity,
    basicUnitQuantity: basic,
    availableInventory: stock,
  });
});

describe('the usage follows the back-flush rows', () => {
  const row = taking(rowOf(steel), 10);
  const before: Deduction = { materials: [steel], backFlushRows: [row] };
  const added = [row, rowOf(steel)];

  test.each([
    ['in their own unit', processDeduction, [taking(row, 1.1)], 1.1],
    ['when the last one is deleted', processDeduction, [], 0],
    ['not for a new batch', processDeduction, [changedLine(row, { batchNo: 'B1' })], undefined],
    ['not for a new row of a process report', processDeduction, added, undefined],
    ['for a new row of a work-order report', orderDeduction, added, 14],
  ])('%s', (_, kind, backFlushRows, usage) => {
    const { materials } = followBackFlushRows(kind, { ...before, backFlushRows }, before);
    expect(materials?.[0]?.realityMaterialQuantity).toBe(usage);
  });

  test('for a row that replaces the last one of a process report', () => {
    const deleted = { materials: [{ ...steel, realityMaterialQuantity: 0 }], backFlushRows: [] };
    const now = { ...deleted, backFlushRows: [rowOf(steel)] };
    expect(followBackFlushRows(processDeduction, now, deleted).materials).toMatchObject([
      { realityMaterialQuantity: 4 },
    ]);
  });
});

test('serial numbers that are no whole unit can be saved, and go when their row is deleted', () => {
  const motors = { ...steel, ...WITH_SERIALS, conversionRate: 3, injectionUnitDecimalPlaces: 0 };
  const { read, write } = backFlushMapping(processDeduction);
  const empty = rowOf(motors, 2);
  const row = changedLine(empty, write(empty, { ...read(empty), serials: [{ sequenceNo: 'S1' }] }));
  const before = { materials: [motors], backFlushRows: [empty] };
  const picked = { ...before, backFlushRows: [row] };
  const now = { ...picked, ...followBackFlushRows(processDeduction, picked, before) };
  expect(row).toMatchObject({ outBoundQuantity: 0.3333, basicUnitQuantity: 1 });
  expect(now.materials).toMatchObject([{ realityMaterialQuantity: 1 }]);
  expect(processBackFlushProblem(now)).toBeUndefined();
  expect(followBackFlushRows(processDeduction, { ...now, backFlushRows: [] }, now).materials).toMatchObject([
    { realityMaterialQuantity: 0, processReportWorkMaterialSequenceNos: [] },
  ]);
});

/** Bolts on three lines of the bill. The last line is not back-flushed. */
const bolts = (keys: (id: string) => MaterialLine) =>
  [10, 6, 3].map((usage, index) => ({
    skuId: 'bolt',
    isReversePunchingMaterial: index < 2,
    realityMaterialQuantity: usage,
    cacheRealityMaterialQuantity: usage,
    ...keys(`bill-${index + 1}`),
  }));
const relation = (id: string) => ({ processReportWorkMaterialRelationId: id });
const twoRows = (keys: (id: string) => MaterialLine) =>
  bolts(keys)
    .slice(0, 2)
    .map(row => rowOf(row, 0));

test.each<[string, MaterialLine[], BackFlushRow[], number[]]>([
  ['are new', bolts(relation), twoRows(relation), [11, 6, 3]],
  ['have no relation id yet', bolts(id => ({ id })), twoRows(id => ({ id })), [11, 6, 3]],
  [
    'are saved',
    bolts(id => ({ id: `saved-${id}`, workmanshipProcessMaterialId: id })),
    twoRows(id => ({ id: `row-${id}`, ...relation(id) })),
    [11, 6, 3],
  ],
  ['name no line', bolts(id => ({ id })), twoRows(id => ({ id: `row-${id}` })), [17, 0, 3]],
])(
  'with a SKU on several lines, back-flush rows that %s count for one line',
  (_, materials, rows, usages) => {
    const before = { materials, backFlushRows: rows };
    const changed = { materials, backFlushRows: [taking(rows[0]!, 11), rows[1]!] };
    const now = { ...changed, ...followBackFlushRows(processDeduction, changed, before) };
    expect(now.materials.map(line => line.realityMaterialQuantity)).toEqual(usages);
    expect(processBackFlushProblem(now)).toBeUndefined();
    expect(processBackFlushProblem(changed)?.message).toMatch(/不一致/);
  },
);

test.each([
  ['names its line', relation, [10, 6, 16]],
  ['names no line', () => ({}), [16, 0, 16]],
])('a report with the sum on each line of a SKU can be saved again if a row %s', (_, keys, usages) => {
  const saved = bolts(relation).map(line => ({ ...line, realityMaterialQuantity: 16 }));
  const rows = bolts(relation)
    .slice(0, 2)
    .map((line, index) => ({
      ...rowOf(line, 0),
      id: `row-${index}`,
      processReportWorkMaterialRelationId: null,
      ...keys(`bill-${index + 1}`),
    }));
  const report = savedDeduction(processDeduction, saved, rows);
  expect(report.materials.map(line => line.realityMaterialQuantity)).toEqual(usages);
  expect(processBackFlushProblem(report)).toBeUndefined();
});

const good = rowOf(steel);
const DIFFERS = '产品 圆钢 倒扣料数量与实际用量不一致，请检查';
const TOO_MUCH = '倒扣料 圆钢 的出库数量大于可用库存，请检查';

test.each<[string, BackFlushRow[], string | undefined, string | undefined]>([
  ['no rows', [], undefined, undefined],
  ['rows that add up', [taking(good, 3.9), taking(good, 0.1)], undefined, undefined],
  ['rows that do not', [taking(good, 5)], DIFFERS, DIFFERS],
  [
    'too few kilograms',
    [{ ...good, availableInventory: 49 }],
    '产品 圆钢 出库数量不能大于可用库存',
    TOO_MUCH,
  ],
  ['an unknown stock', [{ ...good, availableInventory: null }], undefined, TOO_MUCH],
  ['no place', [{ ...good, warehouseLocationId: null }], undefined, '产品 圆钢 请选择库位'],
  [
    'two empty rows',
    [taking(good, 0), taking(good, 0)],
    '产品 圆钢 出库数量必须大于0',
    '以下产品出库数量必须大于0：圆钢, 圆钢',
  ],
])('the checks of both reports with %s', (_, backFlushRows, ofProcess, ofOrder) => {
  const deduction = { materials: [steel], backFlushRows };
  expect([processBackFlushProblem(deduction)?.message, orderBackFlushProblem(deduction)?.message]).toEqual([
    ofProcess,
    ofOrder,
  ]);
});
