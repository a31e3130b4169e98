/*
 * Tests the production module through HTTP requests to an in-memory Api, together with the
 * warehouse module whose stock it moves. Each test starts from freshly seeded data and a signed-in
 * user, and ask turns a refused request into a thrown error. The longer tests carry one order
 * through reporting, approval, delivery and rework, and read the stock between the steps. The
 * tables at the end of some tests' definitions run one scenario over several routes or orders.
 */
import { beforeEach, expect, test } from 'vitest';
import { Api } from '../Api';
import { daysAgo } from '../moments';
import { warehouse } from '../warehouse';
import type { Keys } from '../warehouse/Store';
import { production } from '.';

let api: Api;

/**
 * Signs the first user in to the organisation at this index. The token is the same each time, so a
 * second call within a test replaces the session instead of adding one.
 */
function enter(index: number) {
  const user = api.people.users[0]!;
  const { organisation } = user.organisations[index]!;
  api.tokens.set('token', { user, userId: user.id, organisation, tenantId: organisation.id, deviceId: '' });
}

// A new Api for each test keeps locked stock, used report numbers and order states from leaking
// into the next one. The session is set last, because enter reads its user from the new Api.
beforeEach(() => {
  api = new Api();
  warehouse(api);
  production(api);
  enter(0);
});

/** The path lies below "/api/mes/", or with a leading "/" below "/api". A refusal is thrown with its code. */
async function ask(route: string, body?: unknown): Promise<any> {
  const [method, path = ''] = route.split(' ');
  const headers = { authorization: 'token', 'content-type': 'application/json' };
  // For example, "/wms/warehousesstocks/stock-list" becomes
  // "/api/wms/warehousesstocks/stock-list", and "productionWorkOrder/page" becomes
  // "/api/mes/productionWorkOrder/page".
  const url = path.startsWith('/') ? `/api${path}` : `/api/mes/${path}`;
  const reply = await api.http.request(url, { method, headers, body: JSON.stringify(body) });
  // A 204 has no body, and parsing one would throw.
  const json = reply.status === 204 ? null : await reply.json();
  // The code stands first in the message, so that tests can match it with patterns such as /^1: /.
  if (!reply.ok) throw new Error(`${json.error.code}: ${json.error.message}`);
  return json;
}

const PROCESS = 'process-report-work';
const ORDER = 'work-order-report-work';
const today = daysAgo(0).slice(0, 10);
const head = { reportWorkDate: today, producerUserId: 'user-01', producerUserName: '陈建国' };

const lotsOf = async (code: string, more?: Keys): Promise<Keys[]> =>
  (await ask('POST /wms/warehousesstocks/stock-list', { skuId: `sku-${code}`, ...more })).items;

/** The stock on hand, and the available stock. */
async function stockOf(code: string, more?: Keys) {
  // The figures come from the totals of the reply, not from a single lot; more can narrow them to
  // a batch or a warehouse.
  const { amountTo } = await ask('POST /wms/warehousesstocks/stock-list', { skuId: `sku-${code}`, ...more });
  return [amountTo.realTimeStockCount, amountTo.availableStockCount];
}

/**
 * Approves the order and then starts it. The returned order was read before both steps, so its id
 * and products are of use but its state is out of date.
 */
async function begin(base: string, no: string) {
  // The production route ends in a slash and the rework route does not, and the paths must match
  // exactly as registered.
  const order = await ask(`GET ${base}/detail-no${base === 'reworkOrder' ? '' : '/'}?no=${no}`);
  await ask(`PUT ${base}/approve`, { ids: [order.id] });
  await ask(`PUT ${base}/${order.id}/start`);
  return order;
}

/** A process report of good pieces only, without materials. */
const processBody = (task: Keys, no: string, quantity: number) => ({
  ...head,
  processReportWorkNo: no,
  produceTaskId: task.id,
  reportWorkQuantity: quantity,
  processReportWorkProducts: [
    { skuId: task.skuId, reportWorkQuantity: quantity, qualifiedQuantity: quantity },
  ],
});

/**
 * The total is sent as text, "8.00" for 8, while the product line carries the plain number.
 */
