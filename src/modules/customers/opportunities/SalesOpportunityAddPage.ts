import { formatReal } from '#/core/format/formats';
import { XHttp } from '#/core/http/XHttp';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { numberByCustomer } from '#/modules/customers/customer/numberByCustomer';
import { CustomerItem } from '#/modules/customers/customer/records/pickedCustomers';
import { SelectCustomerPage } from '#/modules/customers/pages';
import {
  addProductLines,
  lineFiguresRow,
  loadSaleUnits,
  priceWarningRow,
  quantityWithUnit,
  saleUnitRow,
} from '#/modules/customers/products/productLines';
import { push } from '#/stack';
import type { SalesOpportunityDetailResponseModel } from './records/opportunities';
import { loadOpportunity, loadSalesPhases } from './requests';
import {
  discountText,
  expectedTotal,
  newOpportunityLine,
  OPPORTUNITY_PLACES,
  type OpportunityLine,
  opportunityLineAfter,
  savedOpportunityLine,
  sentOpportunityLine,
} from './rules/opportunityLines';

interface Args {
  id?: string | null;
  saved?: SalesOpportunityDetailResponseModel;
  savedLines?: readonly OpportunityLine[];
}

interface Values {
  salesOpportunitiesNo: string | null;
  salesOpportunitiesName: string | null;
  customer: CustomerItem | null;
  expectedTransactionDate: string | null;
  remarks: string | null;
  salesCommodity: readonly OpportunityLine[];
  /** What is sent although no row shows it. A new opportunity has only its first stage. */
  hidden?: object;
}

const KEPT_TEXTS = [
  'salesPhaseId',
  'salesPhaseName',
  'masterUserId',
  'masterUserName',
  'departmentId',
  'departmentName',
  'createUserName',
  'reasonContent',
] as const;

const hiddenValuesOf = (saved: SalesOpportunityDetailResponseModel) => ({
  ...Object.fromEntries(KEPT_TEXTS.map(key => [key, saved[key] ?? ''])),
  salesStatus: saved.salesStatus,
  salesResult: saved.salesResult,
});

function start({ saved, savedLines = [] }: Args): Values {
  const customer = {
    id: saved?.customerId,
    customerName: saved?.customerName,
    customerNo: saved?.customerNo,
  };
  return {
    salesOpportunitiesNo: saved?.salesOpportunitiesNo ?? null,
    salesOpportunitiesName: saved?.salesOpportunitiesName ?? null,
    customer: customer.id ? CustomerItem.fromJson(customer) : null,
    expectedTransactionDate: saved?.expectedTransactionDate ?? null,
    remarks: saved?.remarks ?? null,
    salesCommodity: savedLines,
    hidden: saved && hiddenValuesOf(saved),
  };
}

async function loadFirstStage(_: Values, { id }: Args, signal: AbortSignal): Promise<Partial<Values>> {
  const [first] = id ? [] : await loadSalesPhases(signal);
  return first ? { hidden: { salesPhaseId: first.id, salesPhaseName: first.phaseName } } : {};
}

const headRows = (_: Values, { id }: Args): FormField<Values>[] => [
  {
    kind: 'text',
    label: '商机编号',
    key: 'salesOpportunitiesNo',
    must: '请输入商机编号',
    isFor: () => !id,
  },
  { kind: 'text', label: '商机名称', key: 'salesOpportunitiesName', hint: '请输入商机名称（如：XX项目）' },
  {
    kind: 'picked',
    label: '关联客户',
    hint: '请选择关联客户',
    must: '请选择关联客户',
    isFor: () => !id,
    text: ({ customer }) => customer?.customerName,
    async pick(values) {
      const customer = await push(SelectCustomerPage, { current: values.customer });
      return customer === undefined ? undefined : { customer };
    },
  },
  {
    kind: 'date',
    label: '预计成交日期',
    key: 'expectedTransactionDate',
    hint: '请选择预计成交日期',
    must: '请选择预计成交日期',
    isFor: () => !id,
  },
  { kind: 'text', label: '备注', key: 'remarks', limit: 1000 },
];

