/*
 * Builds the movement log on request from the documents in the session's store. Each reviewed
 * document gives one row for each share of a lot that its lines brought in or took out, made by
 * `movementOf`. `isAsked` then filters the rows, and the reply holds one page of them with totals
 * over all that passed.
 */
import { type Api, paged } from '../Api';
import { membersOf, textOf } from '../common/enums';
import { listed } from './drafts';
import { placeKeys, warehouseKeys } from './places';
import { contains, productKeys } from './products';
import { exact, type Share, sum } from './Stock';
import type { Document, Keys } from './Store';
import { storeOf } from './seed';
import { isAmong } from './stockRoutes';

/**
 * Matched by description with the `movement` of a kind to find the type's value.
 */
const types = membersOf('WMS.WarehousesStocks.OutboundInboundTypeEnum');

/** The accounting unit of a document: type 0 is a supplier, 1 a customer, 2 a department. */
function unitOf({ kind, about, kept }: Document): [type: number, name: string] {
  // What the document itself keeps wins over what it has from its source.
  const told = { ...about, ...kept };
  if (told.checkUnitName) return [told.checkUnitType ?? told.calculateUnitType, told.checkUnitName];
  if (told.supplierName) return [0, told.supplierName];
  if (told.customerName) return [1, told.customerName];
  // For a purchase order without other names this reads `handlerDepName`.
  return [2, told.productionDepartmentName ?? told[`${kind.keys.department}Name`]];
}

/**
 * `way` is the front of the keys: an inbound row has `inboundQuantity` and no `outboundQuantity`.
 */
function movementOf(document: Document, { lot, count }: Share, way: 'inbound' | 'outbound'): Keys {
  const { kind, about } = document;
  const [checkUnitType, checkUnitName] = unitOf(document);
  // Uses the product's own cost, not one sent with the line: 5 at 2.4 give 12, shown as "12.00".
  const cost = exact(count * lot.sku.cost);
  return {
    ...productKeys(lot.sku),
    ...warehouseKeys(lot.place.warehouse),
    ...placeKeys(lot.place),
    batchNo: lot.batchNo ?? null,
    [`${way}Quantity`]: count,
    [`${way}Cost`]: cost,
    [`${way}CostText`]: cost.toFixed(2),
    orderDateText: document.day,
    outboundInboundType: types.find(type => type.description === kind.movement)?.value,
    outboundInboundTypeText: kind.movement,
    businessNo: document.no,
    sourceOrderNo: document.source?.no ?? null,
    stockSaleOrderNo: about.stockSaleOrderNo ?? about.crmSaleOrderNo ?? about.orderNo ?? null,
    projectNo: about.projectNo ?? null,
    checkUnitType,
    checkUnitTypeText: textOf('WMS.Enums.CheckUnitTypeEnum', checkUnitType),
    checkUnitName,
    handledByName: document.kept[`${kind.keys.person}Name`],
    creationTime: document.reviewTime,
  };
}

const PRODUCT_FIELDS = ['productName', 'productCode', 'specification', 'barcode', 'mnemonicCode'];

/** Each condition must hold, by any of its keywords. */
const meets = (row: Keys, { field, keywords }: Keys) => {
  // "All" searches all five fields; otherwise capitals don't matter, so "ProductCode" finds
  // `productCode`.
  const keys = PRODUCT_FIELDS.filter(key => field === 'All' || key.toLowerCase() === field.toLowerCase());
  return keywords.some((word: string) => contains(word, ...keys.map(key => row[key])));
};

/**
 * Both ends count as inside. A missing end is replaced by the value itself and so always passes.
 * Texts compare correctly because the year comes first.
 */
const isWithin = (value: string, first?: string, last?: string) =>
  value >= (first ?? value) && value <= (last ?? value);

/**
 * The request names its lists in the plural: `warehouseIds` filters by `warehouseId`.
 */
const isAsked = (row: Keys, asked: Keys) =>
  listed(asked.conditions).every(condition => meets(row, condition)) &&
  isWithin(row.orderDateText, asked.startDate, asked.endDate) &&
  isWithin(row.creationTime, asked.startCreationTime, asked.endCreationTime) &&
  ['warehouseId', 'warehouseLocationId', 'outboundInboundType', 'checkUnitType'].every(key =>
    isAmong(row[key], asked[`${key}s`]),
  ) &&
  ['batchNo', 'sourceOrderNo', 'stockSaleOrderNo', 'businessNo', 'checkUnitName'].every(key =>
    contains(asked[key], row[key]),
  );

/** The movement log. It is read from the reviewed orders, so a counter-review takes its entries away. */
export function movements(api: Api) {
  api.post(
    '/api/wms/warehousestocklog/outinbound-list',
    ({ session, body }) => {
      // `filter` makes a new array, so sorting, newest review first, leaves the store's own order
      // alone. A line that both brings and takes, as in a move, gives two rows.
      const rows = storeOf(session)
        .documents.filter(document => document.isReviewed)
        .sort((a, b) => b.reviewTime!.localeCompare(a.reviewTime!))
        .flatMap(document =>
          document.lines.flatMap(line => [
            ...line.brought.map(share => movementOf(document, share, 'inbound')),
            ...line.taken.map(share => movementOf(document, share, 'outbound')),
          ]),
        )
        .filter(row => isAsked(row, body));
      // Rows of the other direction lack these keys and count as 0.
      const totalsOf = (way: string) => {
        const cost = sum(rows, row => row[`${way}Cost`] ?? 0);
        return {
          [`${way}Quantity`]: sum(rows, row => row[`${way}Quantity`] ?? 0),
          [`${way}Cost`]: cost,
          [`${way}CostText`]: cost.toFixed(2),
        };
      };
      // The totals cover the filtered rows of all pages, so they stay the same while paging.
      return { ...paged(rows, body), amountTo: { ...totalsOf('inbound'), ...totalsOf('outbound') } };
    },
    'tenant',
  );
}
