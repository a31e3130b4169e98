/** What a route does. */
export type Operation =
  | 'list'
  /** The applies that an order can still be made from: in pages, or all of them as a bare list. */
  | 'offer'
  | 'offerAll'
  /** The lines of one document: in pages, or all of them as a bare list. */
  | 'linePage'
  | 'lines'
  | 'get'
  | 'create'
  | 'update'
  | 'review'
  | 'counterReview'
  | 'remove';

/**
 * Describes one kind of document as data, so that the shared code needs no branch for each kind.
 * `documentRoutes` mounts its `routes`, `draftOf` reads forms by its `keys`, and the movement log
 * takes its `movement`, which must equal a description in the enum of movement types to get a type
 * value. A kind refers to its source as an object, so the source has to be declared first.
 */
export interface DocumentKind {
  name: string;
  /** The numbers of its seeded documents end in "PREFIX-1001" and so on. */
  prefix: string;
  /** Below "/api/wms/". Each route's path is joined to it as it stands. */
  base: string;
  /**
   * Each entry is a method, a space and a path. The order of the operations is the order of
   * mounting, and the first route that fits answers. Replacing a key after a spread keeps its
   * place in that order, while a new key goes to the end.
   */
  routes: Partial<Record<Operation, string[]>>;
  /** Decides the keys of its lines. */
  family: 'inbound' | 'outbound' | 'allocationApply' | 'allocationInbound' | 'move';
  /** What a review does to the stock. An apply has none. */
  effect?: 'in' | 'out' | 'move';
  /** Its text in the list of movement types. */
  movement?: string;
  /** The kind that it is made from, and the key by which its lines name their source line. */
  source?: { kind: DocumentKind; lineKey: string; noKey?: string };
  /** A refused review is told by `code` 1, not by `errorCount`. */
  refusesByCode?: boolean;
  /**
   * The names that forms and replies use for the same things, which differ from kind to kind.
   */
  keys: {
    /**
     * When a form leaves it out, an update keeps the old number.
     */
    no: string;
    /**
     * Required in a form: `draftOf` refuses one without a readable day.
     */
    date: string;
    /** With "Id" and "Name" behind them. */
    person: string;
    /**
     * With "Name" behind it, it is also the last choice for the accounting unit in the movement
     * log.
     */
    department: string;
    /** Of a line. */
    quantity: string;
    /** The sums of the head: its own, and for an apply what is ordered and what is reviewed. */
    totals: [own: string, ordered?: string, done?: string];
    /** With "Id" behind them: where the goods are, and for an allocation where they go. */
    warehouses?: [string, string];
    /**
     * "products" if absent.
     */
    lines?: string;
    /**
     * "attachments" if absent.
     */
    files?: string;
    /** Where a form sends its files, if not under `files`. */
    sentFiles?: string;
  };
}

/**
 * Spread in before `update`, because `PUT /:id` would otherwise take "toExamine" for an id.
 */
const review = { review: ['PUT /toExamine'], counterReview: ['PUT /counterReview'] };

/**
 * Has no `date` and no `totals`; each apply adds its own.
 */
const inboundApplyKeys = {
  no: 'no',
  person: 'applyUser',
  department: 'applyDep',
  quantity: 'warehousingQuantity',
};
/**
 * Complete as it stands. Kinds that differ spread it and put their own keys after it.
 */
const inboundOrderKeys: DocumentKind['keys'] = {
  no: 'no',
  date: 'warehousingDate',
  person: 'handlerUser',
  department: 'handlerDep',
  quantity: 'warehousingQuantity',
  totals: ['warehousingQuantity'],
};

/**
 * Can only be read: it has no routes to create, change or review it. `offerAll` stands before
 * `get`, since `GET /:id` would also fit its path.
 */
const purchaseApply: DocumentKind = {
  name: '采购入库申请',
  prefix: 'CGRKSQ',
  base: 'purchaseWarehousingApply',
  family: 'inbound',
  routes: {
    list: ['POST /paged'],
    offerAll: ['GET /allowPurchaseWarehousingOrderSelect'],
    lines: ['POST //products'],
    get: ['GET /detail/:id', 'GET /:id'],
  },
  keys: {
    ...inboundApplyKeys,
    date: 'warehousingApplyDate',
    totals: ['applyWarehousingQuantity', 'orderedQuantity', 'alreadyWarehousingQuantity'],
    lines: 'purchaseWarehousingApplyProducts',
    files: 'purchaseWarehousingApplyAttachments',
  },
};

