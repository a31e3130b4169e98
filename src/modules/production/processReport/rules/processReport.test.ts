/*
 * Tests the rules of a process report together: its checks, the shares of its products, the first
 * values taken from a task, the proposal for confirming, the defect rows and the body that is
 * sent. One valid report serves as the base, and the tests spread their changes over it, so a new
 * check that this base fails would break many cases at once.
 */
import { expect, test } from 'vitest';
import { NO_TASK, type ProcessReport } from '#/modules/production/processReport/ProcessReport';
import { OutputLine, TaskInfo } from '#/modules/production/processReport/records/processForm';
import { TaskItem } from '#/modules/production/tasks/records/tasks';
import { defectRowsOf } from './defects';
import { processReportBody } from './processBodies';
import { processReportProblem } from './processProblem';
import { proposedForConfirming, recounted, reportPlacesOf } from './quantities';
import { reportedTaskOf } from './reportedTask';

const product = (values: Partial<OutputLine>) => OutputLine.fromJson({ productName: '丝杠', ...values });
/**
 * All 8 pieces are good, so the grades add up to the line's quantity and the base report passes
 * the split check.
 */
const main = product({ outputType: 0, outputRatio: 100, reportWorkQuantity: 8, qualifiedQuantity: 8 });
const defect = { defectId: 'a', defectCode: '', defectName: '烧伤', defectQuantity: 9, sort: 0 };

/**
 * Start and end are equal on purpose: a length of zero is allowed, only a negative one is a
 * problem.
 */
const report: ProcessReport = {
  ...NO_TASK,
  reportId: null,
  processReportWorkNo: 'G1',
  produceTaskNo: 'T1',
  producerUserName: '陈建国',
  producerOuName: '生产部',
  reportWorkDate: '2026-05-01',
  workStartTime: '08:00:00',
  workEndTime: '08:00:00',
  reportWorkQuantity: 8,
  products: [main],
  attachments: [],
  allowsExceeding: false,
};

// Each row has the changes to the base report and the expected message. The third row breaks two
// rules and expects the time message, which pins the order of the checks. A task quantity of 7
// doesn't limit the 8 reported pieces, but a production quantity of 7 does.
test.each<[Partial<ProcessReport>, string | undefined]>([
  [{}, undefined],
  [{ workStartTime: null, workEndTime: '' }, undefined],
  [{ workStartTime: null, reportWorkQuantity: null }, '已填写作业结束时间，请填写作业开始时间'],
  [{ workStartTime: '9点' }, '时间格式错误'],
  [{ workStartTime: '10:00:00', workEndTime: '9:00:00' }, '作业结束时间不能早于作业开始时间'],
  [{ reportWorkQuantity: null }, '请输入报工数量'],
  [{ pieceRateAuxiliaryUnitName: '米' }, '请输入辅助单位数量'],
  [{ taskQuantity: 7 }, undefined],
  [{ productionQuantity: 7 }, '报工数量不能超过生产数量'],
  [{ productionQuantity: 7, allowsExceeding: true }, undefined],
  [{ defects: [defect] }, '不良现象数量总和不能大于报工数量'],
  [
    { products: [product({ reportWorkQuantity: 0.3, qualifiedQuantity: 0.1, reworkQuantity: 0.2 })] },
    undefined,
  ],
  [{ products: [product({ reportWorkQuantity: -1, qualifiedQuantity: 3 })] }, undefined],
  [
    { products: [{ ...main, scrapQuantity: 1 }] },
    '产品名称: 丝杠 请确保合格品数量 + 返工品数量 + 报废品数量 = 产品的报工数量',
  ],
])('the checks, case %#', (changes, message) => {
  const problem = processReportProblem({ ...report, ...changes });
  // The split check gives an object with the message in it, the other checks exercised here a
  // plain string.
  expect(typeof problem === 'object' ? problem.message : problem).toBe(message);
});

