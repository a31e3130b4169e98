import { showDate } from '#/core/dates';
import { only, words } from '#/core/words';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { handledBy } from '#/kit/document/handledBy';
import { busyHere } from '#/kit/load/busyHere';
import { batchNumberRenewal, type EnteringLine, firstBatchNumber, inboundRows } from '#/modules/stock';
import { consumeBeforeSaving, withTypedMark } from '#/modules/warehouse/documents/consumeNumber';
import {
  addFromSource,
  dateInNumber,
  loadDocument,
  todayForDocument,
  warehouseForm,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { type Page, push } from '#/stack';
import type { InboundApplyLine, InboundOrderLine, InboundWay } from './InboundWay';
import { InboundHead } from './records/documents';
import { type SavedReceipt, savedReceiptOf } from './rules/receivingLimits';
import { receivingValues } from './rules/receivingValues';

const timeUnitNames = () => EnumActionHandler.getTypeEnum('Ruzazuz.VOZ.PDC.Common.TimeUnit');

/** The form of an order that brings goods in. */
export function inboundForm(
  { partner, apply, order, form }: InboundWay<InboundApplyLine, InboundOrderLine, EnteringLine>,
  SelectApplyPage: Page<{}, InboundHead>,
) {
  const { lines, references = [], loadApply = apply.routes.load, loadOrder = order.routes.load } = form;
  const { prepare = async all => all, startsWith = () => true } = lines;
  const { needsBatchNumber = () => true } = form;
  const handler = handledBy(order.handlerKeys);
  const takenKeys = [...partner.keys, ...references, ...words('warehouseId warehouseName')];

  async function newLines(applied: readonly InboundApplyLine[], signal?: AbortSignal) {
    const timeUnits = applied.some(line => line.productShelfLife) ? await timeUnitNames() : [];
    return prepare(
      applied.map(line => lines.fromApply(line, receivingValues(line, timeUnits))),
      signal,
    );
  }

  const numberValues = (draft: InboundHead) => ({
    WarehouseCode: draft.warehouseNo ?? '',
    WarehouseAbbreviation: draft.warehouseSurName ?? '',
    WarehousingDate: dateInNumber(draft.warehousingDate),
    ...form.numberValues?.(draft),
  });

  return warehouseForm<InboundHead, EnteringLine>(order.kind, {
    routes: order.routes,
    keys: form.keys,
    start: () => ({ ...InboundHead.fromJson({}), ...handler.start(), warehousingDate: todayForDocument() }),
    defaults: [
      async (draft, signal) =>
        form.keepsHandler && !draft.isNew ? {} : handler.mainDepartment(draft, signal),
    ],
    number: {
      key: 'no',
      consume: consumeBeforeSaving(withTypedMark, form.numberFailure),
      from: numberValues,
    },

    async stored(id, signal) {
      const saved = await loadDocument(loadOrder, order.as, id, signal);
      const savedLines = saved.lines.map(line => ({
        ...lines.fromOrder({ ...line, expirationDate: showDate(line.expirationDate) ?? null }),
        ...savedReceiptOf(line),
      }));
      return {
        ...saved.head,
        ...(!form.keepsHandler && handler.start()),
        files: saved.files,
        lines: await prepare(savedLines, signal),
      };
    },

    fields: [
      {
        kind: 'source',
        label: '来源单据',
        key: 'sourceNo',
        must: '请选择来源单据',
        hint: form.sourceHint,
        pick: () => push(SelectApplyPage, {}),
        async take({ id }, { draft, signal }) {
          const { head, lines: applied } = await loadDocument(loadApply, apply.as, id, signal);
          return {
            ...only(head, [...takenKeys, ...words('warehouseNo warehouseSurName')]),
            sourceNo: head.no,
            warehousingDate: showDate(head[apply.date]) ?? null,
            ...form.takeOver?.(head, draft),
            lines: await newLines(applied.filter(startsWith), signal),
          };
        },
      },
      ...(form.sourceRows ?? []),
      {
        kind: 'date',
        label: '入库日期',
        key: 'warehousingDate',
        hint: '请选择入库日期',
        must: '请选择入库日期',
      },
      { kind: 'text', label: '入库单号', key: 'no', must: '请输入入库单号', isFor: ({ isNew }) => isNew },
      handler.userRow,
      handler.departmentRow,
      ...partner.rows,
      {
        kind: 'shown',
        label: '指定仓库',
        key: 'warehouseName',
        hint: '本次入库指定的仓库',
        must: '请选择指定仓库',
      },
    ],

    lines: {
      tab: '入库产品',
      must: '需至少添加一个产品',
      info: lines.info,
      fields: ({ warehouseId, isNew }) => [
        ...lines.quantityRows,
        ...inboundRows({ ...lines, warehouseId, isEdit: !isNew }),
      ],
      fieldsUse: ['warehouseId', 'isNew'],
      checkOrder: ['批次号', '入库数量', '指定库位', '序列号'],
      add: addFromSource(async (no, draft) => {
        const picked = await lines.pick(no, draft);
        return picked && busyHere(newLines(picked));
      }),
      async complete(line, draft) {
        const offered = { ...numberValues(draft), ...form.batchValues?.(line, draft) };
        return needsBatchNumber(line) ? firstBatchNumber(line, offered, draft.lines) : undefined;
      },
      renew: batchNumberRenewal,
      sent: ({ saved: _, ...line }: EnteringLine & SavedReceipt) => lines.sent?.(line) ?? line,
    },

    sends: [...takenKeys, ...handler.sends],
    body: form.body,
  });
}