/**
 * Also a base for others: `otherInboundOrder` spreads the whole kind and `allocationInbound` its
 * routes, which `move` takes over in turn. A change to the routes here reaches those three as
 * well.
 */
const purchaseOrder: DocumentKind = {
  name: '采购入库单',
  prefix: 'CGRK',
  base: 'purchaseWarehousingOrder',
  family: 'inbound',
  effect: 'in',
  movement: '采购入库',
  source: { kind: purchaseApply, lineKey: 'purchaseWarehousingApplyProductId' },
  routes: {
    list: ['POST /paged'],
    get: ['GET /detail/:id', 'GET /:id'],
    create: ['POST /'],
    ...review,
    update: ['PUT /:id'],
    remove: ['DELETE /:id'],
  },
  keys: {
    ...inboundOrderKeys,
    totals: ['warehousingBasicUnitQuantity'],
    lines: 'purchaseWarehousingOrderProducts',
    files: 'purchaseWarehousingOrderAttachments',
  },
};

/**
 * Unlike the purchase apply it can be created and reviewed here. A review of two documents with
 * one refusal answers `code` 1 and one message, without counts.
 */
const otherInboundApply: DocumentKind = {
  name: '其他入库申请',
  prefix: 'QTRKSQ',
  base: 'otherWarehousingApply',
  family: 'inbound',
  refusesByCode: true,
  routes: {
    list: ['POST /page'],
    offer: ['POST /list'],
    lines: ['GET //products'],
    get: ['GET /detail/:id'],
    create: ['POST /add'],
    ...review,
    remove: ['DELETE /delete/:id'],
  },
  keys: {
    ...inboundApplyKeys,
    date: 'applyWarehousingDate',
    totals: ['applyWarehousingQuantity', 'alreadyOrderQuantity', 'alreadyToExamineOrderQuantity'],
  },
};

/**
 * `keys` replaces that of the purchase order as a whole, so the lines are back under "products"
 * and the total is `warehousingQuantity`. Only the files are still sent under the purchase order's
 * name.
 */
const otherInboundOrder: DocumentKind = {
  ...purchaseOrder,
  name: '其他入库单',
  prefix: 'QTRK',
  base: 'otherWarehousingOrder',
  movement: '其他入库',
  source: { kind: otherInboundApply, lineKey: 'otherWarehousingApplyProductId' },
  keys: { ...inboundOrderKeys, sentFiles: 'purchaseWarehousingOrderAttachments' },
};

/**
 * `department` has to stand after the spread, which would otherwise set it to "applyDep". `GET
 * /products` has no id in its path, so the query has to name the document.
 */
const outsourcedProductionApply: DocumentKind = {
  name: '委外生产入库申请',
  prefix: 'WWSCRKSQ',
  base: 'outsourcedProductionWarehousingApply',
  family: 'inbound',
  routes: { list: ['POST /page'], offer: ['POST /list'], lines: ['GET /products'], get: ['GET /detail/:id'] },
  keys: {
    ...inboundApplyKeys,
    date: 'applyWarehousingDate',
    department: 'applyDepartment',
    totals: ['applyWarehousingQuantity', 'alreadyOrderQuantity', 'alreadyWarehousedQuantity'],
  },
};

/**
 * `PUT /update` names no document in its path; the id is taken from the form itself or from the
 * query.
 */
const outsourcedProductionOrder: DocumentKind = {
  name: '委外生产入库单',
  prefix: 'WWSCRK',
  base: 'outsourcedProductionWarehousingOrder',
  family: 'inbound',
  effect: 'in',
  movement: '委外生产入库',
  source: { kind: outsourcedProductionApply, lineKey: 'outsourcedProductionWarehousingApplyProductId' },
  routes: {
    list: ['POST /page'],
    get: ['GET /detail/:id'],
    create: ['POST /add'],
    ...review,
    update: ['PUT /update'],
    remove: ['DELETE /delete/:id'],
  },
  keys: { ...inboundOrderKeys, department: 'handlerDepartment' },
};

/**
 * Shares its keys with the other inbound apply, totals included, and differs only in the date.
 * `GET /info` finds its document by the query.
 */
