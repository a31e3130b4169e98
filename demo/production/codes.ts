/*
 * Defines the numbers that production records store as their states, and gives numeric codes the
 * texts that replies show beside them. `coded` finds the texts by the key's name, either in a
 * local array, where the code is the index, or through `textOf` in a named list.
 */
import { textOf } from '../common/enums';

/**
 * The order matters: `isReviewed` accepts everything from `given` on, so a report still counts
 * while its review is being undone.
 */
export const Approval = { none: 0, asked: 1, given: 2, beingUndone: 3 } as const;
export const OrderState = { waiting: 0, running: 1, paused: 2, done: 3, stopped: 4 } as const;
/**
 * Tasks can't be paused, so their numbers differ from those of orders: 2 is done here but paused
 * there.
 */
export const TaskState = { waiting: 0, running: 1, done: 2, stopped: 3 } as const;
export const Result = { none: 0, passed: 1, failed: 2, tolerated: 3 } as const;

/** The texts of each code from 0 on, or the name of the code list that has them. */
const texts = {
  approvalStatus: ['未审核', '审核中', '已审核', '反审中'],
  workOrderType: ['生产工单', '返工工单'],
  workOrderStatus: 'Enums.WorkOrderStatusEnum',
  completeStatus: 'Enums.CompleteStatusEnum',
  confirmStatus: 'Enums.ConfirmStatusEnum',
  productionMethod: [null, '按单生产', '备货生产'],
  deductionMethod: [null, '工单报工扣料', '工序报工扣料'],
  deliveryMethod: [null, '报工确认时交货', '按交货申请交货'],
  processReporting: [null, '按工序顺序报工'],
  processReportWorkConfirm: ['手动确认', '无需确认'],
  materialIssueLimit: ['不限制', 'BOM标准用量', 'BOM最大用量'],
  processType: ['离散工艺'],
  reworkOrderType: [null, '工单返工'],
  producedProductType: ['主产品', '联产品', '副产品'],
  outputType: ['主产品', '联产品', '副产品'],
  qualifiedType: ['合格品', '返工品', '报废品'],
  stockType: ['物料', '成品'],
  createSource: ['网页端', '移动端'],
  finishStatus: ['未完结', '已完结'],
  productionMaterialType: 'Enums.ProductionMaterialTypeEnums',
  inspectionType: [null, '首检', '过程检', '终检'],
  completionStatus: 'QualityInspection.CompletionStatusEnum',
  inspectionResultsEnum: 'QualityInspection.InspectionResultsEnum',
};

/** Each code with its text: `coded({ workOrderType: 1 })` also has `workOrderTypeText`. */
export const coded = (codes: Partial<Record<keyof typeof texts, number>>) =>
  Object.fromEntries(
    Object.entries(codes).flatMap(([key, value]) => {
      // An array has null at 0 where the codes start at 1, so `inspectionType: 1` gives 首检.
      const list = texts[key as keyof typeof texts];
      return [
        [key, value],
        [`${key}Text`, typeof list === 'string' ? textOf(`MES.${list}`, value) : list[value]],
      ];
    }),
  );