const orderBody = (order: Keys, no: string, quantity: number) => ({
  ...head,
  workOrderReportWorkNo: no,
  productionWorkOrderId: order.id,
  actualWorkingHours: 2,
  reportWorkQuantity: quantity.toFixed(2),
  workOrderReportWorkProducts: [{ skuId: order.products[0].skuId, reportWorkQuantity: quantity }],
});

const taskNumbered = (no: string) => ask(`GET produce-task/detail-no/?no=${no}`);

/** Eight ball screws, with their bar steel and cutting fluid. */
async function ballScrewReport() {
  // The order must be under way before its task is started, and the report is merely prepared
  // here: the caller decides when to post it.
  const order = await begin('productionWorkOrder', 'SCGD-2001');
  const task = await taskNumbered('SCRW-2001-1');
  await ask(`PUT produce-task//start/${task.id}`);
  const { items: materials } = await ask(`POST ${ORDER}/get-produce-work-order-material-list`, {
    productionWorkOrderId: order.id,
    processManagerId: task.workmanshipProcessId,
  });
  // The task's info route supplies the back-flushing warehouse, and the two places are taken in
  // the order in which the SKUs are asked for.
  const [steel, fluid] = await ask(`POST ${ORDER}/get-back-flush-inventory-location-info`, {
    wareHouseId: (await ask(`GET produce-task//info-no-auth/${task.id}`)).backflushingWarehouseId,
    skuIds: ['sku-P006', 'sku-P003'],
  });
  const [{ batchNo, produceDate }] = (await lotsOf('P003')) as [Keys];
  // Usage is pieces times quantity per piece, raised by the loss rate in percent and rounded to
  // two decimals. The steel comes to 4.16 for 8 pieces, which is 0.52 per piece with loss
  // included.
  const usages = materials.map((one: Keys) =>
    (8 * one.injectionQuantity * (1 + one.lossRate / 100)).toFixed(2),
  );
  expect([usages, batchNo]).toEqual([['4.16', '0.40', '16.00'], 'QX01']);
  // Three materials are reported but two are back-flushed. The steel has two quantities because it
  // leaves in another unit than the basic one: 4.16 corresponds to 52, or 12.5 basic units each.
  const body = {
    ...processBody(task, 'G1', 8),
    processReportWorkMaterials: materials.map((one: Keys, at: number) => ({
      ...one,
      realityMaterialQuantity: usages[at],
    })),
    processReportWorkBackFlushMaterials: [
      { ...steel, outBoundQuantity: 4.16, basicUnitQuantity: 52 },
      { ...fluid, outBoundQuantity: 0.4, basicUnitQuantity: 0.4, batchNo, produceDate },
    ] as Keys[],
  };
  return { order, task, body };
}

