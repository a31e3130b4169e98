import { useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { formatDouble } from '#/core/format/formats';
import type { FormField, OwnRow, TextKey } from '#/kit/form/fields';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { decimalsTo } from '#/ui/inputs/typing';
import { pickTime } from '#/ui/overlays/overlays';
import {
  pickOrderOfReport,
  pickProducer,
  pickProducerDepartment,
  pickTaskOfReport,
  scanOrderOfReport,
  scanTaskOfReport,
} from './headChoices';
import type { ProcessReport } from './ProcessReport';
import { pieceRateOf, quantityOfPieceRate, reportPlacesOf } from './rules/quantities';

type Row = FormField<ProcessReport>;

const isNew = ({ reportId }: ProcessReport) => !reportId;

const shown = (
  label: string,
  value: TextKey<ProcessReport> | ((report: ProcessReport) => string | undefined),
): Row =>
  typeof value === 'function'
    ? { kind: 'shown', label, hint: '--', text: value }
    : { kind: 'shown', label, hint: '--', key: value };

const timeRow = (label: string, key: 'workStartTime' | 'workEndTime', hint: string): Row => ({
  kind: 'picked',
  label,
  key,
  hint,
  async pick(report) {
    const time = await pickTime(hint, report[key]);
    return time ? { [key]: time } : undefined;
  },
});

/** Sets the report quantity while it is typed. What is typed stays until the row is left: "1" may become "10". */
function PieceRateRow({ title, required, disabled, value, values, change }: OwnRow<string, ProcessReport>) {
  const [typed, setTyped] = useState<string>();
  function take(text: string) {
    setTyped(text);
    if (!text) return change({ pieceRateAuxiliaryUnitQuantity: '' });
    const reportWorkQuantity = quantityOfPieceRate(values, text);
    change({ reportWorkQuantity, pieceRateAuxiliaryUnitQuantity: pieceRateOf(values, reportWorkQuantity) });
  }
  return (
    <ShortTextRow
      title={title}
      required={required}
      disabled={disabled}
      hint={disabled ? '--' : '请输入本次辅助单位数量'}
      suffix={`(${values.pieceRateAuxiliaryUnitName})`}
      keyboard="decimal"
      clean={decimalsTo(4)}
      value={typed ?? value}
      onChange={take}
      onBlur={() => setTyped(undefined)}
    />
  );
}

/** The section 报工信息. */
export const processHeadRows: readonly Row[] = [
  {
    kind: 'picked',
    label: '工单编号',
    key: 'productionWorkOrderNo',
    hint: '请选择工单',
    isFor: isNew,
    pick: pickOrderOfReport,
    scan: scanOrderOfReport,
  },
  {
    kind: 'picked',
    label: '任务编号',
    key: 'produceTaskNo',
    hint: '请选择任务',
    hasStar: true,
    isFor: isNew,
    pick: pickTaskOfReport,
    scan: scanTaskOfReport,
  },
  shown(
    '工单类型',
    report => report.workOrderTypeText ?? (report.workOrderType === REWORK_ORDER ? '返工工单' : '生产工单'),
  ),
  shown('工序名称', 'processManageName'),
  shown('关联计划编号', 'producePlanNo'),
  shown('关联项目', 'projectNo'),
  shown('关联订单', 'orderNo'),
  shown('生产方式', 'productionMethodText'),
  shown('排程开始时间', report => showDateTime(report.scheduleStartDate)),
  shown('排程结束时间', report => showDateTime(report.scheduleEndDate)),
  shown('扣料方式', 'deductionMethodText'),
  shown('倒冲扣料仓库', 'backFlushingWarehouseName'),
  shown('报工模式', 'processReportingText'),
  shown('报工确认方式', 'processReportWorkConfirmText'),
  shown('物料BOM', 'bomNo'),
  shown('生产工艺', 'workmanshipName'),
  shown('任务数量', report => formatDouble(report.taskQuantity || null)),
  shown('指定车间', 'workShopName'),
  shown('生产设备', 'equipmentName'),
  {
    kind: 'picked',
    label: '生产人',
    key: 'producerUserName',
    hasStar: true,
    isFor: report => report.choosesProducer,
    pick: pickProducer,
  },
  {
    kind: 'picked',
    label: '生产部门',
    key: 'producerOuName',
    hasStar: true,
    isFor: report => report.choosesDepartment,
    pick: pickProducerDepartment,
  },
  { kind: 'date', label: '报工日期', key: 'reportWorkDate', hint: '请选择报工日期', hasStar: true },
  timeRow('作业开始时间', 'workStartTime', '请选择开始时间'),
  timeRow('作业结束时间', 'workEndTime', '请选择结束时间'),
  {
    kind: 'quantity',
    label: '报工数量',
    key: 'reportWorkQuantity',
    hint: '请输入本次工序报工数量',
    hasStar: true,
    places: reportPlacesOf,
  },
  {
    kind: 'own',
    label: '辅助单位数量',
    key: 'pieceRateAuxiliaryUnitQuantity',
    hasStar: true,
    isShown: report => !!report.pieceRateAuxiliaryUnitName,
    draw: row => <PieceRateRow {...row} />,
  },
];
