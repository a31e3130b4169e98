/*
 * Registers the routes of production orders and rework orders by walking the twins table, so that
 * both types share one set of handlers. The index in the table becomes the type, and each lookup
 * or list starts from the plant's orders of that type. State changes run through orderSteps inside
 * changed or reviewed, which decide how a refusal reaches the caller. Three further routes serve
 * production orders alone.
 */
import { paged } from '../../Api';
import { contains } from '../../warehouse/products';
import { purposeOf } from '../keys';
import { find, type Order, type Plant, typeOf } from '../Plant';
import { type Asking, byCode, byCount, isListed, type Router, refusalsOf } from '../router';
import { orderSteps, removeOrder } from './lifeCycle';
import { materialRows, orderDetail, orderRow, productRows, progressOf } from './orderReplies';

/** What differs between production orders and rework orders. The index is their `workOrderType`. */
const twins = [
  {
    name: '生产工单',
    base: 'mes/productionWorkOrder',
    byNumber: 'detail-no/',
    progress: 'mes/process-report-work/production-progress',
    managersKey: 'managerId',
    pickerSearchKey: 'PlanOrderNoOrWorkOrderNo',
    reviewed: byCode,
    changed: (change: () => void) => change(),
  },
  {
    name: '返工工单',
    base: 'mes/reworkOrder',
    byNumber: 'detail-no',
    progress: 'mes/reworkOrder/production-progress',
    managersKey: 'managerIds',
    pickerSearchKey: 'planOrderNoOrReworkOrderNo',
    reviewed: byCount,
    changed(change: () => void) {
      // The change takes no argument, so the one-entry list just makes it run once, with its
      // refusal collected instead of thrown. A rework order that may not start thus answers with
      // errorCount 1, and a change that succeeds answers nothing.
      const refusals = refusalsOf([''], change);
      return refusals.length > 0 ? byCount(refusals) : undefined;
    },
  },
];

const ordersOf = (plant: Plant, type: number) => plant.orders.filter(order => typeOf(order) === type);

/** The order with this id. An order of the other type is not found. */
export const findOrder = (plant: Plant, id: unknown, type = 0) =>
  find(ordersOf(plant, type), id, twins[type]?.name ?? '工单');

export function isFoundByText(order: Order, words: unknown, ...more: unknown[]) {
  const { producePlanNo, orderNo, projectNo } = purposeOf(order);
  return contains(words, order.no, producePlanNo, orderNo, projectNo, ...more);
}

export function orderRoutes(on: Router) {
  for (const [type, { base, byNumber, progress, reviewed, changed, ...keys }] of twins.entries()) {
    const orderOf = ({ plant, params }: Asking) => findOrder(plant, params.id, type);

    function page({ plant, asked }: Asking, searchKey: string) {
      // A report on one of the order's tasks does not count here, just a report on the order
      // itself.
      const hasReport = (order: Order) =>
        plant.reports.some(report => report.order === order && !report.task);
      // With hasWorkOrderReport left out, hasReport is compared with itself and lets the order
      // pass. A false is kept by ?? and selects the orders without a report.
      const orders = ordersOf(plant, type).filter(
        order =>
          isListed(order.state, asked.workOrderStatusList) &&
          isListed(order.approval, asked.approvalStatusList) &&
          isListed(order.manager.id, asked[keys.managersKey]) &&
          isListed(order.id, asked.reworkOrderIds) &&
          hasReport(order) === (asked.hasWorkOrderReport ?? hasReport(order)) &&
          isFoundByText(order, asked[searchKey]),
      );
      const { items, totalCount } = paged(orders, asked);
      return { items: items.map(order => orderRow(plant, order)), totalCount };
    }

    on(`POST ${base}/page`, asking => page(asking, 'filter'));
    on(`POST ${base}/list`, asking => page(asking, keys.pickerSearchKey));
    on(`GET ${base}/:id/detail`, asking => orderDetail(asking.plant, orderOf(asking)));
    // An unknown number gives an empty answer, whereas an unknown id is refused by findOrder.
    on(`GET ${base}/${byNumber}`, ({ plant, query }) => {
      const order = ordersOf(plant, type).find(({ no }) => no === query.no);
      return order && orderDetail(plant, order);
    });
    on(`GET ${progress}/:id`, asking => progressOf(asking.plant, orderOf(asking)));

    for (const step of ['approve', 're-approve'] as const)
      on(`PUT ${base}/${step}`, ({ plant, asked }) =>
        reviewed(refusalsOf(asked.ids, id => orderSteps[step](findOrder(plant, id, type)))),
      );
    // The order is looked up inside the closure, so that for rework orders an unknown id is
    // collected as a refusal too.
    for (const step of ['start', 'pause', 'resume'] as const)
      on(`PUT ${base}/:id/${step}`, asking => changed(() => orderSteps[step](orderOf(asking))));
    on(`PUT ${base}/:id/terminate`, asking =>
      changed(() => {
        const order = orderOf(asking);
        // If this step throws, the termination below is not recorded.
        orderSteps.terminate(order);
        order.termination = { by: asking.user, reason: asking.asked.terminationReason || null };
      }),
    );
    on(`DELETE ${base}/:id/delete`, asking => changed(() => removeOrder(asking.plant, orderOf(asking))));
  }

  // findOrder gets no type here and falls back to 0, so the id of a rework order is not found.
  for (const [route, replyOf] of [
    ['GET mes/productionWorkOrder/:id/info', orderDetail],
    ['POST mes/productionWorkOrder/:id/product', productRows],
    ['GET mes/productionWorkOrder/material-cost-list/:id', materialRows],
  ] as const)
    on(route, ({ plant, params }) => replyOf(plant, findOrder(plant, params.id)));
}
