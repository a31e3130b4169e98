/*
 * Builds the replies that describe production orders: list rows, details, products and materials.
 * headOf is the common base of orderRow and orderDetail and itself starts from productLine for the
 * first output. Replies are layered by spreading, so the order of the spreads decides which value
 * of a repeated key is sent. Progress, deliveries and usage are worked out from reports and
 * material documents at each call, and nothing is written back to the order.
 */
import { tags } from '../../warehouse/partners';
import { warehouses } from '../../warehouse/places';
import { exact, sum } from '../../warehouse/Stock';
import type { Keys } from '../../warehouse/Store';
import { coded } from '../codes';
import { type Craft, materialsOf, mostUsed, type Output, type Process, shareOf } from '../crafts';
import {
  fraction,
  mainOutputOf,
  outputOf,
  plannedTotal,
  reportedOnOrder,
  reportedOnTask,
  reportsOfOrder,
  reportsOfTask,
  reviewedReports,
} from '../figures';
import {
  batchOf,
  craftKeys,
  materialKeys,
  orderProcessId,
  personKeys,
  planKeys,
  processKeys,
  purposeOf,
  skuKeys,
} from '../keys';
import { materialKinds, movedFor } from '../materialDocuments';
import type { Order, Plant } from '../Plant';

/**
 * The warehouses are taken by position: the first holds materials, the second finished goods.
 * Reordering the list would swap them in every reply.
 */
export const [materialWarehouse, goodsWarehouse] = [warehouses[0]!, warehouses[1]!];

/** Orders and tasks write "backflushing" with a small f. */
export const warehouseNames = (backFlushing: 'backflushing' | 'backFlushing') => ({
  [`${backFlushing}WarehouseId`]: materialWarehouse.id,
  [`${backFlushing}WarehouseName`]: materialWarehouse.name,
  deliveryWarehouseId: goodsWarehouse.id,
  deliveryWarehouseName: goodsWarehouse.name,
});

/**
 * One number in four has two tags, such as 1001, 1005 and 1009. A rework order made by
 * newReworkOrder shares its source's number and so its tags.
 */
export const tagsOf = ({ number }: Order) => (number % 4 === 1 ? [tags[0]!, tags[2]!] : []);

/** An order has its own names for its plan and its sales order. */
function ownPurposeOf(order: Order) {
  // The five keys are taken out and put back under other names, so the names from purposeOf do not
  // appear in the row as well. What remains passes through unchanged.
  const { producePlanId, producePlanNo, producePlanProductId, orderId, orderNo, ...project } =
    purposeOf(order);
  return {
    ...project,
    productionPlanOrderId: producePlanId,
    productionPlanOrderNo: producePlanNo,
    productionPlanProductId: producePlanProductId,
    saleOrderId: orderId,
    saleOrderNo: orderNo,
  };
}

/**
 * The output must be the craft's own object: sort comes from indexOf, which compares by identity,
 * so a copy would get 0 where the first output gets 1.
 */
export function productLine(order: Order, output: Output) {
  const { sku, type, ratio } = output;
  // Takes productFeature out, so that the spread below does not carry it into the row.
  const { productFeature: _, ...product } = skuKeys(sku);
  const quantity = shareOf(output, order.quantity);
  // Production is counted in the SKU's basic unit, which is why the factor is 1 and both
  // quantities are equal. A joint number such as "LC-1001" is given only when the craft has
  // several outputs. An output of type 0 has a sharing ratio of 100 and the others have 0.
  return {
    ...product,
    ...ownPurposeOf(order),
    ...craftKeys(order.craft),
    ...coded({ producedProductType: type, processType: 0 }),
    id: `${order.id}-${sku.code}`,
    sort: order.craft.outputs.indexOf(output) + 1,
    jointProductionNo: order.craft.outputs.length > 1 ? `LC-${order.number}` : null,
    productionUnitId: sku.basicUnit.id,
    productionUnitName: sku.basicUnit.name,
    convertionFactor: 1,
    productionQuantity: quantity,
    basicUnitPlanProduceQuantity: quantity,
    proportionOfOutput: ratio,
    sharingRatio: type === 0 ? 100 : 0,
    batchNo: batchOf(order),
    productionDate: order.plannedStart,
    expectedDeliveryDate: order.plannedEnd,
  };
}

