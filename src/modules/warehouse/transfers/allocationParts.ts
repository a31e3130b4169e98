import { showDate } from '#/core/dates';
import { fixed } from '#/core/decimal';
import { formatReal } from '#/core/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentRoutes } from '#/kit/document/definition';
import type { ListQuery } from '#/kit/list/definition';
import { stateField } from '#/kit/status/states';
import { lineMeasure } from '#/modules/stock';
import { productInfoFields, reviewField, warehouseCard } from '#/modules/warehouse/documents/shown';
import { sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import {
  isDocumentNumber,
  loadDocument,
  pickWarehouseUser,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { AllocationApply, type AllocationApplyHead } from '#/modules/warehouse/records/allocations';
import { ALLOCATION_APPLIES_PATH, loadOpenAllocationApplies } from '#/modules/warehouse/requests';

// What the three documents of an allocation share.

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

export const allocationWarehouseKeys = [
  'outWarehouseId',
  'outWarehouseName',
  'inWarehouseId',
  'inWarehouseName',
] as const;

export const allocationWarehouseFields = [
  ['调出仓库', 'outWarehouseName'],
  ['调入仓库', 'inWarehouseName'],
] as const;

/** For `handledBy`: anybody can apply for an allocation or handle it. */
export const allocationHandler = { departmentTitle: '请选择部门', pickUser: pickWarehouseUser };

export const ALLOCATION_NUMBER_MAX_CHARACTERS = 30;

/** The `check` of the row with the number. */
export const allocationNumberCheck =
  (label: string) =>
  ({ no }: { no: string | null }) =>
    !isDocumentNumber(no) && `${label}仅可输入字母、数字和“-”、“_”、“.”分隔符`;

/** What a form shows of the product of a line. */
export const allocationProductInfo = [['产品编码', 'productCode'], ...productInfoFields] as const;

type Measured = Partial<Record<'basicUnitQuantity' | 'volume' | 'weight', number | null>>;

/** The volume and the weight of a line, with four decimal places. */
export const allocationMeasures = (goods: string) =>
  [
    [`${goods}体积`, (line: Measured) => fixed(lineMeasure(line.basicUnitQuantity, line.volume), 4)],
    [`${goods}重量`, (line: Measured) => fixed(lineMeasure(line.basicUnitQuantity, line.weight), 4)],
  ] as const;

export const allocationLineRemark = {
  kind: 'text',
  label: '备注',
  key: 'remark',
  limit: 500,
  lines: 2,
} as const;

/** A line as it is sent. */
export const sentAllocationLine = <Line extends { remark: string | null }>(line: Line, number: number) => ({
  ...line,
  number,
  remark: line.remark?.trim() ?? null,
});
