import { only, words } from '#/core/words';
import { processBackFlushBody } from '#/modules/production/deduction/rules/backFlushRows';
import type { ProcessReport } from '#/modules/production/processReport/ProcessReport';
import type { OutputLine } from '#/modules/production/processReport/records/processForm';
import { defectsToSend } from './defects';
import { mainOutputOf, yieldRateOf } from './quantities';

const HEAD_KEYS = [
  ...words('workOrderType isStandard processReportWorkNo produceTaskId produceTaskNo taskQuantity'),
  ...words('productionWorkOrderId productionWorkOrderNo projectId projectNo projectName'),
  ...words('productionMethod scheduleStartDate scheduleEndDate deductionMethod processReporting'),
  ...words('workShopId productionLineId bomId bomNo workmanshipId workmanshipName'),
  ...words('productionWorkOrderProcessId workmanshipProcessId'),
  ...words('processManageId processManageName processManageNumber'),
  ...words('equipmentId equipmentName workGroupTypeId workGroupTypeName'),
  ...words('producerUserId producerUserName producerOuId producerOuName remarks'),
  ...words('reportWorkDate workStartTime workEndTime reportWorkQuantity'),
  ...words('conversionRatio pieceRateAuxiliaryUnit processReportWorkConfirm'),
  ...words('backFlushingWarehouseName backFlushingWarehouseId'),
];
const PLAN_KEYS = words('producePlanId producePlanNo');
const PIECE_RATE_KEYS = words('pieceRateAuxiliaryUnitName pieceRateAuxiliaryUnitQuantity');

const PRODUCT_KEYS = [
  ...words('index orderId orderNo jointNo producePlanProductId'),
  ...words('productId productCode productName skuId skuCode skuName'),
  ...words('unitId unitName unitDecimalPlaces basicUnitId basicUnitName basicUnitDecimalPlaces'),
  ...words('conversionRate batchNo produceDate reportWorkQuantity outputType outputRatio costSharingRatio'),
];

/** An emptied row counts as 0. */
const gradesOf = (line: OutputLine) => ({
  qualifiedQuantity: line.qualifiedQuantity ?? 0,
  reworkQuantity: line.reworkQuantity ?? 0,
  scrapQuantity: line.scrapQuantity ?? 0,
});

/** For a new report and for a changed one. */
export function processReportBody(report: ProcessReport) {
  const main = mainOutputOf(report);
  return {
    ...only(report, HEAD_KEYS),
    ...(report.producePlanId && only(report, PLAN_KEYS)),
    ...(report.pieceRateAuxiliaryUnitName && only(report, PIECE_RATE_KEYS)),
    workProcessOrderYieldRate: main ? yieldRateOf(main) : 0,
    processReportWorkProducts: report.products.map(line => ({
      ...only(line, PRODUCT_KEYS),
      ...gradesOf(line),
      yieldRate: yieldRateOf(line),
    })),
    processReportWorkMaterials: report.materials,
    processReportWorkBackFlushMaterials: processBackFlushBody(report.backFlushRows),
    processReportWorkDefectPhenomena: defectsToSend(report.defects),
    processReportWorkAttachments: report.attachments,
  };
}

export const processConfirmationBody = ({ reportId, products }: ProcessReport) => ({
  id: reportId,
  isConfirmReportWork: true,
  reportWorkProducts: products.map(line => ({
    productKeyId: line.id,
    ...only(line, words('productName productId skuId outputType reportWorkSequenceNos')),
    ...gradesOf(line),
  })),
});
