import { showDate } from '#/core/format/dates';
import type { Field } from '#/kit/detail/Field';
import { EnumColor } from '#/kit/status/EnumColor';
import { Pill } from '#/ui/labels/Pill';
import type { MesStorageDetailResponseModel as Document } from './records/materialDocuments';

type Rows = readonly Field<Document>[];

/** `texts` are shown for the values 0, 1, 2 … if the server sends no text. */
const status = (
  label: string,
  name: 'approvalStatus' | 'completeStatus' | 'finishStatus',
  texts: readonly string[],
): Field<Document> => [
  label,
  (document: Document) => {
    const value = document[name] ?? -1;
    const text = document[`${name}Text`] || texts[value];
    const colour = EnumColor.getColor('mes', name === 'finishStatus' ? 'endStatus' : name, value);
    return text && <Pill colour={colour}>{text}</Pill>;
  },
];

const approval = status('审核状态', 'approvalStatus', ['未审核', '审核中', '已审核', '反审中']);

const workOrder: Rows = [
  ['关联工单', 'productionWorkOrderNo'],
  ['生产计划', 'producePlanNo'],
  ['关联订单', 'orderNo'],
  ['生产部门', 'productionDepartmentName'],
  ['指定车间', 'workShopName'],
  ['指定产线', 'productionLineName'],
];

/** The first tab of an apply. `type` stands before the work order. */
export const materialApplyFields = (dateLabel: string, warehouseLabel: string, ...type: Rows): Rows => [
  ['申请单号', 'applyNo'],
  approval,
  status('完成状态', 'completeStatus', ['未完成', '部分完成', '已完成']),
  status('完结状态', 'finishStatus', ['未完结', '已完结']),
  ...type,
  ...workOrder,
  [warehouseLabel, 'warehouseName'],
  [dateLabel, 'applyDate', showDate],
  ['申请人', 'managerName'],
  ['申请部门', 'managerDepartmentName'],
  ['备注', 'remark'],
];

/** The first tab of the other documents. `own` stands after the work order. */
export const materialOrderFields = (numberLabel: string, ...own: Rows): Rows => [
  [numberLabel, 'no'],
  approval,
  ['来源单据', 'sourceNo'],
  ...workOrder,
  ...own,
  ['经办人', 'managerName'],
  ['经办部门', 'managerDepartmentName'],
  ['备注', 'remark'],
];
