import { randomUUID } from 'node:crypto';
import { errorBody, Refusal } from '../Api';
import { daysAgo } from '../moments';
import { type DocumentKind, kinds } from './kinds';
import type { Place, Warehouse } from './places';
import type { Sku, Unit } from './products';
import {
  available,
  exact,
  freeSerials,
  type Lot,
  lock,
  type Marks,
  putIn,
  type Share,
  Stock,
  sum,
  takeOut,
  unlock,
} from './Stock';

export type Keys = Record<string, any>;

/** A line as it is handed in. */
export interface DraftLine extends Marks {
  sku: Sku;
  unit: Unit;
  /** In its own unit. */
  quantity: number;
  /** In the basic unit. */
  count: number;
  source?: Line;
  /** Where the goods are taken from, and where they are put. */
  from: Place[];
  to?: Place;
  serials: string[];
  /** Values that are only kept and told again: the remark, costs, the result of an inspection. */
  kept: Keys;
  /** The plain values that a form has sent. Those that the demo does not work out itself are told again. */
  sent?: Keys;
}

export interface Line extends DraftLine {
  id: string;
  document: Document;
  /** The lines of orders that were made from this one. */
  followers: Line[];
  taken: Share[];
  brought: Share[];
}

/** A document as it is handed in. */
export interface Draft {
  /** Given if its locks must carry the id of something else, such as a production report. */
  id?: string;
  kind: DocumentKind;
  no: string;
  day: string;
  source?: Document;
  /** Where the goods are, or come to. In an allocation: where they leave. */
  warehouse: Warehouse;
  /** Where the goods of an allocation go. */
  target?: Warehouse;
  lines: DraftLine[];
  /** Values that are only kept and told again: people, the remark. */
  kept: Keys;
  /** Whom and what it is for. Orders have this from their source. */
  about: Keys;
  tagIds: string[];
  files: Keys[];
  /** Called when an order that was made from it is reviewed, or that review is taken back. */
  onProgress?(): void;
  /** Refuses to take back the review of an order that was made from it. */
  checkMayTakeBack?(): void;
}

export interface Document extends Draft {
  id: string;
  lines: Line[];
  isReviewed: boolean;
  /** Of an allocation apply: 1 when sending is confirmed, 2 when receiving is too. */
  endStatus: number;
  creationTime: string;
  reviewTime?: string;
}

/** Older documents lie in a closed accounting period. */
const OPEN_PERIOD_DAYS = 90;

export function refuse(message: string): never {
  throw new Refusal(403, message);
}

/** The code "2" tells a form to ask for another number. */
function refuseNumber(no: string): never {
  const message = `单据编号“${no}”已存在`;
  throw new Refusal(403, message, { error: { ...errorBody(message).error, code: '2' } });
}

const quantityOf = (lines: DraftLine[]) => sum(lines, line => line.quantity);

/** What orders hold of a line, in its own unit. The order that is being edited doesn't count. */
export const ordered = (line: Line, except?: Document) =>
  quantityOf(line.followers.filter(one => one.document !== except));

export const done = (line: Line) => quantityOf(line.followers.filter(one => one.document.isReviewed));

export const waiting = (line: Line, except?: Document) =>
  Math.max(0, exact(line.quantity - ordered(line, except) - (line.kept.rejectedOrderQuantity ?? 0)));

/** The documents and the stock of one organisation. A refused change leaves everything as it was. */
export class Store {
  readonly stock = new Stock();
  /** The newest first. */
  documents: Document[] = [];

  constructor(readonly settings: { isAutoFilling: boolean; allowsOverIssue: boolean }) {}

  allOf = (kind: DocumentKind) => this.documents.filter(one => one.kind === kind);

  find(kind: DocumentKind, idOrNo: unknown) {
    const found = this.allOf(kind).find(({ id, no }) => id === idOrNo || no === idOrNo);
    return found ?? refuse(`${kind.name}不存在或已被删除`);
  }

