/*
 * Describes the kinds of material documents as data, adds up what documents hold, and changes them
 * in steps. An order points to its apply through source, and followersOf reads that link
 * backwards. Completion and moved quantities are derived from reviewed documents whenever they are
 * asked for, so a step that changes an approval has no stored total to update. The sums are in
 * basic units, which lets documents with different units be compared.
 */
import { daysAgo } from '../moments';
import type { Sku } from '../warehouse/products';
import { sum } from '../warehouse/Stock';
import { refuse } from '../warehouse/Store';
import { Approval } from './codes';
import { isReviewed } from './figures';
import type { MaterialDocument, Order, Plant } from './Plant';

export interface MaterialKind {
  name: string;
  /** Its seeded documents are numbered "PREFIX-1001" and so on. */
  prefix: string;
  /** Below "/api/mes/". Each path is joined to it as it stands. */
  base: string;
  paths: Record<'list' | 'detail' | 'review' | 'counterReview' | 'remove', string>;
  /** An apply has `applyDate`. */
  dateKey: 'applyDate' | 'warehousingDate' | 'outboundDate';
  fileType: number;
  /** It moves finished goods, not materials. */
  isDelivery?: boolean;
}

/**
 * The empty remove path still gets the joining slash, so the delete route of a picking ends in
 * "/".
 */
const picking = {
  list: 'list',
  detail: ':id/details',
  review: 'apply-review',
  counterReview: 'counter-review',
  remove: '',
};
/**
 * The remove path is passed in because applies and orders differ in a leading slash: the joined
 * routes are "productiondeliveryapply//delete" and "productiondelivery/delete". Tidying the double
 * slash would register another route.
 */
const paths = (detail: string, remove: string) => ({
  list: 'page',
  detail,
  review: 'examine',
  counterReview: 'reverse-examine',
  remove,
});

/**
 * These objects serve as identities: documents refer to them and are compared with ===, so they
 * must not be cloned.
 */
export const materialKinds = {
  pickingApply: {
    name: '领料申请',
    prefix: 'LLSQ',
    base: 'productionMaterialWarehouseApply',
    paths: picking,
    dateKey: 'applyDate',
    fileType: 15,
  },
  pickingOrder: {
    name: '领料入库单',
    prefix: 'LLRK',
    base: 'productionMaterialWarehousingOrder',
    paths: picking,
    dateKey: 'warehousingDate',
    fileType: 1,
  },
  deliveryApply: {
    name: '交货申请',
    prefix: 'JHSQ',
    base: 'productiondeliveryapply',
    paths: paths('info', '/delete'),
    dateKey: 'applyDate',
    fileType: 13,
    isDelivery: true,
  },
  deliveryOrder: {
    name: '交货出库单',
    prefix: 'JHCK',
    base: 'productiondelivery',
    paths: paths('info', 'delete'),
    dateKey: 'outboundDate',
    fileType: 13,
    isDelivery: true,
  },
  returnApply: {
    name: '退料申请',
    prefix: 'TLSQ',
    base: 'production-return-material-apply',
    paths: paths('info/:id', '/delete'),
    dateKey: 'applyDate',
    fileType: 11,
  },
  returnOrder: {
    name: '退料出库单',
    prefix: 'TLCK',
    base: 'production-return-material-order',
    paths: paths('info/:id', 'delete'),
    dateKey: 'outboundDate',
    fileType: 12,
  },
} satisfies Record<string, MaterialKind>;

/** What these documents hold together, in basic units: of one SKU, or of all. */
export const countIn = (documents: MaterialDocument[], sku?: Sku) =>
  sum(
    documents.flatMap(document => document.lines),
    line => (!sku || line.sku === sku ? line.quantity * line.unit.rate : 0),
  );

/** What the reviewed documents of one kind hold for an order. */
export const movedFor = ({ materialDocuments }: Plant, order: Order, kind: MaterialKind, sku?: Sku) =>
  countIn(
    materialDocuments.filter(one => one.order === order && one.kind === kind && isReviewed(one)),
    sku,
  );

/**
 * Unreviewed followers are included. Callers that count goods filter them out, while counterReview
 * needs to see them.
 */
export const followersOf = ({ materialDocuments }: Plant, apply: MaterialDocument) =>
  materialDocuments.filter(one => one.source === apply);

/** How much of an apply is covered by reviewed orders. 0: nothing, 1: a part, 2: all. */
export function completionOf(plant: Plant, apply: MaterialDocument) {
  const served = countIn(followersOf(plant, apply).filter(isReviewed));
  // For an apply of 100, 0 served gives 0, 60 gives 1, and 100 or 120 give 2. Zero is tested
  // first, so an apply without any quantity counts as not served instead of complete.
  return served === 0 ? 0 : served < countIn([apply]) ? 1 : 2;
}

/** Older documents lie in a closed accounting period. */
const OPEN_PERIOD_DAYS = 90;

export const materialSteps = {
  // Accepts only a document with no approval yet, whatever other state it is in. The assignment
  // follows the checks without an else, so refuse has to throw.
  review(_: Plant, document: MaterialDocument) {
    const { approval, day, issue } = document;
    if (approval !== Approval.none) refuse('单据已提交审核，请勿重复提交');
    if (issue && !issue.isReviewed) refuse(`WMS出库单${issue.no}未审核，不能入库`);
    // The limit is worked out at each call, so a document left unreviewed is refused once it has
    // grown too old.
    if (day < daysAgo(OPEN_PERIOD_DAYS)) refuse('单据日期所在期间已结账，不能审核');
    document.approval = Approval.given;
  },
  // Reviews are undone from the end of the chain: an order first, then the apply it came from. A
  // finished apply blocks its orders, since finishing relied on their reviewed quantities.
  counterReview(plant: Plant, document: MaterialDocument) {
    if (document.approval !== Approval.given) refuse('单据未审核，不能反审');
    if (document.source?.isFinished) refuse(`${document.source.no}已完结，不能反审`);
    // Even an unreviewed follower blocks the step, and the first one found is named in the
    // refusal.
    const [follower] = followersOf(plant, document);
    if (follower) refuse(`已有下游单据${follower.no}，不能反审`);
    document.approval = Approval.none;
  },
  // Needs completion 2, which rests on reviewed orders alone. No step here sets isFinished back.
  finish(plant: Plant, document: MaterialDocument) {
    if (document.isFinished || completionOf(plant, document) !== 2) refuse('单据未全部入库，或已完结');
    document.isFinished = true;
  },
  remove(plant: Plant, document: MaterialDocument) {
    if (document.approval !== Approval.none) refuse('单据已提交审核，不能删除');
    // A new list replaces the old one, so code still going through the earlier list is not
    // disturbed.
    plant.materialDocuments = plant.materialDocuments.filter(one => one !== document);
  },
};
