import { formatDate, showDate } from '#/core/format/dates';
import { notice } from '#/core/notices';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { lineKey } from '#/kit/form/lines';
import { busyHere } from '#/kit/load/busyHere';
import { consumeAfterSaving } from '#/kit/numbers/DocumentNumber';
import { backFlushSection } from '#/modules/production/deduction/backFlushSection';
import { orderDeduction } from '#/modules/production/deduction/Deduction';
import { materialsRow } from '#/modules/production/deduction/materialsRow';
import { orderBackFlushProblem } from '#/modules/production/deduction/rules/backFlushProblems';
import { followBackFlushRows, recountedMaterials } from '#/modules/production/deduction/rules/usage';
import type { ChosenOrder } from '#/modules/production/orders/records/orders';
import { WorkSheetReportWorkOrderSelectPage } from '#/modules/production/pages';
import { placesOfProduct } from '#/modules/production/shared/units';
import { push } from '#/stack';
import { InlineRow } from '#/ui/form/FormRow';
import { Stepper } from '#/ui/inputs/Stepper';
import { pickDate } from '#/ui/overlays/overlays';
import { emptyOrderReport, loadOrderReportToEdit, loadReportOnOrder } from './loadOrderReport';
import { orderFileSection, orderKindRows, orderOutputSection, outputNameRow } from './orderReportRows';
import type { OrderOutput } from './records/orderReportForm';
import { loadMayExceedOrder, saveOrderReport } from './requests';
import { type OrderReport, orderReportBody, orderReportProblem } from './rules/orderReport';
import { followingMainOutput, isEnteredOutput, isMainOutput, produceTime } from './rules/outputs';
import { afterTimeChange, afterTypedHours, HOURS_PLACES } from './rules/workTimes';

interface Args {
  id?: string;
  chosen?: ChosenOrder;
  // These are loaded before the form opens.
  mayExceed?: boolean;
  loaded?: Partial<OrderReport>;
}

async function pickOrder({ workOrderType }: OrderReport, mayExceed?: boolean) {
  const chosen = await push(WorkSheetReportWorkOrderSelectPage, {
    initialWorkOrderType: workOrderType,
    excludeReportedOrders: mayExceed,
  });
  return chosen && busyHere(loadReportOnOrder(chosen));
}

const timeRow = (label: string, key: 'starTime' | 'endTime'): FormField<OrderReport> => ({
  kind: 'date',
  withTime: true,
  label,
  key,
  hint: `请选择${label}`,
  hasStar: true,
  follow: (report, time) => afterTimeChange({ ...report, [key]: time }),
});

const headRows = (_: OrderReport, { id, mayExceed }: Args): FormField<OrderReport>[] => [
  {
    kind: 'picked',
    label: '关联工单编号',
    key: 'productionWorkOrderNo',
    hint: '请选择关联工单编号',
    hasStar: true,
    isFor: () => !id,
    pick: report => pickOrder(report, mayExceed),
  },
  ...orderKindRows,
  id
    ? { kind: 'shown', label: '报工单号', key: 'workOrderReportWorkNo' }
    : {
        kind: 'text',
        label: '报工单号',
        key: 'workOrderReportWorkNo',
        hint: '请输入报工单号',
        hasStar: true,
      },
  { kind: 'shown', label: '生产方式', key: 'productionMethodText', hint: '--' },
  { kind: 'shown', label: '生产工艺', key: 'workmanshipName', hint: '--' },
  { kind: 'shown', label: '扣料方式', key: 'deductionMethodText', hint: '--' },
  { kind: 'shown', label: '生产人', key: 'producerUserName', hint: '--' },
  { kind: 'date', label: '报工日期', key: 'reportWorkDate', hint: '请选择报工日期', hasStar: true },
  timeRow('开始时间', 'starTime'),
  timeRow('结束时间', 'endTime'),
  {
    kind: 'quantity',
    label: '实际工时(小时)',
    key: 'actualWorkingHours',
    hint: '请输入实际工时',
    hasStar: true,
    places: HOURS_PLACES,
    follow: afterTypedHours,
  },
];