function headOf(plant: Plant, order: Order): Keys {
  const { rework, manager, termination } = order;
  // The reported quantity is left out of the head; orderRow sends its own figure as
  // workOrderReportQuantity.
  const { reported: _, ...qualities } = mainOutputOf(reportsOfOrder(plant, order), order);
  // The product line comes first because its id and productionQuantity describe one output. The
  // later keys replace them with the order's own id and the planned total. For an ordinary order
  // the rework part spreads undefined, which adds no keys at all.
  return {
    ...productLine(order, order.craft.outputs[0]!),
    ...planKeys(order),
    ...warehouseNames('backflushing'),
    ...coded({ workOrderStatus: order.state, approvalStatus: order.approval }),
    ...qualities,
    id: order.id,
    no: order.no,
    workOrderQuantity: order.quantity,
    productionQuantity: plannedTotal(order),
    workOrderStartTime: order.startTime ?? null,
    workOrderEndTime: order.endTime ?? null,
    creatorName: manager.name,
    creationTime: order.creationTime,
    lastModifierName: order.startTime ? manager.name : null,
    lastModificationTime: order.endTime ?? order.startTime ?? null,
    tags: tagsOf(order),
    tagsText: tagsOf(order)
      .map(tag => tag.tagName)
      .join(','),
    ...(rework && {
      ...coded({ reworkOrderType: 1 }),
      ...personKeys(termination?.by, 'terminator'),
      terminationReason: termination?.reason ?? null,
      sourceOrderId: rework.source.id,
      sourceOrderNo: rework.source.no,
      reworkOrderCount: rework.round,
    }),
  };
}

/** One row for each process: how much is given out as tasks, and how much is reported. */
export const progressOf = (plant: Plant, order: Order) =>
  order.craft.processes.map(process => {
    // Tasks are matched to the process by identity. With 200 pieces ordered, one task gives 200 as
    // assigned, and a process whose task was deleted gives 0.
    const tasks = order.tasks.filter(task => task.process === process);
    const reports = tasks.flatMap(task => reportsOfTask(plant, task));
    const { processManageId, workGroupTypeId, workGroupTypeName } = processKeys(process);
    // The set leaves one entry for each day with reports, and sorting the texts puts year-first
    // dates in time order. A plain date is parsed as midnight UTC, so the weekday is read in UTC
    // too; local time could fall on the day before. Sunday is 0.
    return {
      id: orderProcessId(order, process),
      productionWorkOrderId: order.id,
      workmanshipProcessId: process.id,
      processId: processManageId,
      processCode: process.code,
      processName: process.name,
      number: process.number,
      workGroupTypeId,
      workGroupTypeName,
      equipmentTypeName: process.machine ? '数控设备' : null,
      processQuantity: order.quantity,
      assignTaskQuantity: tasks.length * order.quantity,
      processReportQuantity: sum(reports, report => report.quantity),
      processReportWorkDates: [...new Set(reports.map(report => report.day))].sort().map(day => ({
        date: `${day}T00:00:00`,
        dayOfWeek: new Date(day).getUTCDay(),
        reportWorkQuantity: sum(reports, report => (report.day === day ? report.quantity : 0)),
      })),
    };
  });

export function orderRow(plant: Plant, order: Order): Keys {
  // Work is counted as pieces times processes. For 200 pieces and 5 processes this is 1000; with 4
  // tasks given out, 800 are assigned, and the schedule progress compares 800 with 1000.
  const processQuantity = order.quantity * order.craft.processes.length;
  const assignTaskQuantity = order.quantity * order.tasks.length;
  const processReportQuantity = sum(order.tasks, task => reportedOnTask(plant, task));
  const workOrderReportQuantity = reportedOnOrder(plant, order);
  // No SKU is passed, so these two figures add up all materials in basic units, and from reviewed
  // documents only.
  const appliedIssueQuantity = movedFor(plant, order, materialKinds.pickingApply);
  const issuedQuantity = movedFor(plant, order, materialKinds.pickingOrder);
  return {
    ...headOf(plant, order),
    processQuantity,
    assignTaskQuantity,
    processReportQuantity,
    workOrderReportQuantity,
    appliedIssueQuantity,
    issuedQuantity,
    workOrderIssueProgress: fraction(issuedQuantity, appliedIssueQuantity),
    workOrderScheduleProgress: fraction(assignTaskQuantity, processQuantity),
    processReportProgress: fraction(processReportQuantity, processQuantity),
    workOrderReportProgress: fraction(workOrderReportQuantity, order.quantity),
    productionProgressList: progressOf(plant, order),
  };
}

