import type { ReactNode } from 'react';
import { showDate, showDateTime } from '#/core/format/dates';
import { formatDouble, formatTaskDuration } from '#/core/format/formats';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { stateField } from '#/kit/status/states';
import { SequenceNoInfoPage } from '#/modules/production/pages';
import {
  BY_ORDER_REPORT,
  BY_PROCESS_REPORT,
  NOT_REVIEWED,
  REWORK_ORDER,
} from '#/modules/production/shared/codes';
import { mesFiles } from '#/modules/production/shared/mesFiles';
import { ProductRows, showQuantity } from '#/modules/production/shared/ProductRow';
import { type Kind, required } from '#/records/codec';
import { push } from '#/stack';
import {
  WorkOrderReportWorkInfoResponseModel as OrderReport,
  type WorkOrderReportWorkMaterial,
  type WorkOrderReportWorkProduct,
} from './records/orderReports';
import {
  ProcessReportWorkInfoResponseModel,
  type ProcessReportWorkMaterial,
  type ProcessReportWorkProduct,
} from './records/processReports';
import { orderReports, processReports, type ReportKind, reportPageActions } from './reportKinds';

interface ReportDetail<Report> {
  kind: ReportKind;
  as: Kind<Report, null>;
  fields: readonly Field<Report>[];
  /** The tabs between the first one and the files. One with `isShown` appears when the report is loaded. */
  tabs: readonly { title: string; isShown?(report: Report): boolean; draw(report: Report): ReactNode }[];
  files(report: Report): readonly Attachment[];
  blobFileType: number;
}

function reportDetailPage<Report extends { approvalStatus: number | null }>(detail: ReportDetail<Report>) {
  const { kind, as, fields, tabs, files, blobFileType } = detail;
  return detailPage<Report, { id: string }>({
    title: `${kind.name}详情`,
    load: ({ id }, signal) => XHttp.get(kind.service + path`info/${id}`, { as: required(as), signal }),
    tabs: (_, report) => [
      { title: '报工信息', draw: report => <Fields of={report} fields={fields} /> },
      ...tabs.filter(({ isShown }) => !isShown || (report && isShown(report))),
      {
        title: '附件信息',
        draw: report => (
          <BusinessAttachmentSection
            value={files(report)}
            blobFileType={blobFileType}
            blobConfig={mesFiles}
          />
        ),
      },
    ],
    actions: (report, { id }) => (report.approvalStatus === NOT_REVIEWED ? reportPageActions(kind, id) : []),
  });
}

type Serials = readonly { sequenceNo: string | null }[];

const serialsLabel = (serials: Serials) =>
  serials.length > 0 && {
    text: '序列号',
    open: () => push(SequenceNoInfoPage, { sequenceNos: serials.map(({ sequenceNo }) => sequenceNo) }),
  };

const outputRow = (product: ProcessReportWorkProduct | WorkOrderReportWorkProduct, serials: Serials) => ({
  name: product.productName,
  productId: product.productId,
  code: product.productCode,
  labels: [
    product.productCode,
    product.skuName,
    product.specification,
    product.unitName,
    serialsLabel(serials),
  ],
  moreLabels: [
    'produceDate' in product && showDate(product.produceDate),
    product.outputTypeText,
    product.batchNo,
  ],
  figure: showQuantity(product.reportWorkQuantity),
  shares: [product.qualifiedQuantity, product.reworkQuantity, product.scrapQuantity],
});

const materialRow = (material: ProcessReportWorkMaterial | WorkOrderReportWorkMaterial) => ({
  name: material.productName,
  labels: [
    material.isReversePunchingMaterial && '倒扣料',
    material.skuName,
    material.injectionUnitName,
    material.specification,
  ],
  figure: showQuantity(material.realityMaterialQuantity),
});

const headFields = [
  ['关联订单', 'orderNo'],
  ['关联项目', 'projectNo'],
  stateField('mes', '审核状态', 'approvalStatus'),
  stateField('mes', '确认状态', 'confirmStatus'),
] as const;

const confirmFields = [
  ['确认人', 'confirmUserName'],
  ['确认时间', 'confirmTime', showDateTime],
] as const;

const orderTypeOf = ({ workOrderType }: { workOrderType: number }) =>
  workOrderType === REWORK_ORDER ? '返工工单' : '生产工单';

function showPieceRate({
  pieceRateAuxiliaryUnitQuantity: quantity,
  pieceRateAuxiliaryUnitName: unit,
}: ProcessReportWorkInfoResponseModel) {
  return unit ? `${showQuantity(quantity)} (${unit})` : showQuantity(quantity);
}

