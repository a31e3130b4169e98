import { fixed } from '#/core/format/decimal';
import { lineMeasure } from '#/modules/stock';
import { productInfoFields } from '#/modules/warehouse/documents/documentFields';
import { isDocumentNumber, pickWarehouseUser } from '#/modules/warehouse/documents/warehouseDocuments';

// Rows and fields that the three documents of an allocation share.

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
} as const;

/** A line as it is sent. */
export const sentAllocationLine = <Line extends { remark: string | null }>(line: Line, number: number) => ({
  ...line,
  number,
  remark: line.remark?.trim() ?? null,
});
