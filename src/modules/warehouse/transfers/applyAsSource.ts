import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentRoutes } from '#/kit/document/definition';
import type { ListQuery } from '#/kit/list/definition';
import { stateField } from '#/kit/status/states';
import { reviewField, warehouseCard } from '#/modules/warehouse/documents/documentFields';
import { sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { loadDocument } from '#/modules/warehouse/documents/warehouseDocuments';
import { AllocationApply, type AllocationApplyHead } from './records/allocations';
import { ALLOCATION_APPLIES_PATH, loadOpenAllocationApplies } from './requests';

// The routes, the card and the picker of the apply. Both orders of an allocation are made from it.

/** The server wants the doubled slashes. */
export const allocationApplyRoutes: DocumentRoutes = {
  list: `${ALLOCATION_APPLIES_PATH}paged`,
  load: `GET ${ALLOCATION_APPLIES_PATH}{id}`,
  create: `POST ${ALLOCATION_APPLIES_PATH}`,
  update: `PUT ${ALLOCATION_APPLIES_PATH}{id}`,
  review: `PUT ${ALLOCATION_APPLIES_PATH}/toExamine`,
  unreview: `PUT ${ALLOCATION_APPLIES_PATH}/counterReview`,
  remove: `DELETE ${ALLOCATION_APPLIES_PATH}{id}`,
};

export const loadAllocationApply = (id: string | null, signal: AbortSignal) =>
  loadDocument(allocationApplyRoutes.load, AllocationApply, id, signal);

export const allocationEndField = stateField('wms', '完结状态', 'endStatus');

/** What the card and the detail page of an apply both show. */
export const allocationApplyFields: readonly Field<AllocationApplyHead>[] = [
  ['申请调出仓库', 'outWarehouseName'],
  ['申请调入仓库', 'inWarehouseName'],
  ['申请调出日期', 'applyAllocationOutDate', showDate],
  ['申请调入日期', 'applyAllocationInDate', showDate],
  ['申请调拨数量', 'applyAllocationQuantity', formatReal],
  ['已下出库单数量', 'alreadyOutboundOrderQuantity', formatReal],
  ['已下入库单数量', 'alreadyWarehousingOrderQuantity', formatReal],
  ['已出库数量', 'alreadyOutboundOrderToExamineQuantity', formatReal],
  ['已入库数量', 'alreadyWarehousingOrderToExamineQuantity', formatReal],
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepName'],
];

export const AllocationApplyCard = warehouseCard<AllocationApplyHead>({
  no: ({ no }) => no,
  states: [allocationEndField, reviewField],
  fields: allocationApplyFields,
});

/** For the definition of a picker that gets all its rows at once. `ask` gets the search text. */
export const searchedAtOnce = <Row, Args>(
  hint: string,
  ask: (text: string, args: Args, signal: AbortSignal) => Promise<Row[]>,
) =>
  ({
    search: { hint },
    endsBy: 'one-page',
    load: async ({ search, signal }: ListQuery<{}>, args: Args) => ({
      items: await ask(search.trim(), args, signal),
    }),
  }) as const;

/** The applies that have something left to send, or to receive. */
export const SelectAllocationApplyPage = sourcePicker<AllocationApplyHead, { isWarehousing: boolean }>({
  title: '选择库间调拨申请',
  ...searchedAtOnce('请输入单据编号', (no, { isWarehousing }: { isWarehousing: boolean }, signal) =>
    loadOpenAllocationApplies(no, isWarehousing, signal),
  ),
  Card: AllocationApplyCard,
});
