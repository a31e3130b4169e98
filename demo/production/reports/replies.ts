import { midnightOf } from '../../warehouse/replies';
import { exact } from '../../warehouse/Stock';
import type { Keys } from '../../warehouse/Store';
import { coded } from '../codes';
import { mainOutputOf, plannedTotal } from '../figures';
import {
  batchOf,
  craftKeys,
  materialKeys,
  materialSent,
  orderNameKeys,
  personKeys,
  planKeys,
  purposeOf,
  skuKeys,
  workKeys,
} from '../keys';
import { productLine, warehouseNames } from '../orders/orderReplies';
import type { Report, ReportedOutput, Usage } from '../Plant';
import { outputId } from './lifeCycle';

export function reportRow(report: Report): Keys {
  const { order, task, created, edited, confirmed } = report;
  const { name, productCode } = order.craft.outputs[0]!.sku;
  const { reported: _, ...qualities } = mainOutputOf([report], order);
  return {
    ...orderNameKeys(order),
    ...planKeys(order),
    ...(task ? workKeys(task) : { productionQuantity: plannedTotal(order), remarks: null }),
    ...coded({ approvalStatus: report.approval, confirmStatus: confirmed ? 1 : 0, createSource: 1 }),
    ...personKeys(edited?.by, 'lastEditUser'),
    ...personKeys(confirmed?.by, 'confirmUser'),
    ...qualities,
    ...report.kept,
    id: report.id,
    [`${report.kind.prefix}No`]: report.no,
    reportWorkDate: midnightOf(report.day),
    reportWorkQuantity: report.quantity,
    reportWorkProductCount: report.outputs.length,
    mainProductName: name,
    mainProductCode: productCode,
    creatorId: created.by.id,
    createUserName: created.by.name,
    creationTime: created.time,
    lastEditTime: edited?.time ?? null,
    confirmTime: confirmed?.time ?? null,
  };
}

function productRow(report: Report, row: ReportedOutput) {
  const { order } = report;
  const { sku, type, ratio } = row.output;
  const planned = productLine(order, row.output);
  return {
    ...skuKeys(sku),
    ...purposeOf(order),
    ...craftKeys(order.craft),
    ...coded({ outputType: type, processType: 0 }),
    ...row.kept,
    id: outputId(report, row),
    index: planned.sort,
    jointNo: planned.jointProductionNo,
    unitId: sku.basicUnit.id,
    unitName: sku.basicUnit.name,
    unitDecimalPlaces: sku.basicUnit.decimals,
    conversionRate: 1,
    batchNo: batchOf(order),
    outputRatio: ratio,
    costSharingRatio: planned.sharingRatio,
    reportWorkQuantity: row.quantity,
    basicUnitReportWorkQuantity: row.quantity,
    qualifiedQuantity: row.good,
    reworkQuantity: row.rework,
    scrapQuantity: row.scrap,
    [report.kind.productSerialsKey]: row.serials,
  };
}

export function usageRow(report: Report, usage: Usage) {
  const { order, task, kind } = report;
  const { material, standard, actual } = usage;
  const keys = materialKeys(order.craft, material);
  return {
    ...keys,
    ...orderNameKeys(order),
    ...(task && workKeys(task)),
    id: `${report.id}-uses-${keys.id}`,
    sort: report.usages.indexOf(usage) + 1,
    [`${kind.prefix}Id`]: report.id,
    [`${kind.prefix}MaterialRelationId`]: keys.id,
    workmanshipProcessMaterialId: keys.id,
    basicUnitInjectionQuantity: keys.basicUnitQuantity,
    standardMaterialQuantity: standard,
    basicUnitStandardMaterialQuantity: exact(standard * material.unit.rate),
    realityMaterialQuantity: actual,
    basicUnitRealityMaterialQuantity: exact(actual * material.unit.rate),
    [`${kind.prefix}MaterialSequenceNos`]: usage.serials.map(sequenceNo => ({
      sequenceNo,
      warehouseStockSerialNumberId: `serial-${sequenceNo}`,
    })),
  };
}

/** The reply for the detail page. */
export function reportInfo(report: Report): Keys {
  const { prefix } = report.kind;
  return {
    ...reportRow(report),
    [`${prefix}Products`]: report.outputs.map(row => productRow(report, row)),
    [`${prefix}Materials`]: report.usages.map(usage => usageRow(report, usage)),
    [`${prefix}Attachments`]: report.files,
    ...(!report.task && {
      reportWorkDeliveryDetails: report.deliveries.map(row => ({
        ...skuKeys(report.outputs.find(({ output }) => output.sku.id === row.skuId)!.output.sku),
        ...row,
      })),
    }),
  };
}

/** The reply for a form. It also has the warehouses and the back-flush rows, but not the issue limit. */
export function reportForForm(report: Report): Keys {
  const { prefix } = report.kind;
  const { materialIssueLimit: _, materialIssueLimitText: __, ...info } = reportInfo(report);
  return {
    ...info,
    ...warehouseNames('backFlushing'),
    [`${prefix}BackFlushMaterials`]: (report.backFlush?.lines ?? []).map((line, index) => ({
      ...materialKeys(report.order.craft, materialSent(report.order, line.kept, prefix)),
      ...line.kept,
      id: `${report.id}-back-flush-${index + 1}`,
      sort: index + 1,
      [`${prefix}Id`]: report.id,
      outBoundQuantity: line.quantity,
    })),
  };
}
