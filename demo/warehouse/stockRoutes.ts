/*
 * Answers queries about stock by filtering the lots of the organisation's store and shaping what
 * is left. Most routes group lots that look the same from a chosen set of views, cut out a page
 * and sum each group into a row. Serial numbers get a row for each piece, and the proposal spreads
 * the lines of an order over lots. None of the handlers changes the stock, so a proposal reserves
 * nothing.
 */
import { type Api, paged } from '../Api';
import { batchNumbersIn, listed } from './drafts';
import { placeKeys, warehouseKeys } from './places';
import { contains, isFoundBy, productKeys, shelfLifeKeys } from './products';
import { midnightOf } from './replies';
import { available, exact, freeSerials, type Lot, sum } from './Stock';
import type { Keys, Store } from './Store';
import { storeOf } from './seed';

/** True also when nothing is asked for. */
export const isAmong = (value: unknown, asked: unknown) =>
  listed(asked).length === 0 || listed(asked).includes(value);

/** The lots that a picker or a query asks for. `saleOutboundOrderId` names the order being edited, of any kind. */
const lotsAsked = ({ stock }: Store, asked: Keys) =>
  stock.lots(
    lot =>
      isAmong(lot.place.warehouse.id, asked.warehouseId) &&
      isAmong(lot.sku.productId, asked.productId ?? asked.productIds) &&
      isAmong(lot.sku.id, asked.skuId ?? asked.skuIds) &&
      isAmong(lot.place.id, asked.warehouseLocationId ?? asked.warehouseLocationIds) &&
      isAmong(lot.batchNo, batchNumbersIn(asked.batchNo)) &&
      contains(asked.batchNoStr, lot.batchNo) &&
      contains(asked.warehouseLocationCodeOrName, lot.place.code, lot.place.name) &&
      isFoundBy(lot.sku, asked.productSkuSpecification) &&
      (!asked.boolAvailableStockCount || available(lot, asked.saleOutboundOrderId) > 0),
  );

export function countsOf(lots: Lot[], orderId?: string) {
  // Leaves out the locks of the order being edited, so that its own goods do not appear as held by
  // someone else. Without an `orderId` all locks count.
  const locks = lots.flatMap(lot => lot.locks).filter(lock => lock.orderId !== orderId);
  return {
    realTimeStockCount: sum(lots, lot => lot.count),
    availableStockCount: sum(lots, lot => available(lot, orderId)),
    outboundLockCount: sum(locks, lock => (lock.isMove ? 0 : lock.count)),
    moveLockCount: sum(locks, lock => (lock.isMove ? lock.count : 0)),
    serialNumbers: sum(lots, lot => lot.serials.length),
  };
}

const costOf = (lots: Lot[]) => sum(lots, lot => lot.count * lot.sku.cost);

/** What lots can be told apart by, besides their SKU. */
const views = {
  place: ({ place }: Lot) => ({ ...placeKeys(place), warehouseLocationCode: place.code }),
  // Null instead of undefined, because JSON drops undefined keys and the reply would then lack
  // this one.
  batch: ({ batchNo }: Lot) => ({ batchNo: batchNo ?? null }),
  dates: ({ sku, produceDay, expiryDay }: Lot) => ({
    ...shelfLifeKeys(sku),
    produceDate: midnightOf(produceDay),
    produceDateText: produceDay ?? null,
    expirationDate: midnightOf(expiryDay),
    expirationDateText: expiryDay ?? null,
  }),
};
type View = keyof typeof views;
/**
 * The order counts: the stock report asks for views by their position here, starting from 1.
 */
const ALL_VIEWS: View[] = ['place', 'batch', 'dates'];

/**
 * Serves both as the key for grouping and as part of the row, so whatever a row shows from here is
 * the same for all its lots. SKU and warehouse are always included, so even without views these
 * are never mixed.
 */
const keysBy = (lot: Lot, by: View[]): Keys =>
  Object.assign(
    { skuId: lot.sku.id },
    warehouseKeys(lot.place.warehouse),
    ...by.map(view => views[view](lot)),
  );

/** One row for several lots that look the same. */
function rowOf(lots: Lot[], by: View[], orderId?: string): Keys {
  // The first lot speaks for the group, also for the id and the day of receipt, which may differ
  // among the others. The group must not be empty.
  const lot = lots[0]!;
  const counts = countsOf(lots, orderId);
  const product = productKeys(lot.sku);
  // Counts are in basic units, since `productKeys` is called without a unit. For 500 pieces the
  // volume is 500 × 0.002 = 1. Lots without a batch add nothing to `batchNoCount`.
  return {
    id: lot.id,
    ...product,
    ...keysBy(lot, by),
    ...counts,
    canUseStockQuantity: counts.availableStockCount,
    basicUnitQuantity: counts.realTimeStockCount,
    warehousingQuantity: counts.realTimeStockCount,
    batchNoCount: new Set(lots.flatMap(one => one.batchNo ?? [])).size,
    volumeText: exact(counts.realTimeStockCount * product.volume),
    weightText: exact(counts.realTimeStockCount * product.weight),
    monetaryCost: costOf(lots),
    monetaryCostFormat: costOf(lots).toFixed(2),
    unitMonetaryCostFormat: lot.sku.cost.toFixed(2),
    laborCostsFormat: '0.00',
    otherCostsFormat: '0.00',
    warehousingDate: midnightOf(lot.receivedDay),
    warehousingDateText: lot.receivedDay,
    purchaseWarehousingOrderNo: lot.receivedBy,
  };
}

