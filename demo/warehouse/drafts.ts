/*
 * Turns the body of a form into the draft that the store saves. `draftOf` uses the kind's `keys`
 * to find the values of the head, looks up the source document and the warehouses, and hands each
 * sent line to `lineOf`. That resolves product, unit, places and source line, and works out the
 * count in the basic unit. A missing date or an unknown warehouse, product or unit is refused.
 */
import { randomUUID } from 'node:crypto';
import type { DocumentKind } from './kinds';
import { placeById, warehouses } from './places';
import { skuById } from './products';
import { exact } from './Stock';
import { type Document, type Draft, type DraftLine, type Keys, refuse, type Store } from './Store';

/**
 * Cuts a time off: "2024-05-06 08:30" gives "2024-05-06". Null becomes the text "null", doesn't
 * fit and gives undefined.
 */
export const dayOf = (date: unknown) => /^\d{4}-\d\d-\d\d/.exec(String(date))?.[0];

/** Forms send some values alone and some in a list. */
export const listed = <Value = any>(value: Value | Value[] | null | undefined): Value[] =>
  [value ?? []].flat().filter(one => one != null && one !== '') as Value[];

/** A batch may come with the id of its stock before it: "stock-7&PC2401". */
export const batchNumbersIn = (sent?: string | string[] | null) =>
  listed(sent).map(entry => entry.replace(/^[^&]*&/, ''));

const warehouseOf = (id: unknown) => warehouses.find(one => one.id === id) ?? refuse('仓库不存在');

/** Reads what a form has sent. `old` is the document that it changes. */
export function draftOf(store: Store, kind: DocumentKind, body: Keys, old?: Document): Draft {
  // `sentFiles` defaults to `files`, so it has to stand after it.
  const {
    no,
    date,
    lines = 'products',
    files = 'attachments',
    sentFiles = files,
    warehouses: pair,
  } = kind.keys;
  // What isn't taken out here stays in `kept`, where the movement log later finds names such as
  // that of the handler.
  const { [lines]: sentLines, [sentFiles]: attachments, tagIds, ...kept } = body;
  const source = kind.source && store.find(kind.source.kind, body[kind.source.noKey ?? 'sourceNo']);
  return {
    kind,
    no: String(body[no] ?? old?.no ?? '').trim(),
    day: dayOf(body[date]) ?? refuse('单据日期不能为空'),
    source,
    warehouse: warehouseOf(body[`${pair?.[0] ?? 'warehouse'}Id`]),
    target: pair && warehouseOf(body[`${pair[1]}Id`]),
    lines: listed(sentLines).map(line => lineOf(kind, line, source)),
    kept,
    about: source?.about ?? {},
    tagIds: listed(tagIds),
    files: listed(attachments).map(file => ({ ...file, id: file.id ?? randomUUID() })),
  };
}

/**
 * Copied to the line only when they are sent as numbers.
 */
const KEPT_NUMBERS = ['unitMonetaryCost', 'monetaryCost', 'laborCosts', 'otherCosts', 'deviationQuantity'];

/** The places that a line takes its goods from, and the one that it puts them in. */
const placeIdsOf: Record<'in' | 'out' | 'move', (sent: Keys) => [from: string[], to?: string]> = {
  in: sent => [[], sent.warehouseLocationId],
  out: sent => [listed(sent.warehouseLocations).map(place => place.id)],
  move: sent => [[sent.outWarehouseLocationId], sent.inWarehouseLocationId],
};

function lineOf(
  { keys, effect, source: sourceRule }: DocumentKind,
  sent: Keys,
  source?: Document,
): DraftLine {
  // The unit is looked up among the product's own, so a unit of another product is refused.
  const sku = skuById(sent.skuId) ?? refuse('产品不存在或已停用');
  const unit = sku.units.find(({ id }) => id === sent.auxiliaryUnitId) ?? refuse(`${sku.name}没有这个单位`);
  const quantity = Number(sent[keys.quantity]);
  // Goods of floating weight come in with their measured count: 3 units at a rate of 12 would be
  // 36, but a sent 35.4 wins. Without a usable measure `count` falls back to quantity times rate.
  const weighed = sku.isFloating && effect === 'in' && Number(sent.basicUnitQuantity);
  // An apply has no effect, so its lines get no places.
  const [from = [], to] = effect ? placeIdsOf[effect](sent) : [];
  // A batch that is taken from stock is written "stock id&batch number".
  const [batchNo] = batchNumbersIn(sent.batchNos ?? sent.batchNo);
  // Serial numbers come as plain texts or as objects with a `sequenceNo`.
  const serials = listed(sent.sequenceNos ?? sent.sequenceNo).map(one => one.sequenceNo ?? one);
  // `parseFloat` drops an empty text, which `Number` would turn into 0, so a cost left blank stays
  // absent.
  const numbers = KEPT_NUMBERS.filter(key => Number.isFinite(Number.parseFloat(sent[key])));
  return {
    sku,
    unit,
    quantity,
    count: weighed || exact(quantity * unit.rate),
    source: sourceRule && source?.lines.find(({ id }) => id === sent[sourceRule.lineKey]),
    from: from.flatMap(id => placeById(id) ?? []),
    to: placeById(to),
    batchNo: sku.hasBatches ? batchNo : undefined,
    produceDay: sku.shelfLife && dayOf(sent.produceDate),
    expiryDay: sku.shelfLife && dayOf(sent.expirationDate),
    serials: sku.hasSerials ? serials : [],
    sent: Object.fromEntries(Object.entries(sent).filter(([, value]) => typeof value !== 'object')),
    kept: {
      remark: sent.remark ?? null,
      isGift: sent.isGift ?? false,
      ...Object.fromEntries(numbers.map(key => [key, Number(sent[key])])),
    },
  };
}