test('an order is reported, delivered, inspected and reworked', async () => {
  const { order, task, body } = await ballScrewReport();
  const { id } = await ask(`POST ${PROCESS}//create`, body);
  // Creating the report locks the steel without moving it: 1000 stay on hand, while 1000 - 52 =
  // 948 remain available.
  expect(await stockOf('P006')).toEqual([1000, 948]);
  // The report is not approved yet, so its 8 pieces do not count for the task.
  expect(await taskNumbered(task.produceTaskNo)).toMatchObject({ processReportWorkQuantity: 0 });
  await ask(`PUT ${PROCESS}/approval/${id}`);
  // Approval takes the goods out, so stock on hand drops to the available figure. The fluid is
  // read for batch QX01 alone, and P001 must stay at 500.
  expect([await stockOf('P006'), await stockOf('P003', { batchNo: 'QX01' }), await stockOf('P001')]).toEqual([
    [948, 948],
    [11.6, 11.6],
    [500, 500],
  ]);
  const log = await ask('POST /wms/warehousestocklog/outinbound-list', { businessNo: 'G1' });
  expect(log.items).toMatchObject([
    { outboundQuantity: 52, handledByName: '陈建国' },
    { outboundQuantity: 0.4 },
  ]);
  expect(await ask(`GET ${PROCESS}/production-progress/${order.id}`)).toMatchObject([
    { processReportQuantity: 8 },
  ]);

  const report = await ask(`POST ${ORDER}//create`, orderBody(order, 'D1', 8));
  await ask(`PUT ${ORDER}/approval/${report.id}`);
  // The form is read back for the ids of its product lines and for the delivery warehouse, both of
  // which the confirmation needs.
  const form = await ask(`GET ${ORDER}//info-no-auth/${report.id}`);
  const [place] = await ask(`POST ${ORDER}/get-back-flush-inventory-location-info`, {
    wareHouseId: form.deliveryWarehouseId,
    skuIds: ['sku-P010'],
  });
  // The inspection result is fixed at 7 good pieces and 1 for rework, while the delivered rework
  // count varies. The position in the list gives qualifiedType: 0 for the good pieces and 1 for
  // the rework.
  const confirmation = (rework: number) => ({
    id: report.id,
    reportWorkProducts: [
      { productKeyId: form.workOrderReportWorkProducts[0].id, qualifiedQuantity: 7, reworkQuantity: 1 },
    ],
    reportWorkDeliveryDetails: [7, rework].map((count, qualifiedType) => ({
      ...place,
      qualifiedType,
      deliveryQuantity: count,
      basicUnitQuantity: count,
    })),
  });
  // Delivering 2 rework pieces contradicts the 1 that was inspected, so the reply has code 2. The
  // refusal must leave nothing behind, since the corrected confirmation succeeds and the stock
  // ends at 7 + 1 = 8.
  expect(await ask(`POST ${ORDER}//confirm-report-work`, confirmation(2))).toMatchObject({ code: 2 });
  expect(await ask(`POST ${ORDER}//confirm-report-work`, confirmation(1))).toMatchObject({ code: 0 });
  expect(await lotsOf('P010', { warehouseId: 'warehouse-2' })).toMatchObject([
    { warehouseLocationCode: 'B-01', realTimeStockCount: 8 },
  ]);

  const { items } = await ask('POST quality-inspection/qc-list', { productionWorkOrderNo: 'SCGD-2001' });
  // The inspection time is sent with a space between day and time instead of the T.
  await ask(`POST quality-inspection/qc-finished?id=${items[0].id}`, {
    inspectionResultsEnum: 2,
    reportNumber: 'R1',
    serverFileName: 'sample-R1.pdf',
    inspectionTime: daysAgo(0).replace('T', ' '),
    inspectionUserId: 'user-01',
    inspectionDepId: 'department-0',
  });
  // The rework order covers the single piece set aside above and names the production order as its
  // source.
  expect(await begin('reworkOrder', 'FGGD-2001')).toMatchObject({
    workOrderQuantity: 1,
    sourceOrderNo: 'SCGD-2001',
  });
  const repair = await ask('GET rework-task/detail-no?no=FGRW-2001-1');
  await ask(`PUT rework-task/start/${repair.id}`);
  // The reply is not looked at; the step passes as long as the check does not refuse with an error
  // status.
  await ask(`POST ${PROCESS}/check-task-report-work/${repair.id}`);
  expect(await ask(`POST ${PROCESS}//create`, processBody(repair, 'G2', 1))).toMatchObject({
    workOrderType: 1,
  });
});