test('each product gets its share of a new quantity', () => {
  const products = [
    { ...main, scrapQuantity: 1, unitDecimalPlaces: 0 },
    product({ outputRatio: 50, unitDecimalPlaces: 1 }),
    product({ outputRatio: -1, qualifiedQuantity: 3 }),
    product({ outputRatio: null }),
  ];
  // With 5 reported, a ratio of 100 gives 5 and a ratio of 50 gives 2.5, kept by its one decimal
  // place. The ratio -1 sets the quantity to -1 and leaves the grades alone, and a missing ratio
  // counts as 0. The piece-rate quantity is 5 × 1.5 = 7.5, which becomes '8' with the main
  // product's 0 places.
  expect(recounted({ ...report, products, reportWorkQuantity: 5, conversionRatio: 1.5 })).toMatchObject({
    pieceRateAuxiliaryUnitQuantity: '8',
    products: [
      { reportWorkQuantity: 5, qualifiedQuantity: 5, scrapQuantity: 0 },
      { reportWorkQuantity: 2.5, qualifiedQuantity: 2.5 },
      { reportWorkQuantity: -1, qualifiedQuantity: 3 },
      { reportWorkQuantity: 0 },
    ],
  });
});

test('a task in a disabled unit, which is not in the list of units, keeps its fraction', () => {
  const kilograms = { productionUnitId: 'kg', productionUnitName: '千克', basicUnitId: 'kg' };
  const task = TaskItem.fromJson({ id: 'task', taskQuantity: 2.5 });
  const info = TaskInfo.fromJson({
    produceTaskProducts: [
      { ...kilograms, basicUnitDecimalPlaces: 2, producedProductType: 0, proportionOfOutput: 100 },
    ],
  });
  // The list of units is empty, so the name and the 2 decimal places can only come from the
  // product itself.
  const reported = reportedTaskOf(task, info, []);
  expect(reported.products).toMatchObject([
    { reportWorkQuantity: 2.5, qualifiedQuantity: 2.5, unitName: '千克' },
  ]);
  expect(reportPlacesOf(reported)).toBe(2);
});

test.each([
  [10, false, 8],
  [-1, false, 5],
  [10, true, 5],
])(
  'the confirmation of %s pieces (serial numbers: %s) proposes %s good ones',
  (quantity, hasSerials, good) => {
    // The first case gives 10 - (1 + 1) = 8. A quantity of -1 means no share, and with serial
    // numbers the good quantity is not proposed, so both keep 5.
    const line = OutputLine.fromJson({
      reportWorkQuantity: quantity,
      qualifiedQuantity: 5,
      reworkQuantity: 1,
      scrapQuantity: 1,
      productFeature: { isSerialNumberManagementEnabled: hasSerials },
    });
    expect(proposedForConfirming(line).qualifiedQuantity).toBe(good);
  },
);

test('a saved defect without a code keeps its quantity', () => {
  const kinds = [
    { id: 'b', no: 'D2', name: '划痕' },
    { id: 'a', no: null, name: '烧伤' },
  ];
  // The saved defect is found by its id 'a', although its code is '' and the kind's is null. The
  // rows follow the order of the kinds, and a kind without a saved defect gets 0.
  expect(defectRowsOf(kinds, [defect]).map(row => row.defectQuantity)).toEqual([0, 9]);
});

test('the body leaves out a missing plan and piece-rate unit, and has the yield', () => {
  const products = [{ ...main, qualifiedQuantity: 2, reworkQuantity: null, scrapQuantity: 1 }];
  // The plan number is set but the plan id is empty, and neither may appear in the body.
  const body = processReportBody({ ...report, products, producePlanId: '', producePlanNo: 'P1' });
  expect(Object.keys(body).filter(key => /^(producePlan|pieceRate)/.test(key))).toEqual([
    'pieceRateAuxiliaryUnit',
  ]);
  // The yield is 2 good pieces out of 2 + 0 + 1, rounded to four places.
  expect(body.workProcessOrderYieldRate).toBe(0.6667);
  expect(body.processReportWorkProducts).toMatchObject([{ reworkQuantity: 0, yieldRate: 0.6667 }]);
});
