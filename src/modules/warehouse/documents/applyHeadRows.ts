import { only, words } from '#/core/words';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FormField } from '#/kit/form/fields';
import { type CustomerItem, SelectCustomerPage } from '#/modules/customers';
import { SelectDepartmentPage } from '#/modules/people';
import { SelectSupplierPage, SelectWarehouseListPage, type WarehouseListItem } from '#/modules/stock';
import { push } from '#/stack';
import { loadFirstWarehouse } from './requests';

// Rows for the head of an apply that is made in this app.

/** Whom the goods are charged to (核算单位): a supplier, a customer or a department. */
export interface AccountingUnit {
  checkUnitType: number | null;
  checkUnitTypeText: string | null;
  checkUnitId: string | null;
  checkUnitName: string | null;
  /** It is not sent, but some numbers are built from it. */
  checkUnitCode?: string | null;
  /** The customer picker marks this customer when it opens. */
  chosenCustomer?: CustomerItem | null;
}

const SUPPLIER = 0;
const CUSTOMER = 1;
const DEPARTMENT = 2;

type Text = string | null | undefined;
const unitOf = (id?: Text, name?: Text, code?: Text, chosenCustomer: CustomerItem | null = null) => ({
  checkUnitId: id ?? '',
  checkUnitName: name ?? '',
  checkUnitCode: code ?? '',
  chosenCustomer,
});

/** Going back changes nothing. Confirming without a supplier or customer empties the unit. */
async function pickUnit({ checkUnitType, chosenCustomer }: AccountingUnit) {
  if (checkUnitType === SUPPLIER) {
    const one = await push(SelectSupplierPage, {});
    return one === undefined ? undefined : unitOf(one?.id, one?.supplierName, one?.supplierNo);
  }
  if (checkUnitType === CUSTOMER) {
    const one = await push(SelectCustomerPage, { current: chosenCustomer });
    return one === undefined ? undefined : unitOf(one?.id, one?.customerName, one?.customerNo, one);
  }
  const one = checkUnitType === DEPARTMENT ? await push(SelectDepartmentPage, {}) : undefined;
  return one && unitOf(one.id, one.displayName, one.extraProperties?.Dept);
}

/** The rows 核算类型 and 核算单位. */
export function accountingUnit() {
  const fields: readonly FormField<Omit<AccountingUnit, 'checkUnitCode' | 'chosenCustomer'>>[] = [
    {
      kind: 'choice',
      label: '核算类型',
      key: 'checkUnitType',
      textKey: 'checkUnitTypeText',
      hint: '核算类型',
      must: '请选择核算类型',
      options: enumOptions('Ruzazuz.VOZ.WMS.Enums.CheckUnitTypeEnum'),
      follow: () => unitOf(),
    },
    {
      kind: 'picked',
      label: '核算单位',
      key: 'checkUnitName',
      hint: '请选择核算单位',
      must: '请选择核算单位',
      pick: pickUnit,
    },
  ];
  return {
    fields,
    start: { checkUnitType: SUPPLIER, checkUnitTypeText: '供应商' },
    sends: words('checkUnitId'),
  };
}

type InWarehouse = Record<`warehouse${'Id' | 'Name' | 'No' | 'SurName'}`, string | null>;

const inWarehouse = (warehouse: WarehouseListItem): InWarehouse => ({
  warehouseId: warehouse.id,
  ...only(warehouse, words('warehouseName warehouseNo warehouseSurName')),
});

/** The row 指定仓库. Name `warehouseId` in `sends`. */
export const warehouseRow = (hint: string): FormField<InWarehouse> => ({
  kind: 'picked',
  label: '指定仓库',
  key: 'warehouseName',
  hint,
  must: '请选择指定仓库',
  async pick() {
    const warehouse = await push(SelectWarehouseListPage, {});
    return warehouse ? inWarehouse(warehouse) : undefined;
  },
});

/** For `defaults`: the warehouse that the server lists first. */
export async function firstWarehouse(_draft: unknown, signal: AbortSignal): Promise<Partial<InWarehouse>> {
  const warehouse = await loadFirstWarehouse(signal);
  return warehouse ? inWarehouse(warehouse) : {};
}

/** The values that the server may put into the apply's number. Each kind adds its date under its own name. */
export const applyNumberValues = (
  draft: AccountingUnit & InWarehouse & { departmentNo?: string | null },
) => ({
  DepartmentNo: draft.departmentNo ?? '',
  WarehouseSurName: draft.warehouseSurName ?? '',
  WarehouseNo: draft.warehouseNo ?? '',
  CheckUnitCode: draft.checkUnitCode ?? '',
});
