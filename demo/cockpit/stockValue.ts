/*
 * Values warehouse goods at cost, both the stock by age and what reviewed documents moved in or
 * out. Lots and document lines alike go through rowsOf, which merges them by SKU, and costOfRows
 * adds up the result. The funds figures call the same functions, so both screens rest on one
 * calculation. Of the two routes, one answers totals and the other the rows behind them.
 */
import { type Api, paged, Refusal, type Session } from '../Api';
import { sumOf, toCents } from '../crm/store/common';
import { daysAgo } from '../moments';
import type { Sku } from '../warehouse/products';
import { sum } from '../warehouse/Stock';
import { storeOf } from '../warehouse/seed';

/**
 * The time type sent with each age group, which the details route expects back.
 */
const DAYS = 1;

/** In days since the goods came in. The last group has no end. */
const ageGroups: [start: number, end?: number][] = [[0, 30], [31, 60], [61, 90], [91, 180], [181]];

/** One row for each SKU. Counts are in the basic unit. */
function rowsOf(goods: readonly { sku: Sku; count: number }[]) {
  // The set keeps SKUs in the order they first appear. They are told apart as objects, not by id,
  // so all goods of one SKU must share the same object.
  return [...new Set(goods.map(one => one.sku))].map(sku => {
    // Lots of 3 and 5 pieces at a cost of 2.5 become one row with quantity 8 and cost 20. The cost
    // is rounded once for the row, not for each lot.
    const quantity = sum(goods, one => (one.sku === sku ? one.count : 0));
    return {
      productId: sku.productId,
      productCode: sku.productCode,
      productName: sku.name,
      specification: sku.specification,
      skuId: sku.id,
      skuCode: sku.code,
      skuName: sku.size && `尺码:${sku.size}`,
      basicUnitName: sku.basicUnit.name,
      quantity,
      cost: toCents(quantity * sku.cost),
    };
  });
}

export const costOfRows = (rows: readonly { cost: number }[]) => sumOf(rows, row => row.cost);

const dayAgo = (days: number) => daysAgo(days).slice(0, 10);

/**
 * Both ends belong to the range, and a higher age means an earlier day. For 31 to 60 the received
 * day lies between 60 and 31 days ago; without an end, all older lots match too.
 */
const stockOfAge = (session: Session, start: number, end?: number) =>
  rowsOf(
    storeOf(session).stock.lots(
      ({ receivedDay }) => receivedDay <= dayAgo(start) && (end === undefined || receivedDay >= dayAgo(end)),
    ),
  );

/**
 * The groups follow each other without gap or overlap, so a lot counts once. Moving one bound
 * without its neighbour would drop lots from the total or count them twice.
 */
export const stockValueOf = (session: Session) =>
  sumOf(ageGroups, ([start, end]) => costOfRows(stockOfAge(session, start, end)));

/** What came in or went out by the orders that were reviewed on a day, or in a month. */
export const goodsMoved = (session: Session, effect: 'in' | 'out', dayOrMonth = dayAgo(0)) =>
  rowsOf(
    storeOf(session)
      .documents.filter(
        one => one.isReviewed && one.kind.effect === effect && one.reviewTime?.startsWith(dayOrMonth),
      )
      .flatMap(one => one.lines),
  );

/**
 * withText('cost', 1234.5) gives cost 1234.5 and costText "1,234.50".
 */
const withText = (key: string, value: number) => ({
  [key]: value,
  [`${key}Text`]: value.toLocaleString('en-US', { minimumFractionDigits: 2 }),
});

export function stockValueRoutes(api: Api) {
  api.get(
    '/api/mcs/warehouse-statistics/data',
    ({ session }) => ({
      ...withText('inventoryTotalValue', stockValueOf(session)),
      ...withText('todayInboundTotalValue', costOfRows(goodsMoved(session, 'in'))),
      ...withText('todayOutboundTotalValue', costOfRows(goodsMoved(session, 'out'))),
      warehouseAges: ageGroups.map(([start, end]) => {
        const rows = stockOfAge(session, start, end);
        // The open group starts at 181 and is titled "180天以上", meaning more than 180 days, hence
        // the start less one.
        return {
          title: end ? `${start}-${end}天` : `${start - 1}天以上`,
          start,
          end: end ?? null,
          timeType: DAYS,
          quantity: sum(rows, row => row.quantity),
          quantityText: null,
          ...withText('cost', costOfRows(rows)),
        };
      }),
    }),
    'tenant',
  );

  api.post(
    '/api/mcs/warehouse-statistics/data-details',
    ({ session, body }) => {
      // Type 0 lists what came in today and 2 the stock by age; other types list what went out
      // today.
      if (body.type !== 2) return paged(goodsMoved(session, body.type === 0 ? 'in' : 'out'), body);
      // A range from 31 to 60 passes, while 60 to 31 or another time type is refused.
      if (body.timeType !== DAYS || body.start > body.end) throw new Refusal(400, '库龄区间不正确');
      return paged(stockOfAge(session, body.start, body.end), body);
    },
    'tenant',
  );
}
