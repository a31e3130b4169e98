/*
 * Builds the full-screen list of sales opportunities by extending the `opportunityList` definition
 * that the customer tab uses too. Loading, card and opening a row come from there, while search,
 * filters and the button for a new opportunity are added here. The phase options are requested
 * from the server through `loadSalesPhases`; status and result take theirs from named enums.
 */
import { enumOptions, optionsOf } from '#/kit/filter/enumOptions';
import type { FilterFields } from '#/kit/list/filters';
import { listPage } from '#/kit/list/ListPage';
import { SalesOpportunityAddPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import type { SalesOpportunityItem } from './records/opportunities';
import { loadSalesPhases } from './requests';
import { opportunityList } from './SalesOpportunityTab';

/**
 * The args type is `{}`, so no `customerId` reaches `load` and it asks for all opportunities. The
 * spread stands first, so a key written below it would replace the shared one.
 */
export default listPage<SalesOpportunityItem, {}, FilterFields>({
  ...opportunityList,
  search: { hint: '请输入商机名称搜索', name: 'salesOpportunitiesName' },
  filters: {
    salesOpportunitiesNo: { kind: 'text', label: '商机编号', hint: '请输入商机编号' },
    customerName: { kind: 'text', label: '客户名称', hint: '请输入客户名称' },
    salesPhaseId: {
      kind: 'many',
      label: '销售阶段',
      options: optionsOf(() => loadSalesPhases(), 'id', 'phaseName'),
    },
    salesStatus: {
      kind: 'one',
      label: '商机状态',
      options: enumOptions('Ruzazuz.VOZ.CRM.Opportunity.SalesStatusEnum'),
    },
    salesResult: {
      kind: 'many',
      label: '商机结果',
      options: enumOptions('Ruzazuz.VOZ.CRM.Opportunity.SalesResultEnum'),
    },
    expected: {
      kind: 'period',
      label: '预计成交日期',
      what: '预计成交',
      days: true,
      ends: ['startExpectedTransactionDate', 'endExpectedTransactionDate'],
    },
    created: { kind: 'period', label: '创建时间', what: '创建', ends: ['startCreateTime', 'endCreateTime'] },
  },
  create: { label: '新建', open: () => push(SalesOpportunityAddPage, {}) },
});