  /** The lots that a line may take its goods from. */
  lotsFor = ({ sku, from, batchNo, produceDay }: DraftLine) =>
    this.stock.lots(
      lot =>
        lot.sku === sku &&
        from.includes(lot.place) &&
        (!batchNo || lot.batchNo === batchNo) &&
        (!produceDay || lot.produceDay === produceDay),
    );

  /** Makes a new document, or changes `old`. An order that takes goods locks them from now on. */
  save(draft: Draft, old?: Document): Document {
    const { kind, no, source } = draft;
    if (old?.isReviewed) refuse('单据已审核，不能修改');
    if (!no) refuse('单据编号不能为空');
    if (this.allOf(kind).some(one => one.no === no && one !== old)) refuseNumber(no);
    if (source && !source.isReviewed) refuse('来源单据未审核');
    if (draft.warehouse === draft.target) refuse('调出仓库与调入仓库不能相同');
    if (draft.lines.length === 0) refuse('至少需要一个产品');

    const id = old?.id ?? draft.id ?? randomUUID();
    const shares: Share[] = [];
    const taken = draft.lines.map((line, index) => {
      const fail = (problem: string) => refuse(`产品分录${index + 1}（${line.sku.name}）${problem}`);
      const problem = this.problemOf(line, draft, old);
      if (problem) fail(problem);
      if (!kind.effect || kind.effect === 'in') return [];
      const own = this.sharesFor(line, { orderId: id, isMove: kind.effect === 'move' }, shares);
      const found = sum(own, share => share.count);
      if (found < line.count) {
        const mayGoBelowZero =
          draft.warehouse.allowsNegativeStock && kind.effect === 'out' && !line.sku.hasSerials;
        if (!mayGoBelowZero) fail(`可用库存不足，当前可用${found}${line.sku.basicUnit.name}`);
        const lot = own[0]?.lot ?? this.stock.lotFor(line.sku, line.from[0]!, line, draft);
        own.push({ orderId: id, isMove: false, lot, count: exact(line.count - found), serials: [] });
      }
      shares.push(...own);
      return own;
    });

    if (old) this.release(old);
    const fresh = { id, isReviewed: false, endStatus: 0, creationTime: daysAgo(0) };
    const document: Document = Object.assign(old ?? fresh, draft, { lines: [] });
    document.lines = draft.lines.map((line, index) => ({
      ...line,
      id: randomUUID(),
      document,
      followers: [],
      taken: taken[index]!,
      brought: [],
    }));
    for (const line of document.lines) line.source?.followers.push(line);
    shares.forEach(lock);
    if (!old) this.documents.unshift(document);
    return document;
  }

  remove(document: Document) {
    if (document.isReviewed) refuse('单据已审核，不能删除');
    this.release(document);
    this.documents = this.documents.filter(one => one !== document);
  }

  /** Moves the stock. */
  review(document: Document) {
    const { kind, lines, id: orderId } = document;
    if (document.isReviewed) refuse('单据已审核，请勿重复审核');
    if (document.day < daysAgo(OPEN_PERIOD_DAYS)) refuse('单据日期所在期间已结账，不能审核');
    if (kind.effect === 'in') this.checkNotInStock(lines.flatMap(line => line.serials));

    for (const line of lines) {
      line.taken.forEach(unlock);
      line.taken.forEach(takeOut);
      if (!kind.effect || !line.to) continue;
      const isMove = kind.effect === 'move';
      const arriving = isMove ? line.taken : [{ ...line, lot: line as Marks }];
      line.brought = arriving.map(({ lot: marks, count, serials }) => {
        const lot = this.stock.lotFor(line.sku, line.to!, marks, document);
        return { lot, count, serials, orderId, isMove };
      });
      line.brought.forEach(putIn);
    }
    document.isReviewed = true;
    document.reviewTime = daysAgo(0);
    document.source?.onProgress?.();
  }

