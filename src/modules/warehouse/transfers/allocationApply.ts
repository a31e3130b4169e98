// 库间调拨申请, 库间调拨申请详情, 新增库间调拨申请, 编辑库间调拨申请

import { fixed } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import type { Action } from '#/kit/actions/Action';
import type { Draft } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { sendReview } from '#/kit/document/reviewActions';
import type { FormField } from '#/kit/form/fields';
import { stateFilter } from '#/kit/status/states';
import { basicQuantity, SelectManyStockSumsPage, SelectWarehouseListPage, withUnit } from '#/modules/stock';
import { requestRows, requestTotals } from '#/modules/warehouse/documents/applyLineRows';
import { consumeBeforeSaving, withTypedRecord } from '#/modules/warehouse/documents/consumeNumber';
import {
  completionField,
  productFields,
  reviewField,
  tagsAndRemark,
} from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import {
  applyDepKeys,
  dateInNumber,
  orderFrom,
  warehouseForm,
  warehousePages,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { AllocationOutboundOrderAdd, AllocationWarehousingOrderAdd } from '#/modules/warehouse/pages';
import { push } from '#/stack';
import { TickIcon } from '#/ui/icons';
import {
  allocationHandler,
  allocationLineRemark,
  allocationMeasures,
  allocationNumberCheck,
  allocationProductInfo,
  sentAllocationLine,
} from './allocationRows';
import {
  AllocationApplyCard,
  allocationApplyFields,
  allocationEndField,
  loadAllocationApply,
  allocationApplyRoutes as routes,
} from './applyAsSource';
import { AllocationApply, AllocationApplyHead, type AllocationApplyLine } from './records/allocations';
import { ALLOCATION_APPLIES_PATH } from './requests';
import {
  type AllocatedLine,
  allocatedFrom,
  allocatedLine,
  allocationSteps,
  inNumberOrder,
} from './rules/allocations';

// 库间调拨申请: asks to send goods from one warehouse to another.

const kind = warehouseKinds.allocationApply;
const MAX_QUANTITY = 10_000_000_000;

type FormHead = AllocationApplyHead & { departmentNo?: string | null };
type Row = FormField<Draft<FormHead, AllocatedLine>>;

const warehouseRow = (label: string, side: 'out' | 'in'): Row => ({
  kind: 'picked',
  label,
  key: `${side}WarehouseName`,
  hint: `请选择本次调拨指定的${label}`,
  must: `请选择${label}`,
  async pick({ lines }) {
    const warehouse = await push(SelectWarehouseListPage, {});
    if (!warehouse) return undefined;
    return {
      [`${side}WarehouseId`]: warehouse.id,
      [`${side}WarehouseName`]: warehouse.warehouseName,
      [`${side}WarehouseNo`]: warehouse.warehouseNo,
      [`${side}WarehouseSurName`]: warehouse.warehouseSurName,
      ...(side === 'out' && { lines: allocatedFrom(lines, warehouse.id) }),
    };
  },
});

const dateRow = (label: string, key: `applyAllocation${'Out' | 'In'}Date`): Row => ({
  kind: 'date',
  label,
  key,
  hint: `请选择${label}`,
  must: `请选择${label}`,
});

const applicant = handledBy(applyDepKeys, { ...allocationHandler, role: '申请' });

const WarehouseAllocationApplyAdd = warehouseForm<FormHead, AllocatedLine>(kind, {
  name: '库间调拨申请单',
  routes,
  start: () => ({ ...AllocationApplyHead.fromJson({}), ...applicant.start() }),
  async stored(id, signal) {
    const { head, lines, files } = await loadAllocationApply(id, signal);
    const added = { warehouseId: head.outWarehouseId, expirationDate: null };
    return { ...head, lines: inNumberOrder(lines).map(line => ({ ...line, ...added })), files };
  },
  defaults: [applicant.mainDepartmentIfNew],
  number: {
    consume: consumeBeforeSaving(withTypedRecord),
    key: 'no',
    from: head => ({
      ApplyAllocationOutDate: dateInNumber(head.applyAllocationOutDate),
      ApplyAllocationInDate: dateInNumber(head.applyAllocationInDate),
      DepartmentNo: head.departmentNo ?? '',
      WarehouseSurName: head.inWarehouseSurName ?? '',
      WarehouseNo: head.inWarehouseNo ?? '',
      OutWarehouseSurName: head.outWarehouseSurName ?? '',
      OutWarehouseNo: head.outWarehouseNo ?? '',
      InWarehouseSurName: head.inWarehouseSurName ?? '',
      InWarehouseNo: head.inWarehouseNo ?? '',
    }),
  },
  fields: [
    { kind: 'text', label: '来源单据', key: 'sourceNo', hint: '请输入来源单据' },
    warehouseRow('调出仓库', 'out'),
    warehouseRow('调入仓库', 'in'),
    dateRow('申请调出日期', 'applyAllocationOutDate'),
    dateRow('申请调入日期', 'applyAllocationInDate'),
    {
      kind: 'text',
      label: '申请单号',
      key: 'no',
      must: '请输入申请单号',
      isFor: ({ isNew }) => isNew,
      check: allocationNumberCheck('申请单号'),
    },
    applicant.userRow,
    { ...applicant.departmentRow, must: '请选择申请部门' },
  ],
  sends: ['outWarehouseId', 'inWarehouseId', ...applicant.sends],
  lines: {
    tab: '调拨产品',
    async add({ outWarehouseId: warehouseId }) {
      if (!warehouseId) return void notice.error('请选择调出仓库');
      const chosen = await push(SelectManyStockSumsPage, { warehouseId });
      return chosen?.map(stock => allocatedLine(stock, warehouseId));
    },
    info: [
      ...allocationProductInfo,
      ['可用库存', line => withUnit(line.availableStockCount, line.basicUnitName)],
      ['基本单位', 'basicUnitName'],
      ['基本单位数量', ({ basicUnitQuantity: count }) => (count === null ? null : fixed(count, 4))],
      ['换算率', 'conversionRate'],
      ...allocationMeasures('调拨产品'),
      ['调拨参考成本', line => line.monetaryCostText ?? line.monetaryCost],
    ],
    fields: [
      ...requestRows<'allocationQuantity', AllocatedLine>({
        label: '调拨数量',
        key: 'allocationQuantity',
        places: 4,
        max: MAX_QUANTITY,
        basic: basicQuantity,
      }),
      { ...allocationLineRemark, limit: 1000 },
    ],
    totals: requestTotals('调拨'),
    sent: sentAllocationLine,
  },
  // Send the source untrimmed, and null if the user typed nothing.
  body: (body, { sourceNo }) => ({ ...body, sourceNo }),
  done: '保存成功',
});

/** The action that closes the outbound or the inbound side of an apply. */
const ending = ({ id }: AllocationApplyHead, side: '出库' | '入库', isOffered: boolean): Action => ({
  label: `确认${side}`,
  Icon: TickIcon,
  isMain: true,
  isOffered,
  question: `此操作将修改单据为${side}完结状态，是否继续？`,
  send: () =>
    sendReview(`PUT ${ALLOCATION_APPLIES_PATH}/${side === '出库' ? 'outbound' : 'warehousing'}`, id),
  done: '操作成功',
});

/** Shows the outbound or the inbound state like the 完成状态 of other applies. */
const progressField = (label: string, name: 'outboundStatus' | 'warehousingStatus') =>
  [
    label,
    (apply: AllocationApplyHead) =>
      completionField[1]({ completeStatus: apply[name], completeStatusText: apply[`${name}Text`] }),
  ] as const;

export const { List: WarehouseAllocationApplyPage } = warehousePages<
  AllocationApplyHead,
  AllocationApplyLine
>(kind, {
  routes,
  Form: WarehouseAllocationApplyAdd,
  list: {
    as: AllocationApplyHead,
    search: { hint: '请输入申请单号搜索', name: 'no' },
    filters: {
      outboundStatus: stateFilter('出库状态', 'WMS.Enums.CompleteStatusEnum'),
      warehousingStatus: stateFilter('入库状态', 'WMS.Enums.CompleteStatusEnum'),
      endStatus: stateFilter('完结状态', 'WMS.Enums.EndStatusEnum'),
    },
    Card: AllocationApplyCard,
  },
  detail: {
    as: AllocationApply,
    fields: [
      ['申请单号', 'no'],
      ...allocationApplyFields,
      reviewField,
      progressField('出库状态', 'outboundStatus'),
      progressField('入库状态', 'warehousingStatus'),
      allocationEndField,
      ...tagsAndRemark,
    ],
    linesTab: '调拨产品',
    lineFields: [
      ...productFields('auxiliaryAttributeName'),
      ['申请调拨数量', 'allocationQuantity', formatReal],
      ['基本单位', 'basicUnitName'],
      ['基本单位数量', 'basicUnitQuantity', formatReal],
    ],
  },
  canUnreview: ({ alreadyOutboundOrderQuantity }) => alreadyOutboundOrderQuantity === 0,
  actions(apply) {
    const { canSend, canReceive, canEndSending, canEndReceiving } = allocationSteps(apply);
    return [
      orderFrom(apply, '调拨出库', AllocationOutboundOrderAdd, canSend),
      orderFrom(apply, '调拨入库', AllocationWarehousingOrderAdd, canReceive),
      ending(apply, '出库', canEndSending),
      ending(apply, '入库', canEndReceiving),
    ];
  },
});