test('a report can be edited with the goods that it has locked, and gives them back', async () => {
  const { body } = await ballScrewReport();
  // 80 units at 12.5 make 1000 basic units, the whole stock of steel, so nothing is left for
  // another report.
  Object.assign(body.processReportWorkBackFlushMaterials[0]!, {
    outBoundQuantity: 80,
    basicUnitQuantity: 1000,
  });
  const { id } = await ask(`POST ${PROCESS}//create`, body);
  // Naming the report does not change the totals, where nothing is available, but the lot in the
  // list shows the 1000 that this report itself holds. That is what lets its form be edited.
  expect(await stockOf('P006', { saleOutboundOrderId: id })).toEqual([1000, 0]);
  expect(await lotsOf('P006', { saleOutboundOrderId: id })).toMatchObject([{ availableStockCount: 1000 }]);
  // The number is changed to G2 so that the refusal comes from the stock and not from a repeated
  // number.
  await expect(ask(`POST ${PROCESS}//create`, { ...body, processReportWorkNo: 'G2' })).rejects.toThrow(
    '可用库存不足',
  );

  const form = await ask(`GET ${PROCESS}//info-no-auth/${id}`);
  // Saving the form unchanged must not fail on the report's own lock, although no other stock is
  // available.
  await ask(`POST ${PROCESS}//update/${id}`, form);
  await ask(`PUT ${PROCESS}/approval/${id}`);
  expect(await stockOf('P006')).toEqual([0, 0]);
  // Undoing the approval puts the steel back on hand but keeps it locked for the report: 1000 on
  // hand, 0 available. Deleting the report then releases it.
  await ask(`PUT ${PROCESS}/re-approval/${id}`);
  expect(await stockOf('P006')).toEqual([1000, 0]);
  await ask(`DELETE ${PROCESS}//delete/${id}`);
  expect(await stockOf('P006')).toEqual([1000, 1000]);
  expect(await ask(`POST ${PROCESS}/list`, { filter: 'SCGD-2001' })).toMatchObject({ totalCount: 0 });
});

test.each([
  [PROCESS, { filter: 'SCRW-1001-1' }, 'processReportWork'],
  [ORDER, { productionWorkOrderNo: 'SCGD-1006' }, 'workOrderReportWork'],
])('a seeded %s that is saved untouched stays as it was', async (base, filter, prefix) => {
  const [{ id }] = (await ask(`POST ${base}/list`, filter)).items;
  const before = await ask(`GET ${base}//info-no-auth/${id}`);
  await ask(`POST ${base}//update/${id}`, before);
  // Saving renews the edit stamps, so they are left out of the comparison and the remaining fields
  // must match.
  const { lastEditTime, lastEditUserId, lastEditUserName, ...rest } = before;
  // This guards the test itself: without back-flush lines in the seeded report, the comparison
  // would say nothing about them.
  expect(before[`${prefix}BackFlushMaterials`]).toHaveLength(2);
  expect(await ask(`GET ${base}//info-no-auth/${id}`)).toMatchObject(rest);
});

test('serial numbers are back-flushed, rejected, exchanged and delivered', async () => {
  const order = await begin('productionWorkOrder', 'SCGD-2002');
  const entries = (...serials: string[]) =>
    serials.map(sequenceNo => ({ sequenceNo, produceProductType: 0 }));
  // Three pieces use up three numbered units of P004 and 24 basic units of P005, which are sent as
  // 0.24 of a unit that holds 100.
  const { id } = await ask(`POST ${ORDER}//create`, {
    ...orderBody(order, 'D1', 3),
    workOrderReportWorkMaterials: [{ skuId: 'sku-P004' }, { skuId: 'sku-P005' }],
    workOrderReportWorkBackFlushMaterials: [
      {
        skuId: 'sku-P004',
        warehouseLocationId: 'place-A-05',
        outBoundQuantity: 3,
        basicUnitQuantity: 3,
        workOrderReportWorkBackFlushMaterialSeqNos: entries('SN1001', 'SN1002', 'SN1003'),
      },
      { skuId: 'sku-P005', warehouseLocationId: 'place-A-01', outBoundQuantity: 0.24, basicUnitQuantity: 24 },
    ],
  });
  await ask(`PUT ${ORDER}/approval/${id}`);
  // The stocks were 60 and 7000 before: 60 - 3 = 57 and 7000 - 24 = 6976.
  expect([await stockOf('P004'), await stockOf('P005')]).toEqual([
    [57, 57],
    [6976, 6976],
  ]);

  const check = (serial: string) =>
    ask('POST /sequenceNo/check-sequenceno', { skuId: 'sku-P008', sequenceNo: [serial] });
  // SN2999 passes this check and is still refused at delivery further down, so the two checks do
  // not test the same thing.
  expect([await check('SN2999'), await check('SN1101')]).toMatchObject([
    { errorCount: 0 },
    { errorCount: 1 },
  ]);
  const [product] = (await ask(`GET ${ORDER}//info-no-auth/${id}`)).workOrderReportWorkProducts;
  // Just the third serial number varies. The same three numbers go into the inspected product and
  // into the delivery, and the batch number is the product's own with digits added.
  function confirm(third: string) {
    const serials = entries('SN2001', 'SN2002', third);
    const row = { skuId: product.skuId, qualifiedType: 0, deliveryQuantity: 3, basicUnitQuantity: 3 };
    const marks = {
      warehouseLocationId: 'place-B-01',
      batchNo: `${product.batchNo}1234`,
      produceDate: today,
    };
    return ask(`POST ${ORDER}//confirm-report-work`, {
      id,
      reportWorkProducts: [
        { productKeyId: product.id, qualifiedQuantity: 3, reportWorkSequenceNos: serials },
      ],
      reportWorkDeliveryDetails: [{ ...row, ...marks, reportWorkDeliverySequenceNos: serials }],
    });
  }
  // The reply names the serial number at fault. Exchanging it is enough for the next call to
  // succeed, so the refused attempt must not have used up SN2001 or SN2002.
  expect(await confirm('SN2999')).toMatchObject({ code: 1, data: [{ sequenceNo: 'SN2999' }] });
  expect(await confirm('SN2003')).toMatchObject({ code: 0 });
  // The stock is 3 and not 6, which shows that the refused delivery was not booked.
  expect(await stockOf('P008', { warehouseId: 'warehouse-2' })).toEqual([3, 3]);
  expect(await ask(`GET productionWorkOrder/${order.id}/detail`)).toMatchObject({
    workOrderStatusText: '已完成',
  });
});

