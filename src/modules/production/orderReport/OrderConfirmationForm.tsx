import { formatDouble } from '#/core/format/formats';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { enterSerials, hasSerials } from '#/modules/stock';
import { confirm } from '#/ui/overlays/overlays';
import { deliverySection, loadDeliveries } from './deliverySection';
import { orderFileSection, orderKindRows, orderOutputSection, outputNameRow } from './orderReportRows';
import { type OrderOutput, OrderReportHead } from './records/orderReportForm';
import { confirmOrderReport, loadSavedOrderReport, refusalOfOutputSerial } from './requests';
import {
  deliversAtConfirmation,
  isUnsortedOutput,
  type OrderConfirmation,
  orderConfirmationBody,
  outputsToConfirm,
} from './rules/confirmation';
import { deliveryProblem, followingOutputs } from './rules/deliveries';
import { deliverablesOf, GOOD, OUTPUT_QUALITIES, type OutputQuality } from './rules/qualities';

async function loadConfirmation(id: string, signal: AbortSignal): Promise<OrderConfirmation> {
  const report = await loadSavedOrderReport(id, OrderReportHead, signal);
  const outputs = outputsToConfirm(report.workOrderReportWorkProducts);
  const good = deliverablesOf(outputs).filter(({ qualifiedType }) => qualifiedType === GOOD);
  return {
    ...report,
    workOrderReportWorkProducts: outputs,
    reportWorkDeliveryDetails: deliversAtConfirmation(report)
      ? await loadDeliveries(good, report.deliveryWarehouseId, signal)
      : [],
    rejectedSerials: new Set(),
  };
}

/** The number of good, rework or scrap pieces is the count of their serial numbers. */
async function enterOutputSerials(
  line: OrderOutput,
  { type, key }: OutputQuality,
  rejected: ReadonlySet<string>,
) {
  const all = (line.reportWorkSequenceNos ?? []).map(one => ({ ...one, sequenceNo: one.sequenceNo ?? '' }));
  const others = all.filter(one => one.produceProductType !== type);
  const own = await enterSerials({
    sequenceNos: all.filter(one => one.produceProductType === type),
    otherNumbers: others.map(one => one.sequenceNo),
    rejected,
    check: async (sequenceNo, signal) =>
      (await refusalOfOutputSerial(sequenceNo, line.skuId, signal)) ?? {
        sequenceNo,
        produceProductType: type,
      },
  });
  return own && { reportWorkSequenceNos: [...others, ...own], [key]: own.length };
}

const qualityRows = (quality: OutputQuality, rejected: ReadonlySet<string>): FormField<OrderOutput>[] => {
  const { key } = quality;
  const label = `${quality.label}数量`;
  return [
    {
      kind: 'quantity',
      label,
      key,
      hint: '0',
      isShown: line => !hasSerials(line),
      unit: line => line.unitName,
    },
    {
      kind: 'picked',
      label,
      isShown: hasSerials,
      text: line => formatDouble(line[key] ?? 0),
      pick: line => enterOutputSerials(line, quality, rejected),
    },
  ];
};

const showRejected = (serials: readonly string[]) =>
  confirm(
    serials.length ? (
      <ol className="max-h-300 overflow-y-auto text-left text-danger">
        {serials.map((serial, index) => (
          <li key={serial}>{`${index + 1}. ${serial}`}</li>
        ))}
      </ol>
    ) : (
      '无异常序列号'
    ),
    { title: '以下序列号存在异常，请重新填写', cancel: false },
  );

/** Splits what was made into good, rework and scrap pieces, and delivers them to the warehouse. */
export const OrderConfirmationForm = formPage<
  OrderConfirmation,
  { id: string; report?: OrderConfirmation },
  'refresh'
>({
  title: '报工确认',
  load: async ({ id }, signal) => ({ report: await loadConfirmation(id, signal) }),
  start: ({ report }) => report!,
  sections: [
    {
      title: '报工信息',
      fields: [
        { kind: 'shown', label: '关联工单编号', key: 'productionWorkOrderNo', hint: '--' },
        ...orderKindRows,
        { kind: 'shown', label: '报工单号', key: 'workOrderReportWorkNo', hint: '--' },
      ],
    },
    {
      ...orderOutputSection,
      fields: ({ rejectedSerials }) => [
        outputNameRow({ showsQuantity: true }),
        ...OUTPUT_QUALITIES.flatMap(quality => qualityRows(quality, rejectedSerials)),
      ],
    },
    deliverySection,
    orderFileSection({ canChange: false }),
  ],
  follow({ workOrderReportWorkProducts: outputs, reportWorkDeliveryDetails: lines }, before) {
    const old = before.workOrderReportWorkProducts;
    return outputs === old ? {} : { reportWorkDeliveryDetails: followingOutputs(lines, outputs, old) };
  },
  noticeKind: 'info',
  checks: [
    ({ workOrderReportWorkProducts: outputs }) => {
      const index = outputs.findIndex(isUnsortedOutput);
      return index >= 0 && { message: '产品数量不能为0', index };
    },
    report =>
      deliversAtConfirmation(report) &&
      deliveryProblem(report.reportWorkDeliveryDetails, report.workOrderReportWorkProducts),
  ],
  submitLabel: '确认',
  async send({ values }) {
    const rejected = await confirmOrderReport(orderConfirmationBody(values));
    if (!rejected) return 'refresh';
    if (rejected.length) values.rejectedSerials.clear();
    for (const serial of rejected) values.rejectedSerials.add(serial);
    void showRejected(rejected);
  },
  done: '操作成功',
});
