/*
 * Handles delivery orders from search through review to receipt. Reviewing a delivery saves an
 * apply document in the warehouse store, and that document's callbacks write the outbound progress
 * back to the delivery. Counter review finds the document again by its `sourceNo` and removes it.
 * A receipt can be confirmed once the outbound state has reached 2, and it then stops the apply
 * from being taken back.
 */
import { type Api, type Call, paged, Refusal, type Session } from '../Api';
import { daysAgo } from '../moments';
import { matching, rowOf } from '../rows';
import { kinds } from '../warehouse/kinds';
import { warehouses } from '../warehouse/places';
import { contains, skuById } from '../warehouse/products';
import { type Document, done, refuse } from '../warehouse/Store';
import { storeOf } from '../warehouse/seed';
import { type Crm, crmOf } from './store/Crm';
import { type Delivery, deliveryReply, markDelivery, removeDelivery } from './store/deliveries';

const REVIEWED = 3;

const deliveryOf = (session: Session, id: string | undefined) => rowOf(crmOf(session).deliveries, id);
/**
 * Looks the number up on each call, because the delivery is not read for it. The result is
 * undefined if no customer has the id.
 */
const customerNoOf = (crm: Crm, { customerId }: Delivery) =>
  crm.customers.find(({ id }) => id === customerId)?.customerNo;

function deliveryPage({ session, body }: Call) {
  const crm = crmOf(session);
  // The key is tested on the rows and not on the replies, as the customer number has to be fetched
  // from the customer. The other filters then run on the replies.
  const found = crm.deliveries.filter(one =>
    contains(body.key, one.no, one.customerName, customerNoOf(crm, one), one.saleOrderNo, one.projectNo),
  );
  return paged(matching(found.map(deliveryReply), body), body);
}

/** Updates the state of a delivery from the outbound orders of its apply. */
function followApply(crm: Crm, delivery: Delivery, { lines }: Document) {
  // With lines of 5 and 3, done amounts of 5 and 3 give 2, 5 and 0 give 1, and 0 and 0 give 0. One
  // started line is enough for 1, but 2 needs every line complete.
  const state = lines.every(line => done(line) >= line.quantity)
    ? 2
    : lines.some(line => done(line) > 0)
      ? 1
      : 0;
  markDelivery(crm, delivery, { outboundStatus: state, deliveryStatus: state });
  // The date is cleared again when the state drops below 2, so it is set just while the goods are
  // fully out.
  delivery.actualDeliveryDate = state === 2 ? daysAgo(0) : null;
}

/** Asks the warehouse for the goods, with a 销售出库申请 that is reviewed already. */
function review(session: Session, delivery: Delivery) {
  if (delivery.approvalStatus !== 0) refuse(`交货单${delivery.no}已提交审核，请勿重复提交`);
  if (delivery.obstacle) refuse(delivery.obstacle);
  const [crm, store, warehouse] = [crmOf(session), storeOf(session), warehouses[0]!];
  const { customerId, customerName, projectNo, applyUserId, applyUserName, applyDepId, applyDepName } =
    delivery;
  const day = daysAgo(0).slice(0, 10);
  // The lines are built before `save` is entered, so a missing product or unit refuses the review
  // with nothing saved.
  const apply: Document = store.save({
    kind: kinds.saleApply,
    no: `${warehouse.no}-${day.replaceAll('-', '')}-${kinds.saleApply.prefix}-${crm.nextNumber()}`,
    day,
    warehouse,
    lines: delivery.products.map(line => {
      const sku = skuById(line.skuId) ?? refuse(`${line.name}不存在或已停用`);
      return {
        sku,
        unit: sku.units.find(({ name }) => name === line.saleUnitName) ?? refuse(`${line.name}没有这个单位`),
        quantity: line.saleUnitQuantity,
        count: line.unitQuantity,
        from: [],
        serials: [],
        kept: { isGift: line.isGift, remark: line.remark },
      };
    }),
    about: {
      customerId,
      customerName,
      customerNo: customerNoOf(crm, delivery),
      projectNo,
      crmSaleOrderId: delivery.saleOrderId,
      crmSaleOrderNo: delivery.saleOrderNo,
    },
    kept: { sourceNo: delivery.no, applyUserId, applyUserName, applyDepId, applyDepName },
    tagIds: [],
    files: [],
    // `apply` is assigned when `save` returns. A call of this callback from within `save` would
    // throw, so progress may be reported from `review` onwards at the earliest.
    onProgress: () => followApply(crm, delivery, apply),
    // The receipt is read when the check runs, so one confirmed long after the review still
    // counts.
    checkMayTakeBack: () => void (delivery.receipt && refuse(`交货单${delivery.no}已签收，不能反审`)),
  });
  store.review(apply);
  // The delivery is marked last. If a step above throws, `approvalStatus` stays 0.
  Object.assign(delivery, {
    approvalStatus: REVIEWED,
    warehouseId: warehouse.id,
    warehouseName: warehouse.name,
  });
}