/** The products of an order, with what has been made of each. */
export const productRows = (plant: Plant, order: Order) =>
  order.craft.outputs.map(output => {
    const reports = reportsOfOrder(plant, order);
    const { reported, ...qualities } = outputOf(reports, output);
    // Deliveries hold the id of a SKU, not the object, so they are matched by id.
    const rows = reports.flatMap(report => report.deliveries).filter(row => row.skuId === output.sku.id);
    // Adds up the deliveries of one quality: 0 is qualified, 1 is for rework and 2 is scrap.
    const delivered = (type: number) =>
      sum(rows, row => (row.qualifiedType === type ? row.deliveryQuantity : 0));
    // The last task in the list stands for the process figure. If the order has no tasks, that
    // figure is 0.
    const lastTask = order.tasks.at(-1);
    // Qualified goods come from two sources, the deliveries in the reports and the reviewed
    // delivery orders. Rework and scrap come from the reports alone.
    return {
      ...productLine(order, output),
      ...qualities,
      productionUnit: output.sku.basicUnit.name,
      workOrderReportQuantity: reported,
      processReportQuantity: lastTask ? outputOf(reportsOfTask(plant, lastTask), output).reported : 0,
      qualifiedDeliveryQuantity:
        delivered(0) + movedFor(plant, order, materialKinds.deliveryOrder, output.sku),
      reworkDeliveryQuantity: delivered(1),
      scrapDeliveryQuantity: delivered(2),
      isSerialNumberManagementEnabled: !!output.sku.hasSerials,
    };
  });

/** The materials of an order: what is planned, fetched, used and brought back. */
export function materialRows(plant: Plant, order: Order) {
  // Usage counts from reviewed reports only, so a report that awaits review does not yet lower the
  // surplus.
  const usages = reviewedReports(plant, order).flatMap(report => report.usages);
  return materialsOf(order.craft).map(material => {
    const { sku, unit } = material;
    const keys = materialKeys(order.craft, material);
    // Usage is matched by the material object and not by SKU, so two materials of one craft with
    // the same SKU keep their usage apart.
    const standard = sum(usages, usage => (usage.material === material ? usage.standard : 0));
    const actual = sum(usages, usage => (usage.material === material ? usage.actual : 0));
    // The names on the left follow the order of the kinds in the list, so both must change
    // together. movedFor answers in basic units, and the division turns them into the material's
    // unit: 500 at a rate of 100 become 5. The list has four entries, so the defaults of 0 do not
    // come into play.
    const [appliedIssueQuantity, issued = 0, appliedReturnQuantity, returned = 0] = [
      materialKinds.pickingApply,
      materialKinds.pickingOrder,
      materialKinds.returnApply,
      materialKinds.returnOrder,
    ].map(kind => exact(movedFor(plant, order, kind, sku) / unit.rate));
    // Quantities are in the material's unit. Surplus is what was issued, less returns and usage:
    // 10 issued, 2 returned and 7 used leave 1, and usage beyond the issue shows 0 instead of a
    // negative number. Cost goes back through the rate because it is multiplied per basic unit: 5
    // used at a rate of 100 and a cost of 0.2 make 100.
    return {
      ...keys,
      productionWorkOrderId: order.id,
      processId: keys.processManageId,
      productCategoryName: keys.productCategory,
      materialUnitId: unit.id,
      materialUnitName: unit.name,
      convertionFactor: unit.rate,
      plannedIssueQuantity: exact(material.perPiece * order.quantity),
      bomMaximumUsage: mostUsed(material, order.quantity),
      appliedIssueQuantity,
      issuedQuantity: issued,
      replenishedQuantity: 0,
      actualTransferOutQuantity: null,
      actualTransferInQuantity: null,
      appliedReturnQuantity,
      actualReturnQuantity: returned,
      surplusQuantity: Math.max(0, exact(issued - returned - actual)),
      standardMaterialQuantity: standard,
      standardMaterialCost: exact(standard * unit.rate * sku.cost),
      actualMaterialQuantity: actual,
      actualMaterialCost: exact(actual * unit.rate * sku.cost),
      isSerialNumberManagementEnabled: !!sku.hasSerials,
    };
  });
}

