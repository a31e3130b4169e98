/*
 * Sends requests to the demo's warehouse routes and checks what orders, reviews and moves do to
 * the stock. Each test begins with a new `Api` that has been passed to `warehouse` and holds one
 * session, whose key `ask` sends as the authorization header. Results are read back through the
 * same routes, not from the store. Within a test the order of calls matters: saving an outbound
 * order lowers what is available, reviewing it lowers what is there, and later expectations build
 * on both.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Api } from '../Api';
import { warehouse } from '.';
import type { Keys } from './Store';
import { sampleNumber } from './seed';

let api: Api;
beforeEach(() => {
  api = new Api();
  warehouse(api);
  const user = api.people.users[0]!;
  const { organisation } = user.organisations[0]!;
  // The key must equal the authorization header in `ask`. User and organisation belong together,
  // because the organisation is taken from that user's own list.
  api.tokens.set('token', { user, userId: user.id, organisation, tenantId: organisation.id, deviceId: '' });
});

/** A refusal is thrown with the server's words. */
async function ask(route: string, body?: unknown): Promise<any> {
  // Just the first two parts count, so a route must not contain a second space. The path is used
  // as it stands, including doubled slashes and a query.
  const [method, path] = route.split(' ');
  const headers = { authorization: 'token', 'content-type': 'application/json' };
  const reply = await api.http.request(`/api/wms/${path}`, { method, headers, body: JSON.stringify(body) });
  // A 204 has no body to parse, so it becomes null. Without a body argument `JSON.stringify` gives
  // undefined, and a GET is sent without one.
  const json = reply.status === 204 ? null : await reply.json();
  if (!reply.ok) throw new Error(json.error.message);
  return json;
}

/** What is there and what is available of a SKU, by the name of each place. */
async function stockOf(code: string) {
  const { items } = await ask('POST warehousesstocks/warehouselocation-list', { skuId: `sku-${code}` });
  // If two rows share a place, the later one replaces the earlier. The result is thus complete
  // just for a SKU with one row per place.
  return Object.fromEntries(
    items.map((row: Keys) => [row.warehouseLocationCode, [row.realTimeStockCount, row.availableStockCount]]),
  );
}

/**
 * This is the UTC date, which can differ from the local one around midnight.
 */
const today = new Date().toISOString().slice(0, 10);
/**
 * One head serves several kinds of order, so it carries number, warehouse and date under more than
 * one name. Fields spread after it win, as `orderNo` does in `sell`.
 */
const head = {
  no: 'N1',
  orderNo: 'N1',
  warehouseId: 'warehouse-1',
  outWarehouseId: 'warehouse-1',
  inWarehouseId: 'warehouse-2',
  outboundDate: today,
  warehousingDate: today,
  moveDate: today,
};
const from = (code: string) => ({ warehouseLocations: [{ id: `place-${code}` }] });

