/*
 * Describes the route that an order follows: its processes, and for each process the teams,
 * equipment, tools, documents, materials and prices. `WorkmanshipInfo` is the plain form, built
 * from the small records upwards. `ReworkRoute` is made from the `fields` of the same records,
 * with each reader wrapped in `lenient`, so a key added to a plain record is taken over for rework
 * orders too. `ProductionWorkOrderProcess` stands beside the route and shares only
 * `processSettingKeys` with it.
 */
import { skuKeys } from '#/modules/production/records/keyGroups';
import { ProductionFeature } from '#/modules/production/records/ProductionFeature';
import { flag, integer, listOf, type RecordFields, type RecordOf, real, record, text } from '#/records/codec';
import { DocumentFile } from '#/records/DocumentFile';
import { lenient, rowsOf } from '#/records/lenient';

/**
 * Says to which process a row belongs. The details of a process repeat these keys in every row, so
 * a row can still be matched to its process when it is taken out of the nested list.
 */
const ofProcessKeys = {
  processManageId: text,
  processNumber: integer,
  processManageName: text,
};

/**
 * Names a type of team, not a particular team. `processSettingKeys` also has a single
 * `workGroupTypeId` and name next to the list of these rows.
 */
const WorkmanshipProcessQueryTeamInfo = record('WorkmanshipProcessQueryTeamInfo', {
  ...ofProcessKeys,
  workGroupTypeId: text,
  workGroupTypeName: text,
});

/**
 * The counterpart of the team record for equipment: again a type, with the process that it belongs
 * to.
 */
const WorkmanshipProcessQueryEquipmentInfo = record('WorkmanshipProcessQueryEquipmentInfo', {
  ...ofProcessKeys,
  equipmentTypeId: text,
  equipmentTypeName: text,
});

/**
 * `number` is the row's own key and `processNumber` that of its process; don't mix them up when
 * sorting or matching. The same holds for the documents and materials below.
 */
const WorkmanshipProcessQueryProductionTool = record('WorkmanshipProcessQueryProductionTool', {
  ...ofProcessKeys,
  number: integer,
  toolInformationTypeId: text,
  quantity: real,
  toolInformationTypeName: text,
  toolInformationTypeCode: text,
  id: text,
});

/** A drawing or an instruction. */
const WorkmanshipProcessQueryProductionMaterial = record('WorkmanshipProcessQueryProductionMaterial', {
  ...ofProcessKeys,
  number: integer,
  productionMaterialsId: text,
  name: text,
  code: text,
  fileName: text,
  serverFileName: text,
  fileSize: text,
  fileType: integer,
  dataDescription: text,
});

/**
 * The codes `pricingMethodEnum` and `timingUnit` come with a text each, so a page can show them
 * without a table of its own. A process holds a list of these as well as its own `pricingMethod`
 * and `pricingUnitPrice`.
 */
const PricingMethod = record('PricingMethod', {
  code: text,
  name: text,
  workingHours: real,
  preparationTime: real,
  pricingMethodEnum: integer,
  pricingMethodText: text,
  pricingUnitName: text,
  unitPrice: real,
  timingUnit: integer,
  timingUnitText: text,
});

/** A line of the bill of materials. `injectionQuantity` is what one piece needs. */
export const WorkmanshipProcessMaterial = record('WorkmanshipProcessMaterial', {
  ...skuKeys,
  ...ofProcessKeys,
  number: integer,
  workmanshipBomBasicUnitQuantity: real,
  workmanshipBomMaximumUsage: real,
  materialUsage: real,
  lossRate: real,
  bomId: text,
  bomCode: text,
  injectionQuantity: real,
  injectionUnitId: text,
  injectionUnitName: text,
  basicUnitId: text,
  basicUnitName: text,
  basicUnitQuantity: real,
  conversionRate: real,
  id: text,
  barcode: text,
  productCategory: text,
  brandName: text,
  productFeature: ProductionFeature,
  injectionUnitDecimalPlaces: integer,
  basicUnitDecimalPlaces: integer,
});
/**
 * Used in three places: the materials of a route process, the `productionWorkOrderMaterials` of a
 * production order and, through its `fields`, the lenient material of a rework route. Changing a
 * reader here changes all three.
 */
export type WorkmanshipProcessMaterial = RecordOf<typeof WorkmanshipProcessMaterial>;