test('saving a process report is warned of with "0", refused with "1", and given another number with "2"', async () => {
  // The task is fetched again for each attempt, and more is spread last so that it can add the
  // submit flag.
  const save = async (no: string, quantity: number, more?: Keys) =>
    ask(`POST ${PROCESS}//create`, {
      ...processBody(await taskNumbered('SCRW-1001-2'), no, quantity),
      ...more,
    });
  // The four attempts build on each other. 21 pieces are refused outright, 2 pieces merely draw
  // the warning about the previous process, and submit overrides that warning. Saving G1 again
  // then fails with 2, so submit does not override a repeated number.
  await expect(save('G1', 21)).rejects.toThrow(/^1: /);
  await expect(save('G1', 2)).rejects.toThrow(/^0: 上道工序/);
  await save('G1', 2, { submit: true });
  await expect(save('G1', 2, { submit: true })).rejects.toThrow(/^2: /);
});

// The columns are the organisation, the order and the expected code. order-1024 appears twice
// because its answer depends on the organisation: 0 in the first and 2 in the second.
test.each([
  [0, 'order-1024', 0],
  [0, 'order-1021', 1],
  [0, 'order-1022', 2],
  [0, 'order-1027', 2],
  [1, 'order-1024', 2],
  [1, 'order-1005', 0],
])('in organisation %i the check before a report of %s answers %i', async (organisation, id, code) => {
  // This replaces the session that beforeEach has set.
  enter(organisation);
  expect(await ask(`POST ${ORDER}/check-work-order-report-work/${id}`)).toMatchObject({ code });
  // The route also takes the order's id in the body, with nothing after the last slash, and must
  // give the same answer.
  expect(
    await ask(`POST ${ORDER}/check-work-order-report-work/`, { productionWorkOrderId: id }),
  ).toMatchObject({ code });
});

test('an order goes through its states, and each twin refuses in its own form', async () => {
  const stateAfter = async (step: string) => {
    await ask(`PUT productionWorkOrder/order-1012/${step}`);
    return (await ask('GET productionWorkOrder/order-1012/detail')).workOrderStatusText;
  };
  // The awaits in the list run one after another, so each step starts from the state that the
  // previous one has left.
  const states = [
    await stateAfter('start'),
    await stateAfter('pause'),
    await stateAfter('resume'),
    await stateAfter('terminate'),
  ];
  expect(states).toEqual(['进行中', '已暂停', '进行中', '已终止']);
  // A production order refuses a step with an error status, which ask throws. The rework order
  // below refuses the same step in a normal reply that counts one error.
  await expect(stateAfter('start')).rejects.toThrow('已开始');
  // Approval takes a list of ids, and here even the production order answers normally, with a code
  // instead of a count.
  expect(await ask('PUT productionWorkOrder/approve', { ids: ['order-1009'] })).toMatchObject({ code: 1 });
  expect(await ask('PUT reworkOrder/rework-1008/start', {})).toMatchObject({ errorCount: 1 });
  await ask('PUT reworkOrder/rework-1002/terminate', { terminationReason: '报废' });
  expect(await ask('GET reworkOrder/rework-1002/detail')).toMatchObject({ terminationReason: '报废' });
  // The rework order exists, but the production route searches among orders of its own type.
  await expect(ask('GET productionWorkOrder/rework-1002/detail')).rejects.toThrow('不存在');
});

