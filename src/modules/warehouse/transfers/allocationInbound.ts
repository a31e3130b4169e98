// 调拨入库单, 调拨入库单详情, 新增调拨入库单, 编辑调拨入库单

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import { only } from '#/core/words';
import type { Field } from '#/kit/detail/Field';
import type { ChosenSource, DocumentRoutes, SourceField } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { reportEditedNumber } from '#/kit/numbers/DocumentNumber';
import { inboundPlaceRow, withUnit } from '#/modules/stock';
import {
  productFields,
  reviewField,
  reviewFilter,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import {
  dateInNumber,
  handlerDepKeys,
  loadDocument,
  todayForDocument,
  warehouseForm,
  warehousePages,
} from '#/modules/warehouse/documents/warehouseDocuments';
import type { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import { push } from '#/stack';
import { atMost } from '#/ui/inputs/typing';
import { AllocationOutboundCard } from './allocationOutbound';
import {
  ALLOCATION_NUMBER_MAX_CHARACTERS,
  allocationHandler,
  allocationLineRemark,
  allocationMeasures,
  allocationNumberCheck,
  allocationProductInfo,
  allocationWarehouseFields,
  allocationWarehouseKeys,
  sentAllocationLine,
} from './allocationRows';
import { loadAllocationApply, SelectAllocationApplyPage, searchedAtOnce } from './applyAsSource';
import {
  type AllocationApplyHead,
  AllocationInboundHead,
  type AllocationInboundLine,
  AllocationInboundOrder,
} from './records/allocations';
import { loadLinesOnTheirWay, loadOrdersOnTheirWay } from './requests';
import { type ArrivingLine, arrivingBatches, arrivingLine, inNumberOrder } from './rules/allocations';

// 调拨入库单: receives all goods of one outbound order. The user only chooses a place for each line.

const kind = warehouseKinds.allocationInboundOrder;
const ORDERS_PATH = '/api/wms/allocationWarehousingOrder';
const routes: DocumentRoutes = {
  list: `${ORDERS_PATH}/paged`,
  load: `GET ${ORDERS_PATH}/detail/{id}`,
  create: `POST ${ORDERS_PATH}`,
  update: `PUT ${ORDERS_PATH}/{id}`,
  review: `PUT ${ORDERS_PATH}/toExamine`,
  unreview: `PUT ${ORDERS_PATH}/counterReview`,
  remove: `DELETE ${ORDERS_PATH}/{id}`,
};

/** The added keys are not sent, but the number may be built from them. */
type FormHead = AllocationInboundHead &
  Partial<Pick<AllocationApplyHead, 'inWarehouseNo' | 'inWarehouseSurName'>> & {
    departmentNo?: string | null;
  };
type Source = SourceField<FormHead, ArrivingLine>;

const SelectAllocationOutboundOrderPage = sourcePicker<OutboundHead, { applyOrderNo: string }>({
  title: '选择调拨出库单',
  ...searchedAtOnce('请输入单据编号', (orderNo, { applyOrderNo }: { applyOrderNo: string }, signal) =>
    loadOrdersOnTheirWay(applyOrderNo, signal, { orderNo }),
  ),
  Card: AllocationOutboundCard,
});

/** For a failed request: shows the message and leaves the form as it is. */
const skippedWith = (message: string, signal: AbortSignal) => () => {
  if (!signal.aborted) notice.info(message);
  return {};
};

function takeOrder({ id, no }: ChosenSource, signal: AbortSignal) {
  return loadLinesOnTheirWay(id, signal).then(
    sent => ({ outboundOrderNo: no, lines: sent.map(arrivingLine) }),
    skippedWith('带出调拨出库产品失败，请重试', signal),
  );
}

const NO_ORDER = { outboundOrderNo: null, lines: [] };

const takeOldestOrder = (sourceNo: string, signal: AbortSignal) =>
  loadOrdersOnTheirWay(sourceNo, signal).then(
    ([oldest]) => (oldest ? takeOrder({ id: oldest.id, no: oldest.orderNo }, signal) : NO_ORDER),
    skippedWith('自动带出调拨出库单失败，请手动选择', signal),
  );

/** An apply that the user has picked needs no request for its head. */
interface PickedApply extends ChosenSource {
  row?: AllocationApplyHead;
}

const applyRow: Source = {
  kind: 'source',
  label: '来源单据',
  key: 'sourceNo',
  hint: '请选择调拨入库的来源申请单',
  must: '请选择来源单据',
  async pick(): Promise<PickedApply | undefined> {
    const row = await push(SelectAllocationApplyPage, { isWarehousing: true });
    return row && { id: row.id, no: row.no, row };
  },
  async take({ id, row }: PickedApply, { draft, signal }) {
    const apply = row ?? (await loadAllocationApply(id, signal)).head;
    return {
      sourceNo: apply.no,
      ...only(apply, ['remark', 'inWarehouseNo', 'inWarehouseSurName', ...allocationWarehouseKeys]),
      ...(apply.no !== draft.sourceNo && NO_ORDER),
      ...(apply.no && (await takeOldestOrder(apply.no, signal))),
    };
  },
};

const orderRow: Source = {
  kind: 'source',
  label: '出库单号',
  key: 'outboundOrderNo',
  hint: '请选择本次入库的来源调拨出库单',
  keepsSame: true,
  async pick({ sourceNo }) {
    if (!sourceNo) return void notice.info('请先选择调拨入库的来源单出库单据!');
    const order = await push(SelectAllocationOutboundOrderPage, { applyOrderNo: sourceNo });
    return order && { id: order.id, no: order.orderNo };
  },
  take: (order, { signal }) => takeOrder(order, signal),
};

const lineInfo: readonly Field<ArrivingLine>[] = [
  ...allocationProductInfo,
  ['入库数量', line => withUnit(line.warehousingQuantity, line.auxiliaryUnitName)],
  ['批次', arrivingBatches],
  ['序列号', ({ sequenceNos }) => (Array.isArray(sequenceNos) ? sequenceNos.length : 0)],
  ['生产日期', 'produceDate', showDate],
  ['到期日', 'expirationDate', showDate],
  ['保质期', 'qualityGuaranteePeriod'],
  ['保质期单位', 'qualityGuaranteePeriodUnit'],
  ['辅助单位', 'auxiliaryUnitName'],
  ['辅助单位数量', line => line.auxiliaryUnitQuantity ?? line.warehousingQuantity],
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', 'basicUnitQuantity'],
  ['换算率', 'conversionRate'],
  ...allocationMeasures('入库产品'),
  ['本位币入库成本', 'monetaryCost'],
];

const handler = handledBy(handlerDepKeys, allocationHandler);

export const AllocationWarehousingOrderAdd = warehouseForm<FormHead, ArrivingLine>(kind, {
  routes,
  start: () => ({
    ...AllocationInboundHead.fromJson({}),
    ...handler.start(),
    warehousingDate: todayForDocument(),
  }),
  async stored(id, signal) {
    const { head, lines, files } = await loadDocument(routes.load, AllocationInboundOrder, id, signal);
    return { ...head, lines: inNumberOrder(lines), files };
  },
  defaults: [handler.mainDepartmentIfNew],
  number: {
    key: 'no',
    from: head => ({
      WarehousingDate: dateInNumber(head.warehousingDate),
      DepartmentNo: head.departmentNo ?? '',
      InWarehouseSurName: head.inWarehouseSurName ?? '',
      InWarehouseNo: head.inWarehouseNo ?? '',
    }),
  },
  // The number of this kind can also be changed later.
  beforeUpdate: ({ no }, saved) =>
    reportEditedNumber(kind.numberRule, no?.trim() ?? '', { isTyped: no !== saved.no }),
  fields: [
    applyRow,
    {
      kind: 'shown',
      label: '调出仓库',
      key: 'outWarehouseName',
      hint: '请选择本次调拨指定的调出仓库',
      hasStar: true,
    },
    {
      kind: 'shown',
      label: '调入仓库',
      key: 'inWarehouseName',
      hint: '请选择本次调拨指定的调入仓库',
      hasStar: true,
    },
    orderRow,
    {
      kind: 'date',
      label: '入库日期',
      key: 'warehousingDate',
      hint: '请选择入库日期',
      must: '请选择入库日期',
    },
    {
      kind: 'text',
      label: '入库单号',
      key: 'no',
      must: '请输入入库单号',
      clean: atMost(ALLOCATION_NUMBER_MAX_CHARACTERS),
      check: allocationNumberCheck('入库单号'),
    },
    handler.userRow,
    handler.departmentRow,
  ],
  sends: [...allocationWarehouseKeys, ...handler.sends],
  lines: {
    title: '调拨产品',
    tab: '调拨产品',
    fixed: true,
    must: '需至少添加一个产品',
    emptyText: '产品由调拨出库单带出',
    info: lineInfo,
    fields: ({ inWarehouseId }) => [
      inboundPlaceRow(inWarehouseId, place => place.warehouseLocationName ?? place.name),
      allocationLineRemark,
    ],
    sent: sentAllocationLine,
  },
  done: '保存成功',
});

const dateField = ['入库日期', 'warehousingDate', showDate] as const;
const orderField = ['出库单号', 'outboundOrderNo'] as const;
const lastFields = [['来源单据', 'sourceNo'], ...handler.shown] as const;

export const { List: AllocationWarehousingOrderPage } = warehousePages<
  AllocationInboundHead,
  AllocationInboundLine
>(kind, {
  routes,
  Form: AllocationWarehousingOrderAdd,
  list: {
    as: AllocationInboundHead,
    search: { hint: '请输入入库单号搜索', name: 'no' },
    filters: reviewFilter,
    Card: warehouseCard<AllocationInboundHead>({
      no: ({ no }) => no,
      states: [reviewField],
      fields: [
        dateField,
        ...allocationWarehouseFields,
        orderField,
        ['入库数量', 'warehousingQuantity', formatReal],
        ...lastFields,
      ],
    }),
  },
  detail: {
    as: AllocationInboundOrder,
    fields: [
      ['入库单号', 'no'],
      dateField,
      reviewField,
      ...allocationWarehouseFields,
      orderField,
      ...lastFields,
      ...tagsAndRemark,
    ],
    linesTab: '调拨产品',
    lineFields: [
      ...productFields('auxiliaryAttributeName'),
      ['辅助单位数量', 'auxiliaryUnitQuantity', formatReal],
      ['基本单位', 'basicUnitName'],
      ['基本单位数量', 'basicUnitQuantity', formatReal],
      ['指定库位', 'warehouseLocationName'],
      ['批次号', 'batchNo'],
      ['序列号', ({ sequenceNos }) => sequenceNos.length || null],
      ['生产日期', 'produceDate', showDate],
      ['到期日', 'expirationDate', showDate],
    ],
  },
});
