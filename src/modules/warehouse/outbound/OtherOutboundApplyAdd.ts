// 新增其他出库申请

import { formatDouble } from '#/core/format/formats';
import { handledBy } from '#/kit/document/handledBy';
import {
  type AccountingUnit,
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
  dateInNumber,
  managerKeys,
  todayForDocument,
  warehouseForm,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { OutboundHead } from './records/documents';

type Head = OutboundHead & AccountingUnit & { departmentNo?: string | null };
type Line = CatalogueLine & { outboundQuantity: number | null; monetaryCost: number };

const unit = accountingUnit();
const applicant = handledBy(managerKeys, {
  role: '申请',
  departmentTitle: '请选择部门',
});

/** The form of an apply to take any goods out of a warehouse. Only its order checks the stock. */
export default warehouseForm<Head, Line>(warehouseKinds.otherOutboundApply, {
  name: '其他出库申请单',
  routes: { create: 'POST /api/wms/other-outbound-apply/create' },
  start: () => ({
    ...OutboundHead.fromJson({}),
    ...unit.start,
    ...applicant.start(),
    outboundDate: todayForDocument(),
  }),
  defaults: [firstWarehouse, applicant.mainDepartment],
  number: {
    key: 'orderNo',
    consume: consumeBeforeSaving(withTypedMark),
    from: head => ({ ...applyNumberValues(head), OutboundDate: dateInNumber(head.outboundDate) }),
  },
  fields: [
    { kind: 'text', label: '来源单据', key: 'sourceNo', hint: '请输入来源单据' },
    ...unit.fields,
    warehouseRow('本次出库指定的仓库'),
    {
      kind: 'date',
      label: '申请出库日期',
      key: 'outboundDate',
      hint: '请选择出库日期',
      must: '请选择出库日期',
    },
    { kind: 'text', label: '申请单号', key: 'orderNo', must: '请输入申请单号' },
    { ...applicant.userRow, text: ({ managerName }) => managerName },
    { ...applicant.departmentRow, must: '请选择申请部门' },
  ],
  sends: [...unit.sends, 'warehouseId', ...applicant.sends],
  lines: {
    tab: '出库产品',
    must: '需至少添加一个产品',
    ...fromCatalogue<Line>(product => ({
      ...lineOfProduct(product),
      outboundQuantity: null,
      monetaryCost: product.referenceCostPrice ?? 0,
    })),
    info: catalogueInfo,
    fields: requestRows<'outboundQuantity', Line>({ label: '出库数量', key: 'outboundQuantity', places: 2 }),
    // The server gets this quantity as a text.
    sent: line => ({ ...line, outboundQuantity: formatDouble(line.outboundQuantity) }),
  },
  // Send the source untrimmed, and null if the user typed nothing.
  body: (body, { sourceNo }) => ({ ...body, sourceNo }),
});