function counterReview(session: Session, delivery: Delivery) {
  if (delivery.approvalStatus !== REVIEWED) refuse(`交货单${delivery.no}未审核，不能反审`);
  // Partly delivered goods (state 1) block this as well as complete ones.
  if (delivery.outboundStatus !== 0) refuse(`交货单${delivery.no}已出库，不能反审`);
  const store = storeOf(session);
  // The delivery keeps no reference to its apply, so `sourceNo` is the link between them and must
  // hold the delivery's number. Without a match, just the status is reset.
  const apply = store.allOf(kinds.saleApply).find(({ kept }) => kept.sourceNo === delivery.no);
  if (apply) {
    store.counterReview(apply);
    store.remove(apply);
  }
  // This comes after the warehouse steps, so a refusal there leaves the delivery reviewed. The
  // warehouse fields stay filled until the next review overwrites them.
  delivery.approvalStatus = 0;
}

/** A refusal comes as a success reply with `errorCount`. */
const changingDeliveries =
  (change: (session: Session, delivery: Delivery) => void) =>
  ({ session, body }: Call) => {
    // Each id stands for itself: if the second of three is refused, the first and third are still
    // changed and `errorCount` is 1. The lookup is inside the `try`, so a refusal from it is
    // counted too.
    const errorMessages = (body as string[]).flatMap(id => {
      try {
        change(session, deliveryOf(session, id));
        return [];
      } catch (error) {
        if (error instanceof Refusal) return [error.message];
        // Any other error ends the batch, and the ids handled before it keep their changes.
        throw error;
      }
    });
    return { errorCount: errorMessages.length, errorMessages };
  };

function remove({ session, body }: Call) {
  const deliveries = (body as string[]).map(id => deliveryOf(session, id));
  // All rows are found and checked before the first is removed, so one reviewed delivery stops the
  // whole request, unlike the batches above.
  if (deliveries.some(({ approvalStatus }) => approvalStatus !== 0)) refuse('只能删除未审核的交货单');
  for (const delivery of deliveries) removeDelivery(crmOf(session), delivery);
}

function saleOrderOf(session: Session, id: string | undefined) {
  const { no, customerName, remark, orderAddress } = rowOf(crmOf(session).orders, id);
  const { province, city, area } = orderAddress;
  // The address is spread first, so the order's own fields win where names coincide.
  return {
    ...orderAddress,
    id,
    no,
    sourceNo: no,
    customerName,
    remark,
    areaText: [province, city, area].join(''),
  };
}

function confirmReceipt({ session, body }: Call) {
  const delivery = deliveryOf(session, body.deliveryOrderId);
  if (body.saleOrderId !== delivery.saleOrderId) refuse('销售订单与交货单不符');
  if (delivery.receipt) refuse(`交货单${delivery.no}已签收`);
  // Needs delivery method 3 and outbound state 2; a partly delivered order (state 1) cannot be
  // signed for.
  if (delivery.deliveryMethod !== 3 || delivery.outboundStatus !== 2)
    refuse(`交货单${delivery.no}还不能签收`);
  if (!body.images?.length) refuse('签收图片不能为空');
  const { signInTime, deliveryPersonId, deliveryPersonName, customerSignature, images, remark } = body;
  // Storing the named fields drops anything else in the body. From here on, a second confirmation
  // is refused.
  delivery.receipt = { signInTime, deliveryPersonId, deliveryPersonName, customerSignature, images, remark };
  markDelivery(crmOf(session), delivery, { receiveStatus: 2 });
}

function receiptDetail({ session, body }: Call) {
  const { id, no, saleOrderId, receipt } = deliveryOf(session, body.deliveryOrderId);
  // Contact and address are read from the sales order at the time of the request, as the receipt
  // holds no copy of them.
  const order = saleOrderOf(session, saleOrderId);
  return {
    ...(receipt ?? refuse(`交货单${no}未签收`)),
    deliveryOrderId: id,
    deliveryOrderNo: no,
    saleOrderId,
    saleOrderNo: order.no,
    saleOrderSourceNo: order.sourceNo,
    contactName: order.contactName,
    contactPhone: order.contactPhone,
    areaAddress: order.areaText,
    detailAddress: order.detailAddress,
  };
}

/** Delivery orders and their receipts. */
export function deliveriesRoutes(api: Api) {
  const base = '/api/oms/deliveryOrder';
  api.post(`${base}/paged`, deliveryPage, 'tenant');
  api.get(`${base}/:id`, ({ session, params }) => deliveryReply(deliveryOf(session, params.id)), 'tenant');
  // The path becomes `/api/oms/deliveryOrderProduct`, without a slash before `Product`, so it does
  // not collide with `/:id`.
  api.get(
    `${base}Product`,
    ({ session, query }) => paged(deliveryOf(session, query.deliveryOrderId).products, query),
    'tenant',
  );
  api.put(`${base}/toExamine`, changingDeliveries(review), 'tenant');
  api.put(`${base}/counterReview`, changingDeliveries(counterReview), 'tenant');
  api.delete(`${base}/`, remove, 'tenant');
  api.post(`${base}/confirm-receipt`, confirmReceipt, 'tenant');
  api.post(`${base}/confirm-receipt-detail`, receiptDetail, 'tenant');
  api.get(
    '/api/oms/saleorder/public-details',
    ({ session, query }) => saleOrderOf(session, query.id),
    'tenant',
  );
}