const quantityRow: FormField<OrderOutput> = {
  kind: 'own',
  label: '报工数量',
  key: 'reportWorkQuantity',
  draw: ({ title, values: line, change }) => (
    <InlineRow title={title} required={isMainOutput(line)}>
      <Stepper
        label={title}
        value={line.reportWorkQuantity ?? (isEnteredOutput(line) ? 0 : '不限制')}
        whole={placesOfProduct(line) <= 0}
        disabled={!isEnteredOutput(line)}
        onChange={reportWorkQuantity => change({ reportWorkQuantity })}
      />
    </InlineRow>
  ),
};

const produceDateRow = ({ expectedStartTime }: OrderReport): FormField<OrderOutput> => ({
  kind: 'picked',
  label: '生产日期',
  hint: '请选择生产日期',
  hasStar: true,
  text: ({ produceDate }) => showDate(produceDate),
  async pick({ produceDate }) {
    const day = await pickDate('请选择生产日期', showDate(produceDate));
    if (!day) return;
    if (day >= (showDate(expectedStartTime) ?? '')) return { produceDate: produceTime(day) };
    notice.info('生产日期不能早于计划开始时间');
  },
});

/** A new quantity of the main product changes the other products and the usages. The back-flush rows stay. */
function follow(now: OrderReport, before: OrderReport): Partial<OrderReport> {
  const { workOrderReportWorkProducts: outputs, materials, materialIssueLimit } = now;
  const isRecounted = (line: OrderOutput) =>
    before.workOrderReportWorkProducts.some(
      old => lineKey(old) === lineKey(line) && old.reportWorkQuantity !== line.reportWorkQuantity,
    );
  const main = outputs.filter(isMainOutput).find(isRecounted);
  if (!main) return followBackFlushRows(orderDeduction, now, before);
  return {
    workOrderReportWorkProducts: followingMainOutput(outputs, main.reportWorkQuantity),
    materials: recountedMaterials(materials, main.reportWorkQuantity, materialIssueLimit),
  };
}

/** The form of a work-order report: what was made, in what time, and from which materials. */
export const OrderReportForm = formPage<OrderReport, Args, 'refresh'>({
  title: ({ id }) => (id ? '编辑工单报工' : '新增工单报工'),
  async load({ id, chosen }, signal) {
    const [mayExceed, loaded] = await Promise.all([
      loadMayExceedOrder(signal),
      id ? loadOrderReportToEdit(id, signal) : chosen && loadReportOnOrder(chosen, signal),
    ]);
    return { mayExceed, loaded };
  },
  start: ({ loaded }) => ({ ...emptyOrderReport(), ...loaded }),
  number: {
    business: 'MES-GDBG',
    key: 'workOrderReportWorkNo',
    isNew: ({ id }) => !id,
    from: ({ reportWorkDate }) => ({ ProductionDate: formatDate(reportWorkDate, 'yyyyMMdd') }),
    sendsAllValues: true,
    keepsTyped: 'when-taken',
    consume: consumeAfterSaving(({ proposal }) => proposal),
  },
  sections: [
    { title: '报工信息', fields: headRows },
    {
      ...orderOutputSection,
      fields: report => [outputNameRow(), quantityRow, produceDateRow(report)],
    },
    { title: '生产扣料', fields: [materialsRow<OrderReport>(orderDeduction)] },
    backFlushSection(orderDeduction),
    orderFileSection({ canChange: true }),
  ],
  follow,
  noticeKind: 'info',
  checks: [(report, { mayExceed = false }) => orderReportProblem(report, mayExceed), orderBackFlushProblem],
  submitLabel: '保存',
  async send({ values }, { id }) {
    await saveOrderReport(id, orderReportBody(values));
    return 'refresh';
  },
  done: ({ id }) => (id ? '修改成功' : '添加成功'),
});