/**
 * Shared by a process in the route and a process as planned in an order. Names and codes are left
 * out because the two records call them differently.
 */
const processSettingKeys = {
  number: integer,
  workGroupTypeId: text,
  isCheckProcess: flag,
  pieceRateAuxiliaryUnit: text,
  pieceRateAuxiliaryUnitName: text,
  conversionRatio: real,
  id: text,
  equipmentTypeId: text,
  equipmentTypeName: text,
  workGroupTypeName: text,
  workmanshipProcessQueryEquipmentInfo: listOf(WorkmanshipProcessQueryEquipmentInfo),
  workmanshipProcessQueryTeamInfo: listOf(WorkmanshipProcessQueryTeamInfo),
};

/**
 * Here a process is known by `processManageId`, `code` and `name`, while
 * `ProductionWorkOrderProcess` has `processId`, `processCode` and `processName`. If a nested list
 * is added, `ReworkRouteProcess` needs an entry of its own for it to be read row by row, as it has
 * for materials, documents and tools.
 */
export const WorkmanshipProcess = record('WorkmanshipProcess', {
  ...processSettingKeys,
  processManageId: text,
  isOutsourcing: flag,
  pricingMethod: text,
  pricingUnitPrice: real,
  pricingUnit: text,
  previousProcess: integer,
  isLastProcess: flag,
  code: text,
  name: text,
  requirement: text,
  timingUnit: integer,
  timingUnitText: text,
  workingHours: real,
  preparationTime: real,
  schemeNo: text,
  workmanshipProcessMaterial: listOf(WorkmanshipProcessMaterial),
  workmanshipProcessQueryProductionMaterials: listOf(WorkmanshipProcessQueryProductionMaterial),
  workmanshipProcessQueryProductionTools: listOf(WorkmanshipProcessQueryProductionTool),
  pricingMethods: listOf(PricingMethod),
});
/**
 * In the rework route the entries written after the spread of these fields replace the plain
 * nested lists; the order matters, since a spread placed last would bring the plain lists back.
 */
export type WorkmanshipProcess = RecordOf<typeof WorkmanshipProcess>;

/** The route of an order: the processes that it goes through. */
export const WorkmanshipInfo = record('WorkmanshipInfo', {
  code: text,
  name: text,
  processType: integer,
  description: text,
  remark: text,
  processTypeText: text,
  workmanshipProcess: listOf(WorkmanshipProcess),
  workmanshipAttachments: listOf(DocumentFile),
});
/**
 * `lenientRecord` casts its wrapped fields back to the type of the plain ones. The compiler
 * therefore sees the same field types for the lenient route, and won't point out where a value was
 * dropped for having the wrong type.
 */
export type WorkmanshipInfo = RecordOf<typeof WorkmanshipInfo>;

/** Like `record`, but a value of the wrong type counts as missing. */
const lenientRecord = <Fields extends RecordFields>(name: string, fields: Fields) =>
  record(
    name,
    Object.fromEntries(Object.entries(fields).map(([key, kind]) => [key, lenient(kind)])) as Fields,
  );

/** In the route of a rework order, the server may send values of any type. One wrong value must not hide the rest. */
export const ReworkRoute = lenientRecord('ReworkRoute', {
  ...WorkmanshipInfo.fields,
  workmanshipProcess: rowsOf(
    lenientRecord('ReworkRouteProcess', {
      ...WorkmanshipProcess.fields,
      workmanshipProcessMaterial: rowsOf(
        lenientRecord('ReworkRouteMaterial', WorkmanshipProcessMaterial.fields),
      ),
      workmanshipProcessQueryProductionMaterials: rowsOf(
        lenientRecord('ReworkRouteDocument', WorkmanshipProcessQueryProductionMaterial.fields),
      ),
      workmanshipProcessQueryProductionTools: rowsOf(
        lenientRecord('ReworkRouteTool', WorkmanshipProcessQueryProductionTool.fields),
      ),
    }),
  ),
});

/** A process as an order has planned it. */
export const ProductionWorkOrderProcess = record('ProductionWorkOrderProcess', {
  ...processSettingKeys,
  productionWorkOrderProcessId: text,
  workmanshipProcessId: text,
  workmanshipName: text,
  processId: text,
  processCode: text,
  processName: text,
  assignTaskQuantity: real,
  processQuantity: real,
  standardWorkingTime: text,
});
