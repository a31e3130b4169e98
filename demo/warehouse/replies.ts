/*
 * Turns stored documents and their lines into the keys that lists and detail pages read. A head
 * combines what was saved with totals and states computed from the lines, and a detail adds one
 * reply for each line. For a line, the figures of its apply and the stock are worked out first,
 * then the function for the kind's family puts them under that family's key names. Keys are merged
 * in a fixed order in which later ones win, so moving a spread can change a value. Nothing is
 * written back to the store.
 */
import { textOf } from '../common/enums';
import { dayOf } from './drafts';
import { type DocumentKind, kinds } from './kinds';
import { tags } from './partners';
import { placeKeys, usualPlaceIn, warehouseKeys } from './places';
import { productKeys, shelfLifeKeys } from './products';
import { available, exact, sum } from './Stock';
import { type Document, done, type Keys, type Line, ordered, type Store, waiting } from './Store';

// Totals, states and what is still open are worked out for each reply, so that they never disagree.

export const midnightOf = (day: string | undefined) => (day ? `${day}T00:00:00` : null);

/**
 * Gives a state twice, as its number under `key` and as its label under the same key with `Text`
 * added.
 */
const status = (key: string, list: string, value: number) => ({
  [key]: value,
  [`${key}Text`]: textOf(`WMS.Enums.${list}Enum`, value),
});

/** 0: nothing of it, 1: a part, 2: all. */
const progress = (part: number, whole: number) => (part <= 0 ? 0 : part < whole ? 1 : 2);

/**
 * Converts each line before adding, because lines may count in different units: 3 boxes of 100 and
 * 10 single pieces make 310.
 */
const inBasicUnits = (lines: Line[], quantityOf: (line: Line) => number) =>
  sum(lines, line => quantityOf(line) * line.unit.rate);

/** The head of a document. `isRow` is false in its detail. */
export function headOf(document: Document, isRow = true): Keys {
  const { kind, lines, warehouse, target, source } = document;
  const { keys } = kind;
  // Filtering the full list puts the tags in its order, not in that of `tagIds`, and drops ids
  // that match no tag.
  const chosenTags = tags.filter(tag => document.tagIds.includes(tag.id));
  const told = { ...document.about, ...document.kept };
  // `??` and the `!= null` test further down matter, since 0 is a valid type that a truthy test
  // would lose.
  const unitType = told.checkUnitType ?? told.calculateUnitType;
  // The key that is written depends on the kind alone. An order may have taken over
  // `checkUnitType` from its apply and still has to show it under its own name.
  const unitTypeKey = kind === kinds.otherOutboundOrder ? 'calculateUnitType' : 'checkUnitType';
  const total = sum(lines, line => line.count);
  const [totalKey, orderedKey, doneKey] = keys.totals;
  // Saved keys go in first, so that the computed ones replace them where names clash. With a
  // source, `sourceNo` is the number of the document two steps back if there is one, otherwise
  // that of the direct source. A kind without its own `noKey` gets the direct number there, as the
  // second key then overwrites the first.
  const head: Keys = {
    ...told,
    id: document.id,
    [keys.no]: document.no,
    [keys.date]: midnightOf(document.day),
    ...warehouseKeys(warehouse),
    isWarehouseArea: true,
    isNegativeInventory: !!warehouse.allowsNegativeStock,
    ...(target && { ...warehouseKeys(warehouse, 'outWarehouse'), ...warehouseKeys(target, 'inWarehouse') }),
    ...(source && { sourceNo: (source.source ?? source).no, [kind.source?.noKey ?? 'sourceNo']: source.no }),
    ...(unitType != null && status(unitTypeKey, 'CheckUnitType', unitType)),
    ...status('toExamineStatus', 'ToExamineStatus', document.isReviewed ? 2 : 0),
    tags: chosenTags,
    tagsText: chosenTags.map(tag => tag.tagName).join(','),
    creationTime: document.creationTime,
  };

  // The detail of a document that takes goods out has no totals.
  if (isRow || kind.family !== 'outbound') {
    head[totalKey] = total;
    // A kind may name fewer than three totals, and those without a key are left out.
    if (orderedKey) head[orderedKey] = inBasicUnits(lines, ordered);
    if (doneKey) head[doneKey] = inBasicUnits(lines, done);
  }
  // Both sides are in basic units, as `count` already is. With 200 done out of 400 this gives 1,
  // and a document whose total is 0 stays at 0.
  const served = progress(inBasicUnits(lines, done), total);
  if (kind === kinds.purchaseOrder)
    head.totalDeviationQuantity = sum(lines, line => line.kept.deviationQuantity ?? 0);
  if (kind === kinds.allocationApply) return { ...head, ...allocationProgress(document, served, total) };
  if (kind === kinds.allocationOutbound)
    return {
      ...head,
      allocationOutboundApplyId: source?.id,
      ...status('inWarehouseStatus', 'InWarehouseStatus', lines.some(line => ordered(line) > 0) ? 1 : 0),
    };
  // Kinds that move stock themselves stop here. The rest are served by other documents and so also
  // tell how far that has come.
  if (kind.effect) return head;
  return {
    ...head,
    ...status('completeStatus', 'CompleteStatus', served),
    ...status('finishStatus', 'FinishStatus', served === 2 ? 1 : 0),
  };
}

