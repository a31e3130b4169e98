/*
 * Shows one inspection, loaded by its id, on two tabs. Both tabs draw the same loaded record
 * through a list of fields, one for the request and one for the result, so changing tabs needs no
 * second request of its own.
 */
import { showDate, showDateTime } from '#/core/format/dates';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { EnumColor } from '#/kit/status/EnumColor';
import { Pill } from '#/ui/labels/Pill';
import type { QualityInspectionQcDetailResponseModel as Inspection } from './records/inspections';
import { loadInspection } from './requests';

/**
 * The colour comes from the number and the words from the server's text. Without a text the pill
 * still appears, with '--'.
 */
const showState = ({ completionStatus, completionStatusText }: Inspection) => (
  <Pill colour={EnumColor.getColor('mes', 'endStatus', completionStatus)}>
    {completionStatusText || '--'}
  </Pill>
);

/**
 * A field is a label with a key, optionally followed by a formatter, or a label with a function
 * that gets the whole record, as `showState` does.
 */
const requestFields: readonly Field<Inspection>[] = [
  ['送检单号', 'no'],
  ['关联订单', 'orderNo'],
  ['关联项目', 'projectNo'],
  ['检验类型', 'inspectionTypeText'],
  ['完成状态', showState],
  ['计划编号', 'producePlanNo'],
  ['工单编号', 'productionWorkOrderNo'],
  ['任务编号', 'produceTaskNo'],
  ['工序名称', 'processManageName'],
  ['开始时间', 'startTime', showDateTime],
  ['结束时间', 'endTime', showDateTime],
  ['申请部门', 'applyDepName'],
  ['申请人', 'applyUserName'],
  ['产品名称', 'productName'],
  ['辅助属性', 'skuName'],
  ['SKU编码', 'skuCode'],
  ['批次号', 'batchNo'],
];

const resultFields: readonly Field<Inspection>[] = [
  ['检验报告编号', 'reportNumber'],
  ['检验结果', 'inspectionResultsEnumText'],
  ['检验日期', 'inspectionTime', showDate],
  ['检验部门', 'inspectionDepName'],
  ['检验员', 'inspectionUserName'],
  ['检验报告', 'fileName'],
];

export default detailPage<Inspection, { id: string }>({
  title: '检验记录详情',
  load: ({ id }, signal) => loadInspection(id, signal),
  tabs: () => [
    { title: '送检信息', draw: inspection => <Fields of={inspection} fields={requestFields} /> },
    { title: '检验信息', draw: inspection => <Fields of={inspection} fields={resultFields} /> },
  ],
});