export const ProcessReportWorkDetailPage = reportDetailPage<ProcessReportWorkInfoResponseModel>({
  kind: processReports,
  as: ProcessReportWorkInfoResponseModel,
  fields: [
    ['报工单编号', 'processReportWorkNo'],
    ...headFields,
    ['工序名称', 'processManageName'],
    ['生产人', 'producerUserName'],
    ['生产部门', 'producerOuName'],
    ['生产设备', 'equipmentName'],
    ['报工日期', 'reportWorkDate', showDate],
    ['作业开始时间', 'workStartTime'],
    ['作业结束时间', 'workEndTime'],
    ['报工数量', report => showQuantity(report.reportWorkQuantity)],
    ['辅助单位数量', showPieceRate],
    ['任务编号', 'produceTaskNo'],
    ['关联工单编号', 'productionWorkOrderNo'],
    ['工单类型', report => report.workOrderTypeText ?? orderTypeOf(report)],
    ['关联计划编号', 'producePlanNo'],
    ['排程开始时间', 'scheduleStartDate', showDateTime],
    ['排程结束时间', 'scheduleEndDate', showDateTime],
    ['扣料方式', 'deductionMethodText'],
    ['报工模式', 'processReportingText'],
    ['预计任务用时', report => formatTaskDuration(report.scheduleStartDate, report.scheduleEndDate)],
    ['指定车间', 'workShopName'],
    ['指定产线', 'productionLineName'],
    ['生产工艺', 'workmanshipName'],
    ['任务数量', report => showQuantity(report.taskQuantity)],
    ...confirmFields,
  ],
  tabs: [
    {
      title: '产品信息',
      draw: report => (
        <ProductRows rows={report.processReportWorkProducts}>
          {product => ({
            ...outputRow(product, product.processReportWorkProductSequenceNos),
            ...((product.reportWorkQuantity ?? 0) <= -1 && { figure: '不限制' }),
          })}
        </ProductRows>
      ),
    },
    {
      title: '扣料信息',
      isShown: report => report.deductionMethod === BY_PROCESS_REPORT,
      draw: report => (
        <ProductRows rows={report.processReportWorkMaterials}>
          {material => ({
            ...materialRow(material),
            moreLabels: [serialsLabel(material.processReportWorkMaterialSequenceNos)],
          })}
        </ProductRows>
      ),
    },
    {
      title: '不良现象',
      isShown: report => report.processReportWorkDefectPhenomena.length > 0,
      draw: report => (
        <ProductRows rows={report.processReportWorkDefectPhenomena}>
          {defect => ({ name: defect.defectName ?? '--', figure: showQuantity(defect.defectQuantity) })}
        </ProductRows>
      ),
    },
  ],
  files: report => report.processReportWorkAttachments,
  blobFileType: 6,
});

export const WorkSheetReportDetailPage = reportDetailPage<OrderReport>({
  kind: orderReports,
  as: OrderReport,
  fields: [
    ['报工单编号', 'workOrderReportWorkNo'],
    ...headFields,
    ['生产人', 'producerUserName'],
    ['生产部门', 'producerOuName'],
    ['报工日期', 'reportWorkDate', showDate],
    ['开始时间', 'starTime', showDateTime],
    ['结束时间', 'endTime', showDateTime],
    ['实际工时(小时)', report => formatDouble(report.actualWorkingHours)],
    ['报工数量', report => showQuantity(report.reportWorkQuantity)],
    ['关联工单编号', 'productionWorkOrderNo'],
    ['工单类型', orderTypeOf],
    ['关联计划编号', 'producePlanNo'],
    ['扣料方式', 'deductionMethodText'],
    ['报工模式', 'processReportingText'],
    ['生产工艺', 'workmanshipName'],
    ...confirmFields,
  ],
  tabs: [
    {
      title: '产品信息',
      draw: report => (
        <ProductRows rows={report.workOrderReportWorkProducts}>
          {product => outputRow(product, product.reportWorkProductSequenceNos)}
        </ProductRows>
      ),
    },
    {
      title: '生产扣料',
      isShown: report => report.deductionMethod === BY_ORDER_REPORT,
      draw: report => <ProductRows rows={report.workOrderReportWorkMaterials}>{materialRow}</ProductRows>,
    },
  ],
  files: report => report.workOrderReportWorkAttachments,
  blobFileType: 7,
});