/**
 * Follows the goods two steps on. The followers of the apply's lines are the lines that send, and
 * what is ordered and done on those is what arrives, so sending and receiving have separate
 * states. If all 40 are sent and 20 received, outbound is 2 and warehousing 1.
 */
function allocationProgress({ lines, endStatus, kept }: Document, sent: number, total: number) {
  const sentLines = lines.flatMap(line => line.followers);
  const received = inBasicUnits(sentLines, done);
  return {
    applyAllocationInDate: midnightOf(dayOf(kept.applyAllocationInDate)),
    alreadyWarehousingOrderQuantity: inBasicUnits(sentLines, ordered),
    alreadyWarehousingOrderToExamineQuantity: received,
    ...status('outboundStatus', 'CompleteStatus', sent),
    ...status('warehousingStatus', 'CompleteStatus', progress(received, total)),
    ...status('endStatus', 'EndStatus', endStatus),
  };
}

/** How far the apply's line is served, as this line sees it. An order may have again what it holds itself. */
function figuresOf(store: Store, line: Line) {
  const { document, sku } = line;
  // An order's line reports on the line it was made from, and an apply's line on itself.
  const applied = line.source ?? line;
  // A line with chosen places looks at the lots the store finds for it. Without any it looks at
  // the whole warehouse of the document.
  const lots =
    line.from.length > 0
      ? store.lotsFor(line)
      : store.stock.lots(lot => lot.sku === sku && lot.place.warehouse === document.warehouse);
  // Quantities are in the line's unit except for the stock. `notDone` stops at 0 because more may
  // be issued than was applied for: 40 applied and 50 done would otherwise give -10.
  return {
    applied: applied.quantity,
    ordered: ordered(applied),
    waiting: waiting(applied, document),
    done: done(applied),
    notDone: Math.max(0, exact(applied.quantity - done(applied))),
    /** In the basic unit. */
    inStock: sum(lots, lot => available(lot, document.id)),
  };
}

/**
 * Names the first lot taken and the batch, joined by `&`. The list is empty without a batch or as
 * long as nothing has been taken.
 */
const batchEntries = ({ taken, batchNo }: Line) =>
  batchNo && taken[0] ? [`${taken[0].lot.id}&${batchNo}`] : [];
const serialRecords = ({ serials }: Line) => serials.map(sequenceNo => ({ sequenceNo }));

/**
 * As a full `Record`, this fails to compile when a family is added without its function.
 */
const familyKeys: Record<
  DocumentKind['family'],
  (line: Line, figures: ReturnType<typeof figuresOf>) => Keys
