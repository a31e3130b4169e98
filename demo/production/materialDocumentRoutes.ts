/*
 * Serves the same five endpoints for each kind of material document, plus one for finishing a
 * picking apply. A handler looks a document up among those of its kind, leaves changes to
 * materialSteps, and shapes replies with rowOf, which detailOf extends with files and product
 * lines. Applies and orders share that row except for one block: an apply tells how far its
 * followers cover it, an order points to its source and its issue.
 */
import { paged } from '../Api';
import { textOf } from '../common/enums';
import { departmentId } from '../people/people';
import { midnightOf } from '../warehouse/replies';
import { exact } from '../warehouse/Stock';
import { coded } from './codes';
import { isReviewed } from './figures';
import { orderNameKeys, personKeys, skuKeys } from './keys';
import {
  completionOf,
  countIn,
  followersOf,
  type MaterialKind,
  materialKinds,
  materialSteps,
} from './materialDocuments';
import { goodsWarehouse, materialWarehouse } from './orders/orderReplies';
import { find, type MaterialDocument, type Plant } from './Plant';
import { type Asking, byCount, isListed, isSame, type Router, refusalsOf } from './router';
import { workshopKeys } from './workshops';

/**
 * The name of the date field decides the role of a kind: those with applyDate are applies, and the
 * rest are treated as orders.
 */
const isApply = (kind: MaterialKind) => kind.dateKey === 'applyDate';

/**
 * The ordered total takes in every follower, the already total just the reviewed ones. An apply of
 * 100 with a reviewed order of 60 and an unreviewed one of 40 shows 100 ordered, 60 already, and
 * complete status 1.
 */
function applyKeys(plant: Plant, apply: MaterialDocument) {
  const completeStatus = completionOf(plant, apply);
  const followers = followersOf(plant, apply);
  return {
    ...coded({ finishStatus: apply.isFinished ? 1 : 0 }),
    applyNo: apply.no,
    completeStatus,
    completeStatusText: textOf('MES.Enums.OrderCompleteStatusEnum', completeStatus),
    applyQuantityTotal: countIn([apply]),
    orderedQuantityTotal: countIn(followers),
    alreadyQuantityTotal: countIn(followers.filter(isReviewed)),
  };
}

/**
 * A document without an issue shows its own day and manager as those of the outbound order.
 */
function orderKeys(document: MaterialDocument) {
  const { no, source, issue, manager, day } = document;
  return {
    no,
    sourceId: source?.id,
    sourceNo: source?.no,
    warehousingQuantityTotal: countIn([document]),
    productionMaterialOutboundOrderNo: issue?.no,
    outboundDate: midnightOf(issue?.day ?? day),
    outboundManagerName: issue?.kept.managerName ?? manager.name,
  };
}

function rowOf(plant: Plant, document: MaterialDocument) {
  const { id, kind, order, day, manager, files } = document;
  // Returns use the materials warehouse like pickings do, because just the delivery kinds set
  // isDelivery.
  const warehouse = kind.isDelivery ? goodsWarehouse : materialWarehouse;
  // The id comes after the spreads, so that no equal key from the order, workshop or people can
  // replace it. The date is written under the name its kind gives, so a picking order has
  // warehousingDate and a delivery order has outboundDate.
  return {
    ...orderNameKeys(order),
    ...workshopKeys(order.workshop),
    ...personKeys(manager, 'manager', 'managerDepartment'),
    ...coded({ approvalStatus: document.approval, productionMaterialType: document.materialType }),
    ...(isApply(kind) ? applyKeys(plant, document) : orderKeys(document)),
    id,
    [kind.dateKey]: midnightOf(day),
    productionDepartmentId: departmentId('生产部'),
    productionDepartmentName: '生产部',
    warehouseId: warehouse.id,
    warehouseName: warehouse.name,
    remark: files.length > 0 ? '请当天送到线边，先核对数量和批次。' : null,
    creatorName: manager.name,
    creationTime: midnightOf(day),
    lastModificationTime: null,
    tags: [],
    tagsText: '',
  };
}

function detailOf(plant: Plant, document: MaterialDocument) {
  const { kind } = document;
  const served = followersOf(plant, document).filter(isReviewed);
  // A line is in its own unit while countIn answers in basic units, hence the division by the
  // rate: 500 served pieces at 100 to a box are 5 boxes. What is served is matched by SKU, not by
  // line.
  return {
    ...rowOf(plant, document),
    attachments: document.files,
    products: document.lines.map(({ sku, unit, quantity, batchNo, produceDay, serials }, index) => ({
      ...skuKeys(sku),
      ...coded({ stockType: kind.isDelivery ? 1 : 0, qualifiedType: 0 }),
      ...(isApply(kind)
        ? { applyQuantity: quantity, alreadyQuantity: exact(countIn(served, sku) / unit.rate) }
        : { warehousingQuantity: quantity }),
      id: `${document.id}-${index + 1}`,
      auxiliaryUnitName: unit.name,
      batchNo: batchNo ?? null,
      produceDate: midnightOf(produceDay),
      sequenceNo: serials,
      remark: null,
    })),
  };
}

export function materialDocumentRoutes(on: Router) {
  for (const kind of Object.values<MaterialKind>(materialKinds)) {
    const { paths } = kind;
    const base = `mes/${kind.base}`;
    // Kinds are compared as objects, so a document must hold the very entry of materialKinds; a
    // copy with equal fields would match nothing.
    const allOf = (plant: Plant) => plant.materialDocuments.filter(one => one.kind === kind);
    const documentOf = (plant: Plant, id: unknown) => find(allOf(plant), id, kind.name);
    // Makes a handler for a body that can name several documents. Lookup and step both run inside
    // the callback, so whatever either of them throws is raised within refusalsOf, id by id.
    const each =
      (step: keyof typeof materialSteps) =>
      ({ plant, body }: Asking) =>
        byCount(refusalsOf(body, id => materialSteps[step](plant, documentOf(plant, id))));

    on(`POST ${base}/${paths.list}`, ({ plant, asked }) => {
      const found = allOf(plant).filter(
        one =>
          isSame(one.manager.id, asked.managerId) &&
          isSame(one.materialType, asked.productionMaterialType) &&
          isListed(completionOf(plant, one), asked.completeStatus),
      );
      // Rows are built after paging, because rowOf searches all material documents for the
      // followers of an apply, and this way it does so for one page only.
      const { items, totalCount } = paged(found, asked);
      return { items: items.map(one => rowOf(plant, one)), totalCount };
    });
    on(`GET ${base}/${paths.detail}`, ({ plant, asked }) => detailOf(plant, documentOf(plant, asked.id)));
    on(`PUT ${base}/${paths.review}`, each('review'));
    on(`PUT ${base}/${paths.counterReview}`, each('counterReview'));
    // Removal takes a single id from the query and runs the step directly, without collecting
    // refusals.
    on(`DELETE ${base}/${paths.remove}`, ({ plant, query }) =>
      materialSteps.remove(plant, documentOf(plant, query.id)),
    );
    // No other kind gets this endpoint. Once an apply is finished, the orders made from it can no
    // longer be counter-reviewed.
    if (kind === materialKinds.pickingApply) on(`POST ${base}/confirm-warehousing`, each('finish'));
  }
}
