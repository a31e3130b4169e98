// 调拨出库单, 调拨出库单详情, 新增调拨出库单, 编辑调拨出库单

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { only } from '#/core/words';
import { manyPicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { stateField, stateFilter } from '#/kit/status/states';
import { consumeBeforeSaving, withTypedRecord } from '#/modules/warehouse/documents/consumeNumber';
import { reviewField } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { dateInNumber } from '#/modules/warehouse/documents/warehouseDocuments';
import { outboundOrders } from '#/modules/warehouse/outbound/outboundOrders';
import { outboundRoutes } from '#/modules/warehouse/outbound/outboundRoutes';
import {
  offeredProductFields,
  outboundInfo,
  outboundQuantityRow,
  outboundStockRows,
} from '#/modules/warehouse/outbound/outboundRows';
import { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import { allocatedStock, newOutboundLine } from '#/modules/warehouse/outbound/rules/outboundLine';
import { push } from '#/stack';
import { atMost } from '#/ui/inputs/typing';
import {
  ALLOCATION_NUMBER_MAX_CHARACTERS,
  allocationHandler,
  allocationLineRemark,
  allocationMeasures,
  allocationProductInfo,
  allocationWarehouseFields,
  allocationWarehouseKeys,
  sentAllocationLine,
} from './allocationRows';
import { loadAllocationApply, SelectAllocationApplyPage, searchedAtOnce } from './applyAsSource';
import {
  type AllocationApplyHead,
  type AllocationApplyLine,
  AllocationOutboundOrder,
} from './records/allocations';
import { ALLOCATION_OUTBOUND_PATH, loadLinesOfAllocationApply } from './requests';
import { allocatedForOutbound, inNumberOrder, sentBeyondApply } from './rules/allocations';

// 调拨出库单: an outbound order that takes its goods from the first warehouse of an allocation.

const SelectAllocationApplyProductPage = manyPicker<AllocationApplyLine, { applyId: string }>(
  {
    title: '选择产品',
    ...searchedAtOnce(
      '请输入产品名称、编号、辅助属性、SKU、规格型号搜索',
      (keyword, { applyId }: { applyId: string }, signal) =>
        loadLinesOfAllocationApply(applyId, keyword, signal),
    ),
    Card: recordCard({
      title: ({ productCode }) => productCode,
      fields: [
        ...offeredProductFields,
        ['待下单数量', 'waitOutboundOrderQuantity', formatReal],
        ['待出库数量', 'waitOutboundOrderToExamineQuantity', formatReal],
        ['已出库数量', 'alreadyOutboundOrderToExamineQuantity', formatReal],
        ['可用库存', 'canUseStockQuantity', formatReal],
        ['辅助单位', 'auxiliaryUnitName'],
        ['换算率', 'conversionRate', formatReal],
      ],
    }),
  },
  { label: count => `确认(${count})`, canChoose: ({ id }) => !!id, forgetsMarks: 'at-search' },
);

/** Converts an allocation apply to the outbound apply that `outboundOrders` needs. */
const asOutboundApply = (apply: AllocationApplyHead): OutboundHead => ({
  ...OutboundHead.fromJson({}),
  ...only(apply, ['id', 'remark', ...allocationWarehouseKeys]),
  orderNo: apply.no,
  warehouseId: apply.outWarehouseId,
  warehouseName: apply.outWarehouseName,
  warehouseNo: apply.outWarehouseNo,
  warehouseSurName: apply.outWarehouseSurName,
});

const arrivalField = stateField('wms', '入库状态', 'inWarehouseStatus');
const sourceField = ['来源单据', 'sourceNo'] as const;

export const {
  List: AllocationOutboundOrderPage,
  Form: AllocationOutboundOrderAdd,
  Card: AllocationOutboundCard,
} = outboundOrders({
  kind: warehouseKinds.allocationOutboundOrder,
  routes: outboundRoutes(ALLOCATION_OUTBOUND_PATH),
  order: AllocationOutboundOrder,
  list: {
    search: { hint: '请输入出库单号搜索', name: 'orderNo' },
    filters: { inWarehouseStatus: stateFilter('出库状态', 'WMS.Enums.InWarehouseStatusEnum') },
    states: [arrivalField],
    fields: [...allocationWarehouseFields, ['出库数量', 'outboundQuantity', formatReal], sourceField],
  },
  detail: {
    fields: [reviewField, arrivalField, ...allocationWarehouseFields, sourceField],
    linesTab: '调拨产品',
  },
  source: {
    hint: '请选择调拨出库的来源申请单',
    must: '请选择来源单据',
    mustBeforeLines: '请先选择调拨出库的来源单据!',
    applyLineKey: 'allocationOutboundApplyProductId',
    async pick() {
      const apply = await push(SelectAllocationApplyPage, { isWarehousing: false });
      return apply && asOutboundApply(apply);
    },
    async load(id, signal) {
      const { head, lines } = await loadAllocationApply(id, signal);
      return { head: asOutboundApply(head), lines: lines.map(allocatedForOutbound) };
    },
    take: apply => ({
      allocationOutboundApplyId: apply.id,
      ...only(apply, ['remark', ...allocationWarehouseKeys]),
    }),
    async addLines(_no, origin, { allocationOutboundApplyId: applyId }) {
      const chosen = applyId ? await push(SelectAllocationApplyProductPage, { applyId }) : undefined;
      return inNumberOrder(chosen ?? [])
        .map(allocatedForOutbound)
        .map(line => ({ ...newOutboundLine(line, origin, line.waitOutQuantity), remark: '' }));
    },
    proposalFailed: '自动填充失败，已跳过',
    firstLines: () => [],
  },
  rows: [
    { kind: 'shown', label: '调出仓库', key: 'outWarehouseName', hint: '本次出库指定的仓库', hasStar: true },
    { kind: 'shown', label: '调入仓库', key: 'inWarehouseName', hint: '本次入库指定的仓库', hasStar: true },
  ],
  sends: ['allocationOutboundApplyId', ...allocationWarehouseKeys],
  number: {
    consume: consumeBeforeSaving(withTypedRecord),
    from: head => ({
      OutboundDate: dateInNumber(head.outboundDate),
      OutWarehouseSurName: head.warehouseSurName ?? '',
      OutWarehouseNo: head.warehouseNo ?? '',
      DepartmentNo: head.departmentNo ?? '',
    }),
  },
  numberRow: { clean: atMost(ALLOCATION_NUMBER_MAX_CHARACTERS) },
  handler: allocationHandler,
  edited: ({ outWarehouseId }) => ({ warehouseId: outWarehouseId }),
  editedLines: (saved, warehouseId) =>
    inNumberOrder(saved).map(line => ({
      ...line,
      warehouseId,
      conversionRate: line.conversionRate || 1,
      produceDate: showDate(line.produceDate) ?? null,
      expirationDate: showDate(line.expirationDate) ?? null,
    })),
  lines: {
    title: '出库产品',
    addText: '添加产品',
    must: undefined,
    info: [
      ...outboundInfo('待下单数量', '待出库数量', '已出库数量', '可用库存'),
      ...allocationProductInfo,
      ...outboundInfo('辅助单位', '基本单位', '基本单位数量', '换算率'),
      ...allocationMeasures('出库产品'),
    ],
    fields: stock => [outboundQuantityRow, ...outboundStockRows(stock, allocatedStock), allocationLineRemark],
    sent: (line, number) => ({ ...sentAllocationLine(line, number), isGift: line.isGift ?? false }),
  },
  form: { checks: [({ lines }) => sentBeyondApply(lines)], done: '保存成功' },
});