function processInfo(craft: Craft, process: Process) {
  // Whether the process has a machine decides several fields below: the requirement, the
  // equipment, the tools and the check mark are filled only with one.
  const { id, number, code, name, machine } = process;
  const keys = processKeys(process);
  const fileName = `${name}作业指导书.pdf`;
  // The process's own id, number, code and name follow the shared keys and win over them. The last
  // process is found by comparing its number with the count, which needs numbers running from 1
  // without gaps.
  return {
    ...keys,
    id,
    number,
    code,
    name,
    requirement: machine ? '按图纸加工，首件经检验合格后再批量生产。' : null,
    equipmentTypeName: machine ? '数控设备' : null,
    isLastProcess: number === craft.processes.length,
    isCheckProcess: !!machine,
    isOutsourcing: false,
    workingHours: 12,
    preparationTime: 5,
    timingUnit: 1,
    timingUnitText: '分钟',
    pricingMethods: [],
    workmanshipProcessMaterial: process.materials.map(material => materialKeys(craft, material)),
    workmanshipProcessQueryEquipmentInfo: machine ? [{ ...keys, equipmentTypeName: '数控设备' }] : [],
    workmanshipProcessQueryTeamInfo: [keys],
    workmanshipProcessQueryProductionMaterials: [
      { ...keys, number: 1, name, fileName, serverFileName: `sample-${fileName}`, fileSize: '96 KB' },
    ],
    workmanshipProcessQueryProductionTools: machine
      ? [
          {
            ...keys,
            number: 1,
            quantity: 2,
            toolInformationTypeName: '外径千分尺',
            toolInformationTypeCode: 'GZ01',
          },
        ]
      : [],
  };
}

export function orderDetail(plant: Plant, order: Order): Keys {
  const { craft } = order;
  // Worked out once, since both the process count and the process rows of either reply below use
  // it.
  const processes = progressOf(plant, order);
  // Holds what both kinds of order share. The first inspection is set only if the plant has an
  // inspection of type 1 for this very order, and one back-flushed material is enough to mark the
  // whole order.
  const detail = {
    ...headOf(plant, order),
    remark: tagsOf(order).length > 0 ? '客户要求提前交货，请优先排产；首件送检后再批量加工。' : null,
    processCount: processes.length,
    isFirstInspection: plant.inspections.some(one => one.order === order && one.type === 1),
    isProcessInspection: craft.processes.some(process => process.machine),
    isFinalInspection: true,
    isReversePunchingMaterial: materialsOf(craft).some(material => material.isBackFlushed),
    products: craft.outputs.map(output => productLine(order, output)),
    workmanshipInfo: {
      ...coded({ processType: 0 }),
      code: craft.code,
      name: craft.name,
      description: craft.processes.map(process => process.name).join(' → '),
      remark: null,
      workmanshipProcess: craft.processes.map(process => processInfo(craft, process)),
      workmanshipAttachments: [],
    },
  };
  // A rework order sends its lists under shorter names, and its materials carry what was issued,
  // used and returned.
  if (order.rework)
    return {
      ...detail,
      processes: processes.map(row => ({
        ...row,
        standardLaborTime: 0.2,
        standardEquipmentWorkingTime: null,
      })),
      materials: materialRows(plant, order),
      attachments: order.files,
    };
  // An ordinary order lists its materials with their craft keys alone; the moved and used
  // quantities come from materialRows.
  return {
    ...detail,
    productAndSkuOutput: skuKeys(craft.outputs[0]!.sku),
    productionWorkOrderProcesses: processes.map(row => ({ ...row, standardWorkingTime: '12分钟' })),
    productionWorkOrderMaterials: materialsOf(craft).map(material => materialKeys(craft, material)),
    productionWorkOrderAttachments: order.files,
  };
}
