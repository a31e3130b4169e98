// 新增其他入库申请

import { formatDouble } from '#/core/format/formats';
import type { DocumentRoutes } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import type { FormField } from '#/kit/form/fields';
import type { ProductAndSkuItem } from '#/modules/stock';
import {
  accountingUnit,
  applyNumberValues,
  firstWarehouse,
  warehouseRow,
} from '#/modules/warehouse/documents/applyHeadRows';
import { catalogueInfo, fromCatalogue, requestRows } from '#/modules/warehouse/documents/applyLineRows';
import { consumeBeforeSaving, withTypedMark } from '#/modules/warehouse/documents/consumeNumber';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { type CatalogueLine, lineOfProduct } from '#/modules/warehouse/documents/rules/requestLine';
import {
  applyDepKeys,
  dateInNumber,
  todayForDocument,
  warehouseForm,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { InboundHead } from './records/documents';
import {
  type AppliedCosts,
  costFromUnitCost,
  costsForQuantity,
  unitCostFromCost,
} from './rules/appliedCosts';

type Line = CatalogueLine &
  AppliedCosts &
  Record<'warehousingQuantity' | 'referenceCostPrice', number | null> & { isQuantityTyped?: boolean };

/** A new line asks for one basic unit at the reference price. */
const newLine = (product: ProductAndSkuItem): Line => ({
  ...lineOfProduct(product),
  warehousingQuantity: 1,
  basicUnitQuantity: 1,
  referenceCostPrice: product.referenceCostPrice,
  unitMonetaryCost: product.referenceCostPrice,
  monetaryCost: product.referenceCostPrice,
});

/** An emptied row counts as 0. */
const costRow = (
  label: string,
  key: 'monetaryCost' | 'unitMonetaryCost',
  otherCost: (line: Line) => Partial<Line>,
): FormField<Line> => ({
  kind: 'quantity',
  label,
  // A computed cost is a text. The row can read it, but its type allows only numbers.
  key: key as never,
  must: `请输入{line}${label}`,
  shownPlaces: 'all',
  follow: (line, typed) => ({ [key]: typed ?? 0, ...otherCost({ ...line, [key]: typed ?? 0 }) }),
});

const applicant = handledBy(applyDepKeys, { role: '申请' });
const unit = accountingUnit();

/** The form of an apply for goods that are neither bought nor outsourced. A saved apply can't be edited. */
export const otherInboundApplyForm = (routes: DocumentRoutes) =>
  warehouseForm<InboundHead, Line>(warehouseKinds.otherInboundApply, {
    name: '其他入库申请单',
    routes,
    start: () => ({
      ...InboundHead.fromJson({}),
      ...applicant.start(),
      ...unit.start,
      applyWarehousingDate: todayForDocument(),
    }),
    defaults: [firstWarehouse, applicant.mainDepartment],
    number: {
      key: 'no',
      consume: consumeBeforeSaving(withTypedMark),
      from: draft => ({
        ApplyWarehousingDate: dateInNumber(draft.applyWarehousingDate),
        ...applyNumberValues(draft),
      }),
    },
    fields: [
      { kind: 'text', label: '来源单据', key: 'sourceNo', hint: '请输入来源单据' },
      ...unit.fields,
      warehouseRow('本次入库指定的仓库'),
      {
        kind: 'date',
        label: '申请入库日期',
        key: 'applyWarehousingDate',
        hint: '请选择入库日期',
        must: '请选择入库日期',
      },
      { kind: 'text', label: '申请单号', key: 'no', must: '请输入申请单号' },
      { ...applicant.userRow, text: ({ applyUserName }) => applyUserName },
      { ...applicant.departmentRow, must: '请选择申请部门' },
    ],
    lines: {
      tab: '入库产品',
      must: '需至少添加一个产品',
      ...fromCatalogue(newLine),
      info: catalogueInfo,
      fields: [
        ...requestRows<'warehousingQuantity', Line>({
          label: '入库数量',
          key: 'warehousingQuantity',
          places: 2,
          follow: (line, changed) => ({
            ...costsForQuantity(line),
            ...(changed === 'quantity' && { isQuantityTyped: true }),
          }),
        }),
        costRow('单位本位币入库成本', 'unitMonetaryCost', costFromUnitCost),
        costRow('本位币入库成本', 'monetaryCost', unitCostFromCost),
      ],
      checkOrder: ['入库数量', '本位币入库成本'],
      // The server gets a typed quantity as a text.
      sent: ({ isQuantityTyped, ...line }) =>
        isQuantityTyped ? { ...line, warehousingQuantity: formatDouble(line.warehousingQuantity) } : line,
    },
    sends: [...unit.sends, 'warehouseId', ...applicant.sends],
    // Send the source untrimmed, and null if the user typed nothing.
    body: (body, { sourceNo }) => ({ ...body, sourceNo }),
  });