describe('an order goes from its apply to the stock and back', () => {
  // The paths and keys as the server has them: the apply, its line's key, then the order's base and its routes.
  const table = `
    purchaseWarehousingApply/# purchaseWarehousingApplyProductId purchaseWarehousingOrder POST:/ GET:/# PUT:/# PUT:/toExamine PUT:/counterReview DELETE:/#
    otherWarehousingApply/detail/# otherWarehousingApplyProductId otherWarehousingOrder POST:/ GET:/detail/# PUT:/# PUT:/toExamine PUT:/counterReview DELETE:/#
    outsourcedProductionWarehousingApply/detail/# outsourcedProductionWarehousingApplyProductId outsourcedProductionWarehousingOrder POST:/add GET:/detail/# PUT:/update PUT:/toExamine PUT:/counterReview DELETE:/delete/#
    outsourcedmaterialreturnapplay/info-noauth?id=# outsourcedMaterialReturnApplayProductListId outsourcedmaterialreturnorder POST:/create GET:/info?id=# PUT:/update?id=# PUT:/toExamine PUT:/counterReview DELETE:/delete?id=#
    saleOutboundapply/#/get saleOutboundApplyProductId saleOutboundorder POST:/create GET:/#/details POST:/#/update PUT:/apply-review PUT:/counter-review DELETE:/?id=#
    other-outbound-apply/#/get otherOutboundApplyProductId otherOutboundOrder POST:/create GET:/#/details POST:/#/update PUT:/apply-review PUT:/counter-review DELETE:?id=#
    productionMaterialOutboundApply/#/get productionMaterialOutboundOrderApplyProductId productionMaterialOutboundOrder POST:/create GET:/#/details POST:/#/update PUT:/toExamine PUT:/counter-review DELETE:/?id=#
    outSourceMaterialOutboundApply/#/get outSourceMaterialOutboundOrderApplyProductId outSourceMaterialOutboundOrder POST:/create GET:/#/details POST:/#/update PUT:/apply-review PUT:/counter-review DELETE:/?id=#
    warehouseAllocationApply/# allocationOutboundApplyProductId allocationOutboundOrder POST:/create GET:/#/details POST:/#/update PUT:/apply-review PUT:/counter-review DELETE:/?id=#`;
  // These pair with the rows of the table by position: the fifth, XSCKSQ, belongs to
  // saleOutboundorder. A row added or moved there needs the same change here.
  const applies = 'CGRKSQ QTRKSQ WWSCRKSQ WWTLRKSQ XSCKSQ QTCKSQ SCLLCKSQ WWLLCKSQ KJDBSQ'.split(' ');
  const rows = table
    .trim()
    .split('\n')
    .map(row => row.trim().split(' '));

  test.each(rows.map((row, index) => [row[2], sampleNumber(`${applies[index]}-1002`), row] as const))(
    '%s',
    async (base, sourceNo, row) => {
      const [applyPath, lineKey, , create, get, update, review, counterReview, remove] = row;
      // The direction comes from the base's name, in any case: saleOutboundorder goes out, while
      // outsourcedmaterialreturnorder has no "outbound" in it and counts as coming in. It decides
      // the quantity's key and the expected stock.
      const isIn = !/outbound/i.test(base!);
      const linesKey = base === 'purchaseWarehousingOrder' ? 'purchaseWarehousingOrderProducts' : 'products';
      const quantityKey = isIn ? 'warehousingQuantity' : 'outboundQuantity';
      let id = '';
      // The colon of a table route becomes a space and the base, and # the current id. With id 7,
      // `DELETE:?id=#` for otherOutboundOrder turns into `DELETE otherOutboundOrder?id=7`. The id
      // is read at the time of the call, so `create` has to run before the routes that need it.
      const order = (route = '', body?: unknown) =>
        ask(route.replace(':', ` ${base}`).replace('#', id), body);
      // Asks the server anew at each call, so that `waiting` sees what saving or deleting an order
      // did to the apply.
      async function applyLine() {
        const apply = await ask(`GET ${applyPath!.replace('#', sourceNo)}`);
        return (apply.products ?? apply.purchaseWarehousingApplyProducts)[0];
      }
      const waiting = () =>
        applyLine().then(line => line.waitOrderQuantity ?? line.waitOutboundOrderQuantity);

      const applied = await applyLine();
      // The line names its place in both forms, as a list and as a single id, so the same line can
      // serve both directions. The `lineKey` entry ties it to the line of the apply.
      const line = { ...applied, [lineKey!]: applied.id, ...from('A-01'), warehouseLocationId: 'place-A-01' };
      const body = (quantity: number, sent = line) => ({
        ...head,
        id,
        sourceNo,
        [linesKey]: [{ ...sent, [quantityKey]: quantity }],
      });
      // The apply line waits for 20, so 21 is one too many. The order of 15 then leaves 5. The
      // next create asks for just 1, which would fit, so its refusal is about the order existing
      // already and not about the quantity.
      await expect(order(create, body(21))).rejects.toThrow('超出待下单数量');
      ({ id } = await order(create, body(15)));
      await expect(order(create, body(1))).rejects.toThrow('已存在');
      expect(await waiting()).toBe(5);

      // The order's own line is read first and sent back with 18. That exceeds the 5 still
      // waiting, and passes because the order's own 15 count as free again: 5 + 15 = 20.
      await order(update, body(18, (await order(get))[linesKey][0]));
      // Saving moves no goods. An outbound order merely locks its 18, leaving 482 of 500
      // available, and an inbound one changes neither number.
      expect(await stockOf('P001')).toEqual({ 'A-01': [500, isIn ? 500 : 482] });
      // The count must be checked, because a refused review also comes as a success reply, which
      // `ask` does not throw on.
      expect(await order(review, [id])).toMatchObject({ errorCount: 0 });
      // The review books the goods: 500 + 18 = 518 coming in, 500 - 18 = 482 going out. Both
      // numbers agree again, since the lock has become a real withdrawal.
      expect(await stockOf('P001')).toEqual({ 'A-01': isIn ? [518, 518] : [482, 482] });
      await expect(order(remove)).rejects.toThrow('已审核');

      // A reviewed order can't be deleted, so the review is taken back first. After the deletion
      // the stock is at 500 and the apply waits for its full 20 again.
      expect(await order(counterReview, [id])).toMatchObject({ errorCount: 0 });
      await order(remove);
      expect(await stockOf('P001')).toEqual({ 'A-01': [500, 500] });
      expect(await waiting()).toBe(20);
    },
  );
});

