import type { FormField } from '#/kit/form/fields';
import { REWORK_ORDER } from '#/modules/production/shared/codes';
import { ProductRow, showQuantity } from '#/modules/production/shared/ProductRow';
import { reportFileSection } from '#/modules/production/shared/reportFileSection';
import type { OrderOutput, OrderReportHead } from './records/orderReportForm';

// What the form for saving and the form for confirming both show.

const FILE_TYPE = 7;

export const orderKindRows: readonly Extract<FormField<OrderReportHead>, { kind: 'shown' }>[] = [
  {
    kind: 'shown',
    label: '工单类型',
    text: ({ workOrderType }) => (workOrderType === REWORK_ORDER ? '返工工单' : '生产工单'),
  },
  { kind: 'shown', label: '关联计划', key: 'producePlanNo', hint: '--' },
];

export const orderOutputSection = {
  title: '产品信息',
  lines: 'workOrderReportWorkProducts',
  fixed: true,
  emptyText: '暂无数据',
  subject: () => undefined, // the first row names the product
} as const;

/** The name and the labels of a product. */
export const outputNameRow = ({ showsQuantity = false } = {}): FormField<OrderOutput> => ({
  kind: 'own',
  label: '产品',
  key: 'productName',
  draw: ({ values: line }) => (
    <div className="-mt-10 mx-15 border-line border-b">
      <ProductRow
        name={line.productName}
        labels={[line.skuName, line.specification, line.unitName]}
        moreLabels={[line.outputTypeText, line.batchNo]}
        figure={showsQuantity && showQuantity(line.reportWorkQuantity)}
      />
    </div>
  ),
});

export const orderFileSection = (options: { canChange: boolean }) =>
  reportFileSection('workOrderReportWorkAttachments', FILE_TYPE, options);
