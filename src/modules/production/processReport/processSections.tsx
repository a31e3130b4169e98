import type { FormField } from '#/kit/form/fields';
import type { FormSection } from '#/kit/form/sections';
import { processDeduction } from '#/modules/production/deduction/Deduction';
import { materialsRow } from '#/modules/production/deduction/materialsRow';
import { SelectAllHistoryMaterialPage, SelectMaterialBomPage } from '#/modules/production/pages';
import { ProductRow, showQuantity } from '#/modules/production/shared/ProductRow';
import { reportFileSection } from '#/modules/production/shared/reportFileSection';
import { push } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Stepper } from '#/ui/inputs/Stepper';
import { chooseAction } from '#/ui/overlays/overlays';
import { deductsMaterials, type ProcessReport } from './ProcessReport';
import type { OutputLine } from './records/processForm';
import { materialsFromBom, materialsFromHistory } from './rules/processMaterials';
import { hasNoShare } from './rules/quantities';

type Section = FormSection<ProcessReport, {}>;

const FILE_TYPE = 6;

const gradeRow = (
  label: string,
  key: 'qualifiedQuantity' | 'reworkQuantity' | 'scrapQuantity',
): FormField<OutputLine> => ({ kind: 'quantity', label, key, hint: '0', unit: line => line.unitName });

export const outputSection: Section = {
  title: '产品信息',
  lines: 'products',
  fixed: true,
  emptyText: '暂无数据',
  info: [
    ['产品名称', 'productName'],
    ['辅助属性', 'skuName'],
    ['规格型号', 'specification'],
    ['产出类型', 'outputTypeText'],
    ['批次号', 'batchNo'],
    ['产品报工数量', line => (hasNoShare(line) ? '不限制' : showQuantity(line.reportWorkQuantity))],
  ],
  fields: [
    gradeRow('合格品数量', 'qualifiedQuantity'),
    gradeRow('返工品数量', 'reworkQuantity'),
    gradeRow('报废品数量', 'scrapQuantity'),
  ],
};

export const defectSection: Section = {
  title: '不良现象',
  isShown: ({ defects }) => defects.length > 0,
  fields: [
    {
      kind: 'own',
      label: '不良现象',
      key: 'defects',
      draw: ({ value: defects, onChange }) => (
        <div className="bg-card px-15">
          {defects.map((row, index) => (
            <ProductRow
              key={index}
              name={row.defectName || '--'}
              labels={[row.defectCode]}
              figure={
                <Stepper
                  label={row.defectName || undefined}
                  value={row.defectQuantity}
                  onChange={defectQuantity =>
                    onChange(defects.map(other => (other === row ? { ...row, defectQuantity } : other)))
                  }
                />
              }
            />
          ))}
        </div>
      ),
    },
  ],
};

const SOURCES_NOTE =
  '备注：1.如选择其他工序报工单，则系统会查询最近一次相同BOM、工艺、工序的报工的工序报工单，并取出其实扣料清单中的物料供用户选择。\n' +
  '2.如选择物料BOM，则系统会获取当前工艺关联的BOM的物料清单，供用户选择 。';

/** The choice replaces all materials. Choosing in one picker clears the choice of the other. */
function pickMaterials(report: ProcessReport) {
  const { productionWorkOrderId, workOrderType, bomId, workmanshipId, workmanshipProcessId } = report;
  const cleared = { backFlushRows: [], pickedFromBom: [], pickedFromHistory: [] };
  async function fromHistory() {
    const process = { bomId, workmanshipProcessId, workmanshipId };
    const items = await push(SelectAllHistoryMaterialPage, { ...process, current: report.pickedFromHistory });
    return items && { ...cleared, pickedFromHistory: items, materials: materialsFromHistory(report, items) };
  }
  async function fromBom() {
    const process = { productionWorkOrderId, processManagerId: workmanshipProcessId, workOrderType };
    const items = await push(SelectMaterialBomPage, { ...process, current: report.pickedFromBom });
    return items && { ...cleared, pickedFromBom: items, materials: materialsFromBom(report, items) };
  }
  return chooseAction<Partial<ProcessReport> | undefined>(SOURCES_NOTE, [
    { label: '其它工序报工单', run: fromHistory },
    { label: '物料BOM', run: fromBom },
  ]);
}

export const processMaterialSection: Section = {
  title: '生产扣料',
  isShown: deductsMaterials,
  fields: [
    materialsRow(processDeduction),
    {
      kind: 'own',
      label: '选择物料来源',
      key: 'pickedFromBom',
      isShown: ({ isStandard }) => isStandard === false,
      draw: ({ title, values, change }) => (
        <div className="flex bg-card p-15">
          <Button onClick={() => pickMaterials(values).then(picked => picked && change(picked))}>
            {title}
          </Button>
        </div>
      ),
    },
  ],
};

export const processFileSection = (options: { canChange: boolean }) =>
  reportFileSection('attachments', FILE_TYPE, options);