/** Saves a sales order for parts of one line of an apply. */
async function sell(sourceNo: string, orderNo: string, index: number, ...parts: Keys[]) {
  const line = (await ask(`GET saleOutboundapply/${sourceNo}/get`)).products[index];
  // Each part becomes a line of its own that points to the same apply line. The part is spread
  // last, so its place, quantity and serial numbers win over the copied ones.
  const products = parts.map(part => ({ ...line, saleOutboundApplyProductId: line.id, ...part }));
  return ask('POST saleOutboundorder/create', { ...head, orderNo, sourceNo, products });
}

// A-10 holds 5, and the first order locks 2, leaving 3. In the second order the first line takes 2
// of these, so its second line finds 1 where it needs 2. The final 3 shows that the refused
// order's first line left no lock behind.
test('the second order for the same stock is refused, and locks nothing', async () => {
  const two = { ...from('A-10'), outboundQuantity: 2 };
  await sell(sampleNumber('XSCKSQ-1005'), 'N1', 0, two);
  await expect(sell(sampleNumber('XSCKSQ-1006'), 'N2', 0, two, two)).rejects.toThrow(
    '产品分录2（弹性联轴器）可用库存不足，当前可用1个',
  );
  expect(await stockOf('P011')).toEqual({ 'A-10': [5, 3] });
});

test('a serial number is locked by its order, and offered again only to that order', async () => {
  const piece = { ...from('A-05'), outboundQuantity: 1, sequenceNo: ['SN1001'] };
  const { id } = await sell(sampleNumber('XSCKSQ-1001'), 'N1', 3, piece);
  await expect(sell(sampleNumber('XSCKSQ-1001'), 'N2', 3, piece)).rejects.toThrow('可用库存不足');
  // Without an argument the order's id drops out of the JSON, and the list starts after the locked
  // SN1001. With the id, that order's own number is offered again.
  const first = (saleOutboundOrderId?: string) =>
    ask('POST warehousesstocks/outbound-edit-serialnumberlist', {
      skuId: 'sku-P004',
      saleOutboundOrderId,
    }).then(({ items }) => items[0].sequenceNo);
  expect([await first(), await first(id)]).toEqual(['SN1002', 'SN1001']);
});

test('the proposal takes what expires first, and no lot twice', async () => {
  const item = { skuId: 'sku-P003', conversionRate: 1, basicUnitQuantity: 8 };
  // Both items want 8 of the same SKU, so the second must reckon with what the first took. Item 1
  // empties 8 from QX01, and item 2 gets the 4 left there plus 4 from QX02.
  const items = [1, 2].map(number => ({ ...item, number }));
  const groups = await ask('POST warehousesstocksquery/sku-atuo-outbound', {
    warehouseId: 'warehouse-1',
    items,
  });
  expect(
    groups.flatMap((group: Keys) =>
      group.items.map((one: Keys) => [one.number, one.batchNo, one.outboundQuantity]),
    ),
  ).toEqual([
    [1, 'QX01', 8],
    [2, 'QX01', 4],
    [2, 'QX02', 4],
  ]);
});