function pageBy(store: Store, asked: Keys, by: View[]) {
  const lots = lotsAsked(store, asked);
  const groups = new Map<string, Lot[]>();
  for (const lot of lots) {
    // Texts can be compared as keys of a map where objects could not. `keysBy` adds its keys in
    // the same order each time, so equal lots give equal texts.
    const key = JSON.stringify(keysBy(lot, by));
    groups.set(key, [...(groups.get(key) ?? []), lot]);
  }
  // Paging comes after grouping, so `totalCount` counts rows and not lots. The map keeps the order
  // in which groups first appeared.
  const { items, totalCount } = paged([...groups.values()], asked);
  // Taken over all lots found, not just those on the page, as are the counts beside it.
  const cost = costOf(lots).toFixed(2);
  return {
    items: items.map(group => rowOf(group, by, asked.saleOutboundOrderId)),
    totalCount,
    amountTo: {
      ...countsOf(lots),
      monetaryCost: cost,
      laborCosts: '0.00',
      otherCosts: '0.00',
      allCosts: cost,
    },
  };
}

function serialPage(store: Store, asked: Keys) {
  // Splits each lot into copies that hold one free serial. The copy has a count of 1 and no locks,
  // because the locks of the whole lot would be set against a single piece.
  const pieces = lotsAsked(store, asked).flatMap(lot =>
    freeSerials(lot, asked.saleOutboundOrderId)
      .filter(serial => contains(asked.sequenceNo, serial))
      .toSorted()
      .map(serial => ({ ...lot, count: 1, serials: [serial], locks: [] })),
  );
  const { items, totalCount } = paged(pieces, asked);
  // The id is replaced after the spread, as pieces from one lot would otherwise share the id of
  // that lot.
  const rows = items.map(piece => ({
    ...rowOf([piece], ALL_VIEWS),
    id: `serial-${piece.serials[0]}`,
    sequenceNo: piece.serials[0],
    inStockStatus: 1,
    inStockStatusText: '在库',
    creationTime: midnightOf(piece.receivedDay),
  }));
  return { items: rows, totalCount };
}

/** Proposes stock for each line, what expires first before the rest. A line without stock gets nothing. */
function proposal(store: Store, { warehouseId, items }: Keys) {
  // Shared by all lines of the request, so that two lines for one SKU are not offered the same
  // goods. If a lot has 12 free and the first line takes 10, the next finds 2. Lots are the keys,
  // so this relies on getting the same objects each time.
  const proposed = new Map<Lot, number>();
  return items.map(
    ({ number, skuId, auxiliaryUnitId, basicUnitId, conversionRate, basicUnitQuantity }: Keys) => {
      // A missing or zero rate counts as 1, which also keeps the divisions below valid.
      const rate = conversionRate || 1;
      let missing = basicUnitQuantity;
      // Takes lots in the order they come until nothing is missing. For 20 wanted with 12 free in
      // the first lot, that one gives 12 and the next 8. If stock runs short, the parts add up to
      // less than was asked.
      const parts = lotsAsked(store, { warehouseId, skuId }).flatMap(lot => {
        const before = proposed.get(lot) ?? 0;
        const count = Math.min(missing, exact(available(lot) - before));
        if (count <= 0) return [];
        missing = exact(missing - count);
        proposed.set(lot, before + count);
        return {
          ...keysBy(lot, ALL_VIEWS),
          number,
          stockId: lot.id,
          auxiliaryUnitId,
          basicUnitId,
          conversionRate,
          outboundQuantity: exact(count / rate),
          basicUnitQuantity: count,
          availableStockCount: exact(available(lot) / rate),
        };
      });
      return { skuId, items: parts };
    },
  );
}

/** Pickers of stock, stock queries and the proposal of stock for an order. */
export function stockRoutes(api: Api) {
  // Looks up the store on each request from the session, so handlers see just the stock of the
  // asking organisation.
  const on = (path: string, answer: (store: Store, body: any) => unknown) =>
    api.post(`/api/wms/${path}`, ({ session, body }) => answer(storeOf(session), body), 'tenant');

  for (const [path, by] of Object.entries<View[]>({
    'public-stock-sum': [],
    'public-stock-list': ['place', 'batch'],
    'outbound-edit-batchnolist': ['place', 'batch'],
    'outbound-edit-datetimelist': ALL_VIEWS,
    'stock-list': ALL_VIEWS,
  }))
    on(`warehousesstocks/${path}`, (store, body) => pageBy(store, body, by));

  // Asking for 1 and 3 groups by place and dates. With nothing chosen, there is one row for each
  // SKU in a warehouse.
  on('warehousesstocks/stock-report-list', (store, body) =>
    pageBy(
      store,
      body,
      ALL_VIEWS.filter((_, index) => listed(body.stockGroupShow).includes(index + 1)),
    ),
  );
  on('warehousesstocks/warehouselocation-list', (store, body) => {
    const { items, totalCount } = pageBy(store, body, ['place']);
    // These rows have no id of their own, and `batchNo` is a count.
    return { items: items.map(({ id: _, ...row }) => ({ ...row, batchNo: row.batchNoCount })), totalCount };
  });
  on('warehousesstocks/public-serialnumber-list', serialPage);
  on('warehousesstocks/outbound-edit-serialnumberlist', serialPage);
  // Returns those of the given serials that the stock knows. `has` is passed without its object,
  // so it must not depend on `this`.
  on('warehousesstocks/sequenceNo-isany', (store, serials: string[]) => serials.filter(store.stock.has));
  on('warehousesstocksquery/sku-atuo-outbound', proposal);
}