test('a picking apply is reviewed, refused, served and finished', async () => {
  const base = 'productionMaterialWarehouseApply';
  // The body is a bare list of ids. One of the two applies is refused, and the reply carries one
  // message for it.
  expect(await ask(`PUT ${base}/apply-review`, ['llsq-1008', 'llsq-1009'])).toEqual({
    errorCount: 1,
    errorMessages: ['单据日期所在期间已结账，不能审核'],
  });
  expect(await ask(`POST ${base}/confirm-warehousing`, ['llsq-1022', 'llsq-1025'])).toMatchObject({
    errorCount: 1,
  });
  expect(await ask(`GET ${base}/llsq-1022/details`)).toMatchObject({ finishStatus: 1 });
  // Approving this warehousing order is what serves the apply: its first product then has 20 of 40
  // pieces. The empty object accepts any second product, but the list must have exactly two.
  await ask('PUT productionMaterialWarehousingOrder/apply-review', ['llrk-1005']);
  expect(await ask(`GET ${base}/llsq-1025/details`)).toMatchObject({
    completeStatus: 1,
    products: [{ applyQuantity: 40, alreadyQuantity: 20 }, {}],
  });
});

// Each row holds a path, the filter of a tab and a further filter. The names and shapes differ
// between routes: managerId is a list for production orders and a plain id for the applies.
test.each([
  ['productionWorkOrder/page', { workOrderStatusList: [0] }, { managerId: ['user-01'] }],
  ['productionWorkOrder/list', { workOrderStatusList: [1] }, { hasWorkOrderReport: false }],
  ['reworkOrder/page', { workOrderStatusList: [0] }, { managerIds: ['user-01'] }],
  ['produce-task/list', { completeStatus: 0 }, { undistributed: true }],
  ['produce-task/list', { completeStatus: 1 }, { workShopId: ['workshop-2'] }],
  ['rework-task/list', { completeStatuss: [0] }, { producerUserIds: ['user-01'] }],
  [`${PROCESS}/list`, { confirmStatus: [0] }, { workOrderTypes: [1] }],
  [`${ORDER}/list`, { confirmStatus: 0 }, { productionWorkOrderNo: 'SCGD-1002' }],
  ['quality-inspection/qc-list', { completionStatus: 0 }, { produceTaskNo: 'SCRW-1001-1' }],
  ['productionMaterialWarehouseApply/list', { completeStatus: [0] }, { managerId: 'user-01' }],
  ['productiondeliveryapply/page', { completeStatus: [0] }, { managerId: 'user-01' }],
  ['production-return-material-apply/page', { completeStatus: [0] }, { managerId: 'user-01' }],
  ['productionMaterialWarehousingOrder/list', { productionMaterialType: 0 }, { managerId: 'user-01' }],
  ['productiondelivery/page', {}, { managerId: 'user-01' }],
  ['production-return-material-order/page', {}, { managerId: 'user-01' }],
])('%s has more than one page for %j, and fewer rows with %j', async (path, tab, filter) => {
  const all = await ask(`POST ${path}`, tab);
  const { totalCount } = await ask(`POST ${path}`, { ...tab, ...filter });
  // More than ten rows are needed for a second page. The filtered count must then lie strictly
  // between zero and the full count, so a filter that is ignored fails the test, and so does one
  // that matches nothing.
  expect(all.totalCount).toBeGreaterThan(10);
  expect(totalCount).toBeGreaterThan(0);
  expect(totalCount).toBeLessThan(all.totalCount);
});