const lineRows: FormField<OpportunityLine>[] = [
  saleUnitRow(line => line.unitNames.counted, opportunityLineAfter.unit),
  {
    kind: 'quantity',
    label: '销售数量',
    key: 'quantity',
    must: '请输入{line}销售数量',
    refusesZero: true,
    ignoresEmpty: true,
    follow: (line, quantity) => opportunityLineAfter.quantity(line, quantity ?? 0),
  },
  {
    kind: 'quantity',
    label: '成交单价',
    key: 'transactionPrice',
    must: '请输入{line}成交单价',
    refusesZero: true,
    places: OPPORTUNITY_PLACES,
    ignoresEmpty: true,
    follow: (line, price) => opportunityLineAfter.price(line, price ?? 0),
  },
  priceWarningRow(),
  {
    kind: 'quantity',
    label: '小计',
    key: 'subtotal',
    hasStar: true,
    places: OPPORTUNITY_PLACES,
    ignoresEmpty: true,
    follow: (line, subtotal) => opportunityLineAfter.subtotal(line, subtotal ?? 0),
  },
  lineFiguresRow<OpportunityLine>([
    ['参考销售价', 'salesPrice'],
    ['折扣', discountText],
    ['建议最低成交单价', 'minimumSalesPrice'],
    ['建议最高成交单价', 'maximumSalesPrice'],
    ['基本单位数量', line => quantityWithUnit(line.unitQuantity, line.unitNames.basic)],
  ]),
];

export default formPage<Values, Args, 'refresh'>({
  title: ({ id }) => (id ? '编辑商机' : '新建商机'),
  async load({ id }, signal) {
    if (!id) return {};
    const saved = await loadOpportunity(id, signal);
    const lines = saved.salesCommodity.map(async line =>
      savedOpportunityLine(line, await loadSaleUnits(line.commodityId, line.skuId, signal)),
    );
    return { saved, savedLines: await Promise.all(lines) };
  },
  start,
  defaults: [loadFirstStage],
  number: {
    ...numberByCustomer,
    business: 'CRM-XSSJ',
    key: 'salesOpportunitiesNo',
    isNew: ({ id }) => !id,
    keepsTyped: 'always',
  },
  noticeKind: 'info',
  keepsOthersChanges: {},
  sections: [
    { title: '基本信息', fields: headRows },
    {
      title: '产品信息',
      lines: 'salesCommodity',
      noticeKind: 'error',
      subject: ({ commodityName, skuName }) => [commodityName, skuName].filter(Boolean).join(' '),
      info: [
        ['产品名称', 'commodityName'],
        ['产品编码', 'commodityNo'],
        ['规格型号', 'specification'],
        ['辅助属性', 'skuName'],
      ],
      fields: lineRows,
      checkOrder: ['成交单价'],
      addText: '添加',
      add: ({ customer, salesCommodity }) =>
        addProductLines(customer?.id, salesCommodity, async product =>
          newOpportunityLine(product, await loadSaleUnits(product.productId, product.skuId)),
        ),
      totals: [['预计总金额', lines => formatReal(expectedTotal(lines))]],
    },
  ],
  // When editing, these rows are locked and their `must` is skipped. So check them here.
  checks: [
    ({ salesOpportunitiesNo }) => !salesOpportunitiesNo && '请输入商机编号',
    ({ customer }) => !customer && '请选择关联客户',
    ({ expectedTransactionDate }) => !expectedTransactionDate && '请选择预计成交日期',
  ],
  async send({ values: { customer, salesCommodity, hidden }, body }, { id }) {
    const opportunity = {
      ...hidden,
      ...body,
      customerId: customer?.id,
      customerName: customer?.customerName ?? '',
      customerNo: customer?.customerNo ?? '',
      totalAmount: formatReal(expectedTotal(salesCommodity)),
      salesCommodity: salesCommodity.map(sentOpportunityLine),
    };
    if (id) await XHttp.put('/api/salesopportunity/update', opportunity, { params: { id } });
    else await XHttp.postJson('/api/salesopportunity/create', opportunity);
    return 'refresh';
  },
  done: ({ id }) => (id ? '保存成功' : '新增成功'),
});
