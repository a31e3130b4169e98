/*
 * Turns orders, tasks, crafts and materials into the flat keys that replies are spread together
 * from. Small groups build larger ones: `planKeys` contains those of the craft, workshop and
 * manager, and `materialKeys` those of the SKU, craft and process. Many ids are not stored but
 * derived from codes and numbers, so the same record gets the same id in every reply.
 * `materialSent` goes the other way and finds the bill line that a request means.
 */
import { departmentId, type Person } from '../people/people';
import { productKeys, type Sku } from '../warehouse/products';
import { exact } from '../warehouse/Stock';
import { type Keys, refuse } from '../warehouse/Store';
import { coded } from './codes';
import { type Craft, type Material, materialsOf, type Process, processOf } from './crafts';
import { type Order, type Task, typeOf } from './Plant';
import { workshopKeys } from './workshops';

// Groups of keys that many replies have.

/** A person, and with a second prefix their department: `managerId`, `managerName` and so on. */
export const personKeys = (person: Person | undefined, prefix: string, department?: string): Keys => ({
  [`${prefix}Id`]: person?.id ?? null,
  [`${prefix}Name`]: person?.name ?? null,
  ...(department && {
    [`${department}Id`]: person ? departmentId(person.department) : null,
    [`${department}Name`]: person?.department ?? null,
  }),
});

/** A file that needs no upload. */
export const sampleFile = (fileName: string, fileType: number, by: Person, creationTime: string) => ({
  id: `file-${fileType}-${fileName}`,
  fileName,
  serverFileName: `sample-${fileName}`,
  fileSize: '18.5 KB',
  fileType,
  uploadUserName: by.name,
  creatorId: by.id,
  creationTime,
});

/**
 * `productName` has the SKU's own name, while `skuName` has the text of its auxiliary attributes.
 * The category is sent under two pairs of names.
 */
export function skuKeys(sku: Sku) {
  const { productFeature, productCategory, productCategoryId, auxiliaryAttributeName, brandId, brandName } =
    productKeys(sku);
  return {
    productId: sku.productId,
    productCode: sku.productCode,
    productName: sku.name,
    specification: sku.specification,
    barcode: sku.barcode,
    skuId: sku.id,
    skuCode: sku.code,
    skuName: auxiliaryAttributeName,
    auxiliaryAttributeName,
    brandId,
    brandName,
    productCategoryId,
    productCategory,
    categoryId: productCategoryId,
    categoryName: productCategory,
    basicUnitId: sku.basicUnit.id,
    basicUnitName: sku.basicUnit.name,
    basicUnitDecimalPlaces: sku.basicUnit.decimals,
    productFeature,
  };
}

/**
 * Derived from the order's number, so that all records of an order show the same batch: number
 * 1042 gives SC1042.
 */
export const batchOf = (order: Order) => `SC${order.number}`;

/** An order for stock has no plan, no project and no sales order. */
export function purposeOf({ sale, number }: Order) {
  // The sale decides about all these keys together. With one, number 1042 gives `plan-1042`;
  // without one, each of them is null.
  const named = (prefix: string) => (sale ? `${prefix}${number}` : null);
  return {
    producePlanId: named('plan-'),
    producePlanNo: named('SCJH-'),
    producePlanProductId: named('plan-product-'),
    projectId: named('project-'),
    projectNo: named('XM-'),
    projectName: named('自动化产线改造项目'),
    orderId: sale?.id ?? null,
    orderNo: sale?.no ?? null,
  };
}

/**
 * Depends on the craft's code alone, so orders with the same craft share the bill's id. A rework
 * craft has an F after the code and so a bill of its own.
 */
export const craftKeys = ({ code, name }: Craft) => ({
  workmanshipId: `craft-${code}`,
  workmanshipName: name,
  bomId: `bom-${code}`,
  bomNo: `BOM-${code}-V1.0`,
  bomCode: `BOM-${code}-V1.0`,
});

/** Where, when and by which rules an order is made. */
export function planKeys(order: Order) {
  // These rules belong to the craft, whereas the production method and the confirmation setting
  // below come from the order itself.
  const { deductionMethod, deliveryMethod, materialIssueLimit, isStandard } = order.craft;
  return {
    ...craftKeys(order.craft),
    ...workshopKeys(order.workshop),
    ...personKeys(order.manager, 'manager', 'managerDepartment'),
    ...coded({
      productionMethod: order.sale ? 1 : 2,
      processReporting: 1,
      processReportWorkConfirm: order.skipsConfirmation ? 1 : 0,
      deductionMethod,
      deliveryMethod,
      materialIssueLimit,
    }),
    isStandard,
    expectedStartTime: order.plannedStart,
    expectedEndTime: order.plannedEnd,
  };
}