test('a refused review is a success reply that says why, and changes nothing', async () => {
  const before = await stockOf('B001');
  expect(await ask('PUT purchaseWarehousingOrder/toExamine', [sampleNumber('CGRK-1003')])).toMatchObject({
    errorCount: 1,
    errorMessages: ['单据日期所在期间已结账，不能审核'],
  });
  // Goods of the opening stock have gone out since.
  expect(
    (await ask('PUT otherWarehousingOrder/counterReview', [sampleNumber('QTRK-1080')])).errorMessages[0],
  ).toContain('已被出库或占用');
  // This route answers in another shape, a `code` that is 1 on refusal instead of an `errorCount`.
  // The message names the later order that stands in the way.
  expect(await ask('PUT warehouseAllocationApply//counterReview', [sampleNumber('KJDBSQ-1021')])).toEqual({
    code: 1,
    errorMessages: [`已有下游单据${sampleNumber('DBCK-1001')}，不能反审`],
  });
  expect(await stockOf('B001')).toEqual(before);
});

test('an allocation arrives in the other warehouse, and can then be closed', async () => {
  const confirm = async (way: string) =>
    (await ask(`PUT warehouseAllocationApply//${way}`, [sampleNumber('KJDBSQ-1022')])).code;
  const sent = await ask(`GET allocationOutboundOrder/${sampleNumber('DBCK-1002')}/product-detail`);
  const products = sent.map((line: Keys) => ({
    ...line,
    allocationOutboundOrderProductId: line.id,
    warehousingQuantity: line.outboundQuantity,
    warehouseLocationId: 'place-B-02',
  }));
  const { id } = await ask('POST allocationWarehousingOrder', {
    ...head,
    outboundOrderNo: sampleNumber('DBCK-1002'),
    products,
  });
  // The elements are evaluated in order, so the outbound side is confirmed first. The warehousing
  // side is refused with 1 until the arrival order is reviewed, and the same call gives 0
  // afterwards.
  expect([await confirm('outbound'), await confirm('warehousing')]).toEqual([0, 1]);
  await ask('PUT allocationWarehousingOrder/toExamine', [id]);
  const { items } = await ask('POST warehousesstocks/stock-list', { warehouseLocationIds: ['place-B-02'] });
  // `toMatchObject` also compares an array's length and order, so the place must hold exactly
  // these two rows.
  expect(items).toMatchObject([
    { batchNo: 'TP01', realTimeStockCount: 10 },
    { skuCode: 'B001', realTimeStockCount: 40 },
  ]);
  expect(await confirm('warehousing')).toBe(0);
});

test('a move carries batch, dates and serial numbers along, and shows twice in the log', async () => {
  const [lot] = (await ask('POST warehousesstocks/stock-list', { skuIds: ['sku-P008'] })).items;
  const line = {
    ...lot,
    outWarehouseLocationId: 'place-A-09',
    inWarehouseLocationId: 'place-A-12',
    moveQuantity: 1,
    batchNos: [`${lot.id}&DC01`],
    sequenceNos: [{ sequenceNo: 'SN1103' }],
  };
  const { id } = await ask('POST warehouseMoveOrder', { ...head, products: [line] });
  await ask('PUT warehouseMoveOrder/toExamine', [id]);
  const { items } = await ask('POST warehousesstocks/public-serialnumber-list', {
    warehouseLocationId: ['place-A-12'],
  });
  expect(items).toMatchObject([
    { sequenceNo: 'SN1103', batchNo: 'DC01', expirationDate: lot.expirationDate },
  ]);
  // One move of 1 piece makes two entries, one out and one in, hence a count of 2 with a total of
  // 1 on each side.
  const log = await ask('POST warehousestocklog/outinbound-list', {
    conditions: [{ field: 'ProductName', keywords: ['没有', '电池'] }],
    outboundInboundTypes: [5],
    startDate: null,
  });
  expect(log).toMatchObject({ totalCount: 2, amountTo: { inboundQuantity: 1, outboundQuantity: 1 } });
});

// The keyword finds the product by its name in the first case and by its code in the second, where
// lower-case p004 matches P004.
test.each([
  ['POST purchaseWarehousingApply//products', { no: sampleNumber('CGRKSQ-1001'), keyWord: '电机' }],
  [`GET otherWarehousingApply//products?keyWord=p004&idOrNo=${sampleNumber('QTRKSQ-1001')}`, undefined],
])('%s keeps its doubled slash', async (route, body) => {
  expect(await ask(route, body)).toMatchObject([{ skuCode: 'P004' }]);
});