  /** Moves the stock back, if nothing has been built on the document since. */
  counterReview(document: Document) {
    const { kind, lines } = document;
    if (!document.isReviewed) refuse('单据未审核，不能反审');
    const follower = lines.flatMap(line => line.followers)[0];
    if (follower) refuse(`已有下游单据${follower.document.no}，不能反审`);
    if (document.source?.endStatus || document.source?.source?.endStatus === 2)
      refuse('调拨申请已完结，不能反审');
    document.source?.checkMayTakeBack?.();
    if (kind.effect === 'out') this.checkNotInStock(lines.flatMap(line => line.serials));
    const brought = lines.flatMap(line => line.brought);
    for (const { lot, serials } of brought) {
      const free = freeSerials(lot);
      if (available(lot) < countIn(brought, lot) || serials.some(serial => !free.includes(serial)))
        refuse(`${lot.sku.name}已被出库或占用，不能反审`);
    }

    brought.forEach(takeOut);
    for (const line of lines) {
      line.brought = [];
      line.taken.forEach(putIn);
      line.taken.forEach(lock);
    }
    document.isReviewed = false;
    document.source?.onProgress?.();
  }

  private release({ lines }: Document) {
    for (const line of lines) {
      line.taken.forEach(unlock);
      if (line.source) line.source.followers = line.source.followers.filter(one => one !== line);
    }
  }

  private checkNotInStock(serials: string[]) {
    const there = serials.find(this.stock.has);
    if (there) refuse(`序列号${there}已在库`);
  }

  private problemOf(line: DraftLine, { kind, lines, warehouse, target }: Draft, old?: Document) {
    const { sku, source, serials, from, to } = line;
    if (!(line.quantity > 0)) return '数量必须大于0';
    if (!kind.effect) return;

    if (kind.source && source?.sku !== sku) return '不属于来源单据';
    const mayExceed = kind === kinds.outsourcedMaterialOrder && this.settings.allowsOverIssue;
    if (source && !mayExceed && quantityOf(lines.filter(one => one.source === source)) > waiting(source, old))
      return `超出待下单数量，当前待下单${waiting(source, old)}${line.unit.name}`;

    if (kind.effect !== 'in' && !(from.length > 0 && from.every(place => place.warehouse === warehouse)))
      return '未指定本仓库的出库库位';
    if (kind.effect !== 'out' && to?.warehouse !== (target ?? warehouse)) return '未指定本仓库的入库库位';
    if (to && !to.isEnabled) return '库位已停用';
    if (to && from.includes(to)) return '移入库位与移出库位不能相同';
    if (sku.hasBatches && !line.batchNo) return '批次号不能为空';
    if (sku.shelfLife && !line.produceDay) return '生产日期不能为空';
    if (sku.hasSerials && serials.length !== line.count) return '序列号个数与数量不一致';
    const allSerials = serials.length > 0 ? lines.flatMap(one => one.serials) : [];
    const repeated = serials.find(serial => allSerials.indexOf(serial) !== allSerials.lastIndexOf(serial));
    if (repeated) return `序列号${repeated}重复`;
  }

  /** As much as is free for a line, after what the lines above it take. */
  private sharesFor(line: DraftLine, order: Pick<Share, 'orderId' | 'isMove'>, above: Share[]) {
    let missing = line.count;
    return this.lotsFor(line).flatMap((lot): Share[] => {
      const serials = freeSerials(lot, order.orderId).filter(serial => line.serials.includes(serial));
      const free = exact(available(lot, order.orderId) - countIn(above, lot));
      const count = line.sku.hasSerials ? serials.length : Math.min(missing, free);
      missing = exact(missing - count);
      return count > 0 ? [{ ...order, lot, count, serials }] : [];
    });
  }
}

const countIn = (shares: Share[], lot: Lot) => sum(shares, share => (share.lot === lot ? share.count : 0));