/** How other records name their order. */
export const orderNameKeys = (order: Order) => ({
  ...purposeOf(order),
  ...coded({ workOrderType: typeOf(order) }),
  productionWorkOrderId: order.id,
  productionWorkOrderNo: order.no,
});

/**
 * The process id belongs to one step of one craft, the operation and team ids to the kind of work.
 * The turning steps of GY03 and GY04 are `process-GY03-1` and `process-GY04-1`, but both have
 * `operation-GX02`.
 */
export const processKeys = ({ id, code, name, number }: Process) => ({
  workmanshipProcessId: id,
  processManageId: `operation-${code}`,
  processManageName: name,
  processManageNumber: number,
  workGroupTypeId: `team-${code}`,
  workGroupTypeName: `${name}班组`,
});

/**
 * Orders with the same craft share its process ids. The order's id in front tells their steps
 * apart.
 */
export const orderProcessId = (order: Order, process: Process) => `${order.id}-process-${process.number}`;

/** How a task and its reports describe the work. */
export function workKeys({ id, no, order, process }: Task) {
  // Not every operation has a machine or a piece rate; their keys are then null. The task quantity
  // is that of the whole order, at each step.
  const { machine, pieceRate, code } = process;
  return {
    ...processKeys(process),
    produceTaskId: id,
    produceTaskNo: no,
    productionWorkOrderProcessId: orderProcessId(order, process),
    taskQuantity: order.quantity,
    scheduleStartDate: order.plannedStart,
    scheduleEndDate: order.plannedEnd,
    equipmentId: machine ? `equipment-${code}` : null,
    equipmentName: machine ?? null,
    pieceRateAuxiliaryUnit: pieceRate?.unit.id ?? null,
    pieceRateAuxiliaryUnitName: pieceRate?.unit.name ?? null,
    conversionRatio: pieceRate?.ratio ?? null,
  };
}

/** A line of the bill of materials. */
export function materialKeys(craft: Craft, material: Material) {
  // `material` must be the object from this craft, not a copy, because `processOf` and `indexOf`
  // search by identity.
  const { sku, unit, perPiece } = material;
  const process = processOf(craft, material);
  const number = process.materials.indexOf(material) + 1;
  const product = skuKeys(sku);
  // Converts from the line's unit to the SKU's basic unit. The maximum below adds only the loss
  // rate: 0.5 basic units with 4 percent loss make 0.52. The fixed loss is sent separately as
  // `materialUsage`.
  const perPieceInBasicUnit = exact(perPiece * unit.rate);
  // The position in the process is part of the id and keeps lines with the same SKU apart.
  // `productFeature` must come after the spread product, whose value it extends.
  return {
    ...product,
    ...craftKeys(craft),
    ...processKeys(process),
    id: `${process.id}-${number}-${sku.code}`,
    number,
    processNumber: process.number,
    productFeature: { ...product.productFeature, isWarehouseArea: !material.needsNoPlace },
    injectionQuantity: perPiece,
    injectionUnitId: unit.id,
    injectionUnitName: unit.name,
    injectionUnitDecimalPlaces: unit.decimals,
    conversionRate: unit.rate,
    basicUnitQuantity: perPieceInBasicUnit,
    workmanshipBomBasicUnitQuantity: perPieceInBasicUnit,
    workmanshipBomMaximumUsage: exact(perPieceInBasicUnit * (1 + material.lossRate / 100)),
    lossRate: material.lossRate,
    materialUsage: material.fixedLoss,
    isReversePunchingMaterial: material.isBackFlushed,
  };
}

/** One SKU can stand on several lines of the bill. Then the relation id says which one is meant. */
export function materialSent({ craft }: Order, sent: Keys, prefix: string) {
  // GY11 has the SKU B001 on three lines, with 10, 6 and 3 per piece. The relation id of the
  // second line selects the 6.
  const lines = materialsOf(craft).filter(({ sku }) => sku.id === sent.skuId);
  const id = sent[`${prefix}MaterialRelationId`];
  // With a missing or unknown relation id the first line of the SKU is taken, 10 per piece in that
  // example. The request is refused only if the craft doesn't use the SKU at all.
  return lines.find(line => materialKeys(craft, line).id === id) ?? lines[0] ?? refuse('物料不属于该工单');
}