> = {
  inbound(line, figures) {
    const { sku, unit, document } = line;
    const keys = {
      ...placeKeys(usualPlaceIn(document.warehouse), 'lastWarehouse'),
      ...placeKeys(line.to, 'warehouse', 'Areas'),
      batchNo: line.batchNo ?? null,
      sequenceNos: serialRecords(line),
      waitOrderQuantity: figures.waiting,
      residuePlaceOrderQuantity: figures.waiting,
    };
    // The initial rate is that of the unit, the other what this line really came to. For P006, 8
    // bars are 100 kg at 12.5, but if 104 kg were entered, the rate shown is 13.
    if (document.kind === kinds.purchaseApply || document.kind === kinds.purchaseOrder)
      return {
        ...keys,
        initialConversionRate: unit.rate,
        conversionRate: exact(line.count / line.quantity),
        isFloatingConversion: !!sku.isFloating,
        basicUnitDecimalPlaces: sku.basicUnit.decimals,
        auxiliaryUnitDecimalPlaces: unit.decimals,
        deviationQuantity: 0,
        auxiliaryUnitMonetaryCost: exact(sku.cost * unit.rate),
        basicUnitWaitOrderQuantity: exact(figures.waiting * unit.rate),
        productApplyTotalWarehousingQuantity: figures.applied,
        orderedQuantity: figures.ordered,
        applyWaitWarehousingQuantity: figures.notDone,
        applyAlreadyWarehousingQuantity: figures.done,
        isExemptInspection: true,
      };
    // The spread at the end replaces `waitOrderQuantity` from `keys`, so it has to stay last. It
    // reads the source without a check, so lines of that kind need one.
    return {
      ...keys,
      applyQuantity: figures.applied,
      alreadlyOrderQuantity: figures.ordered,
      alreadlyToExamineOrderQuantity: figures.done,
      waitToExamineOrderQuantity: figures.notDone,
      alreadlyWarehousingQuantity: figures.done,
      waitWarehousingQuantity: figures.notDone,
      // This kind alone leaves out what the order holds itself, and has its period as a number.
      ...(document.kind === kinds.outsourcedProductionOrder && {
        waitOrderQuantity: waiting(line.source!),
        qualityGuaranteePeriod: sku.shelfLife?.period ?? null,
      }),
    };
  },

  outbound(line, figures) {
    const { from } = line;
    const { target } = line.document;
    // Places are a list here, and the single area and name come from the first. Stock is divided
    // by the rate to match the line's unit: 7000 pieces are 70 boxes of P005. `lastWarehouse` keys
    // appear just for a transfer and describe where the goods go.
    return {
      warehouseAreaId: placeKeys(from[0]).warehouseAreaId,
      // Detail pages show this key as 指定库位.
      warehouseAreaName: from[0]?.name ?? null,
      warehouseLocations: from.map(({ id, name }) => ({ id, warehouseLocationName: name })),
      batchNo: batchEntries(line),
      sequenceNo: line.serials,
      orderedQuantity: figures.ordered,
      waitOrderQuantity: figures.waiting,
      waitOutQuantity: figures.notDone,
      alreadyOutQuantity: figures.done,
      availableStockCount: exact(figures.inStock / line.unit.rate),
      stockCostText: (line.count * line.sku.cost).toFixed(2),
      ...(target && placeKeys(usualPlaceIn(target), 'lastWarehouse')),
    };
  },

  allocationApply: (line, figures) => ({
    warehouseAllocationApplyId: line.document.id,
    // This kind has the cost of one basic unit.
    monetaryCost: line.sku.cost,
    waitOutboundOrderQuantity: figures.waiting,
    alreadyOutboundOrderQuantity: figures.ordered,
    waitOutboundOrderToExamineQuantity: figures.notDone,
    alreadyOutboundOrderToExamineQuantity: figures.done,
  }),

  // Serials are plain texts here, whereas the inbound and move families wrap each in an object.
  allocationInbound: line => ({
    ...placeKeys(line.to, 'warehouse', 'Areas'),
    batchNo: line.batchNo ?? null,
    sequenceNos: line.serials,
  }),

  move: line => ({
    ...placeKeys(line.from[0], 'outWarehouse', 'Areas'),
    ...placeKeys(line.to, 'inWarehouse', 'Areas'),
    batchNos: batchEntries(line),
    sequenceNos: serialRecords(line),
  }),
};

export function lineReply(store: Store, line: Line): Keys {
  const { document, sku } = line;
  const { kind, about } = document;
  const figures = figuresOf(store, line);
  // `number` is the position in the document, counted from 1. The quantity appears under the
  // kind's own name and under a common one, and `canUseStockQuantity` is in basic units.
  const own = {
    id: line.id,
    number: document.lines.indexOf(line) + 1,
    [kind.keys.quantity]: line.quantity,
    auxiliaryUnitQuantity: line.quantity,
    basicUnitQuantity: line.count,
    monetaryCost: exact(line.count * sku.cost),
    canUseStockQuantity: figures.inStock,
    isGift: false,
    produceDate: midnightOf(line.produceDay),
    expirationDate: midnightOf(line.expiryDay),
    ...(kind.effect && shelfLifeKeys(sku)),
    ...(kind.source && { [kind.source.lineKey]: line.source?.id }),
  };
  // Spreading so many keys into a plain object takes several times as long, which shows with 200 lines.
  const reply: Keys = Object.create(null);
  // Later sources win. `monetaryCost` of the allocation apply thus replaces the one in `own`, and
  // what was saved with the line replaces defaults such as `isExemptInspection: true`. The result
  // has no prototype, so methods like `hasOwnProperty` cannot be called on it.
  return Object.assign(
    reply,
    line.sent,
    about,
    productKeys(sku, line.unit),
    own,
    familyKeys[kind.family](line, figures),
    line.kept,
  );
}

export function detailOf(store: Store, document: Document): Keys {
  // Most of the reply has fixed names, but a kind may rename its lists of lines and files. These
  // are the names used otherwise.
  const { lines = 'products', files = 'attachments' } = document.kind.keys;
  return {
    ...headOf(document, false),
    [lines]: document.lines.map(line => lineReply(store, line)),
    [files]: document.files,
  };
}
