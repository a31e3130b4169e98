import { only, words } from '#/core/words';
import type { MaterialLine } from '#/modules/production/deduction/records/deductionLines';
import type {
  AllHistoryMaterialListItem,
  ProduceWorkOrderMaterialItem,
} from '#/modules/production/deduction/records/materials';
import { lineOfBomMaterial, reportKeysOfLine } from '#/modules/production/deduction/rules/materialLines';
import { recountedMaterials } from '#/modules/production/deduction/rules/usage';
import type { ReportedTask } from '#/modules/production/processReport/ProcessReport';
import { hasSerials } from '#/modules/stock';
import { mainOutputOf } from './quantities';

// The material lines of a process report, from each of their three sources.

const TASK_KEYS = words(
  'produceTaskId produceTaskNo workmanshipId workmanshipName productionWorkOrderProcessId',
);
const PROCESS_KEYS = words('processManageId processManageName processManageNumber');

function completed(
  task: ReportedTask,
  lines: readonly Omit<MaterialLine, 'processReportWorkMaterialSequenceNos'>[],
) {
  const main = mainOutputOf(task);
  const ofTask = lines.map(line => ({
    ...line,
    ...reportKeysOfLine(task, main),
    ...only(task, TASK_KEYS),
    processReportWorkMaterialSequenceNos: [],
    ...(hasSerials(line) && { realityMaterialQuantity: 0 }),
  }));
  return recountedMaterials(ofTask, main?.reportWorkQuantity, task.materialIssueLimit);
}

/** The materials of a standard task. They are added without a choice by the user. */
export const standardMaterials = (task: ReportedTask, items: readonly ProduceWorkOrderMaterialItem[]) =>
  completed(
    task,
    items.map(item => ({
      ...lineOfBomMaterial(item),
      processReportWorkMaterialRelationId: item.id,
      workmanshipProcessId: task.workmanshipProcessId,
      processManageNumber: item.processNumber,
      sort: item.number,
    })),
  );

export const materialsFromBom = (task: ReportedTask, items: readonly ProduceWorkOrderMaterialItem[]) =>
  completed(
    task,
    items.map(item => ({
      ...item,
      // If a SKU is chosen twice, its back-flush rows find their line by this id.
      ...(items.some(other => other !== item && other.skuId === item.skuId) && {
        processReportWorkMaterialRelationId: item.id,
      }),
      ...only(task, PROCESS_KEYS),
      workmanshipProcessMaterialId: item.workmanshipProcessId,
      basicUnitInjectionQuantity: item.basicUnitQuantity,
      sort: item.number,
    })),
  );

export const materialsFromHistory = (task: ReportedTask, items: readonly AllHistoryMaterialListItem[]) =>
  completed(
    task,
    items.map(item => ({
      ...item,
      ...only(task, PROCESS_KEYS),
      workmanshipProcessId: task.workmanshipProcessId,
      basicUnitQuantity: item.basicUnitInjectionQuantity,
    })),
  );