const outsourcedReturnApply: DocumentKind = {
  name: '委外退料入库申请',
  prefix: 'WWTLRKSQ',
  base: 'outsourcedmaterialreturnapplay',
  family: 'inbound',
  routes: {
    list: ['POST /list'],
    offer: ['POST /list-no-auth'],
    lines: ['POST /product-list'],
    get: ['GET /info', 'GET /info-noauth'],
  },
  keys: { ...otherInboundApply.keys, date: 'warehousingApplyDate' },
};

/**
 * `DELETE /delete` has no id in its path either, so the request has to send it in the query or the
 * body.
 */
const outsourcedReturnOrder: DocumentKind = {
  name: '委外退料入库单',
  prefix: 'WWTLRK',
  base: 'outsourcedmaterialreturnorder',
  family: 'inbound',
  effect: 'in',
  movement: '委外退料入库',
  source: { kind: outsourcedReturnApply, lineKey: 'outsourcedMaterialReturnApplayProductListId' },
  routes: {
    list: ['POST /list'],
    get: ['GET /info', 'GET /info-noauth'],
    create: ['POST /create'],
    ...review,
    update: ['PUT /update'],
    remove: ['DELETE /delete'],
  },
  keys: inboundOrderKeys,
};

/**
 * The number is called `orderNo` here and `no` in the inbound kinds, which is why the list search
 * accepts both.
 */
const outboundKeys = {
  no: 'orderNo',
  date: 'outboundDate',
  person: 'manager',
  department: 'managerDepartment',
  quantity: 'outboundQuantity',
};

/**
 * Builds an apply for goods going out. Without `routes` it can only be read. Given routes are
 * spread last, so they add operations or replace the default paths.
 */
const outboundApply = (
  name: string,
  prefix: string,
  base: string,
  routes?: DocumentKind['routes'],
): DocumentKind => ({
  name,
  prefix,
  base,
  family: 'outbound',
  refusesByCode: true,
  routes: {
    list: ['POST /list'],
    offer: ['POST /select-list'],
    linePage: ['POST /:id/products'],
    get: ['GET /:id/details', 'GET /:id/get'],
    ...routes,
  },
  keys: {
    ...outboundKeys,
    totals: ['basicUnitQuantityTotal', 'orderedQuantityTotal', 'alreadyOutQuantityTotal'],
  },
});

/**
 * Builds an order that takes goods from stock. One text serves twice: "销售出库" is the movement and,
 * with "单" behind it, the name. Refusals are told by counts, since `refusesByCode` isn't set.
 */
const outboundOrder = (
  movement: string,
  prefix: string,
  base: string,
  source: DocumentKind['source'],
  routes?: DocumentKind['routes'],
): DocumentKind => ({
  name: `${movement}单`,
  prefix,
  base,
  family: 'outbound',
  effect: 'out',
  movement,
  source,
  routes: {
    list: ['POST /list'],
    get: ['GET /:id/details'],
    create: ['POST /create'],
    update: ['POST /:id/update'],
    review: ['PUT /apply-review'],
    counterReview: ['PUT /counter-review'],
    remove: ['DELETE /'],
    ...routes,
  },
  keys: { ...outboundKeys, totals: ['outboundQuantity'] },
});

const saleApply = outboundApply('销售出库申请', 'XSCKSQ', 'saleOutboundapply');
/**
 * `allocationOutbound` borrows these keys.
 */
const saleOrder = outboundOrder('销售出库', 'XSCK', 'saleOutboundorder', {
  kind: saleApply,
  lineKey: 'saleOutboundApplyProductId',
});

/**
 * Adds the writing operations that the other outbound applies lack. "DELETE " with nothing behind
 * the space is the base without a final slash.
 */
const otherOutboundApply = outboundApply('其他出库申请', 'QTCKSQ', 'other-outbound-apply', {
  create: ['POST /create'],
  review: ['PUT /batch-apply-review'],
  counterReview: ['PUT /batch-counter-review'],
  remove: ['DELETE '],
});
/**
 * Replaces the default "DELETE /", so that the path has no final slash.
 */
const otherOutboundOrder = outboundOrder(
  '其他出库',
  'QTCK',
  'otherOutboundOrder',
  { kind: otherOutboundApply, lineKey: 'otherOutboundApplyProductId' },
  { remove: ['DELETE '] },
);

const productionMaterialApply = outboundApply(
  '生产领料出库申请',
  'SCLLCKSQ',
  'productionMaterialOutboundApply',
);
/**
 * Only the path of the review differs; the counter-review keeps the default one.
 */
const productionMaterialOrder = outboundOrder(
  '生产领料出库',
  'SCLLCK',
  'productionMaterialOutboundOrder',
  { kind: productionMaterialApply, lineKey: 'productionMaterialOutboundOrderApplyProductId' },
  { review: ['PUT /toExamine'] },
);

const outsourcedMaterialApply = outboundApply(
  '委外领料出库申请',
  'WWLLCKSQ',
  'outSourceMaterialOutboundApply',
);
const outsourcedMaterialOrder = outboundOrder('委外领料出库', 'WWLLCK', 'outSourceMaterialOutboundOrder', {
  kind: outsourcedMaterialApply,
  lineKey: 'outSourceMaterialOutboundOrderApplyProductId',
});

/**
 * The order matters: `draftOf` reads the first as the document's warehouse and the second as its
 * target, from `outWarehouseId` and `inWarehouseId`.
 */
const warehouses: [string, string] = ['outWarehouse', 'inWarehouse'];

/**
 * First of a chain of three: the outbound order is made from it, and the inbound order from that
 * one. `documentRoutes` adds routes that list applies with goods on their way and confirm each
 * half.
 */
const allocationApply: DocumentKind = {
  name: '库间调拨申请',
  prefix: 'KJDBSQ',
  base: 'warehouseAllocationApply',
  family: 'allocationApply',
  refusesByCode: true,
  routes: {
    list: ['POST /paged'],
    offer: ['GET /list/outBound'],
    lines: ['GET /:id/products'],
    get: ['GET /:id'],
    create: ['POST /'],
    review: ['PUT //toExamine'],
    counterReview: ['PUT //counterReview'],
    update: ['PUT /:id'],
    remove: ['DELETE /:id'],
  },
  keys: {
    ...inboundApplyKeys,
    date: 'applyAllocationOutDate',
    quantity: 'allocationQuantity',
    totals: [
      'applyAllocationQuantity',
      'alreadyOutboundOrderQuantity',
      'alreadyOutboundOrderToExamineQuantity',
    ],
    warehouses,
  },
};

/**
 * `keys` replaces what the builder made, to add the pair of warehouses. Both list paths give the
 * full list, without the check for open documents that `offer` makes.
 */
const allocationOutbound: DocumentKind = {
  ...outboundOrder(
    '调拨出库',
    'DBCK',
    'allocationOutboundOrder',
    { kind: allocationApply, lineKey: 'allocationOutboundApplyProductId' },
    { list: ['POST /list', 'POST /select-list'], lines: ['GET /:id/product-detail'] },
  ),
  keys: { ...saleOrder.keys, warehouses },
};

/**
 * Made from the outbound order, not from an apply, and finds it by `outboundOrderNo` in place of
 * the usual `sourceNo`.
 */
const allocationInbound: DocumentKind = {
  name: '调拨入库单',
  prefix: 'DBRK',
  base: 'allocationWarehousingOrder',
  family: 'allocationInbound',
  effect: 'in',
  movement: '调拨入库',
  source: { kind: allocationOutbound, lineKey: 'allocationOutboundOrderProductId', noKey: 'outboundOrderNo' },
  routes: { ...purchaseOrder.routes, get: ['GET /detail/:id'], create: ['POST '] },
  keys: { ...inboundOrderKeys, warehouses },
};

/**
 * Has no source and no pair of warehouses: the form names one warehouse, and each line a place to
 * take from and a place to put in.
 */
const move: DocumentKind = {
  name: '库内移动单',
  prefix: 'KNYD',
  base: 'warehouseMoveOrder',
  family: 'move',
  effect: 'move',
  movement: '移库',
  routes: { ...allocationInbound.routes, get: ['GET /:id'] },
  keys: { ...inboundOrderKeys, date: 'moveDate', quantity: 'moveQuantity', totals: ['moveQuantity'] },
};

/** Every kind of warehouse document. */
export const kinds = {
  purchaseApply,
  purchaseOrder,
  otherInboundApply,
  otherInboundOrder,
  outsourcedProductionApply,
  outsourcedProductionOrder,
  outsourcedReturnApply,
  outsourcedReturnOrder,
  saleApply,
  saleOrder,
  otherOutboundApply,
  otherOutboundOrder,
  productionMaterialApply,
  productionMaterialOrder,
  outsourcedMaterialApply,
  outsourcedMaterialOrder,
  allocationApply,
  allocationOutbound,
  allocationInbound,
  move,
};
