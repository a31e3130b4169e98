/*
 * Lets the user pick one opportunity of a customer. Unlike `opportunityList`, it keeps to the
 * customer's address even without a customer, and then sends `customerId` as null. The search uses
 * the same key, `salesOpportunitiesNo`, that the request starts with as an empty text.
 */
import { showDate } from '#/core/format/dates';
import { formatTwoDecimals } from '#/core/format/formats';
import { onePicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { SalesOpportunityItem } from './records/opportunities';

/**
 * Status 进行中 with result 赢单 gives "进行中 (赢单)". Without a result the brackets are left out, and a
 * missing status becomes "--".
 */
const statusAndResult = ({ salesStatusTest, salesResultTest }: SalesOpportunityItem) =>
  (salesStatusTest ?? '--') + (salesResultTest ? ` (${salesResultTest})` : '');

export default onePicker<SalesOpportunityItem, { customerId?: string | null }>({
  title: '选择商机',
  search: { hint: '搜索', name: 'salesOpportunitiesNo', live: true },
  load: pagedRows('/api/salesopportunity/list-customer-id', SalesOpportunityItem, ({ customerId }) => ({
    customerId: customerId ?? null,
    salesOpportunitiesNo: '',
  })),
  Card: recordCard<SalesOpportunityItem>({
    title: ({ salesOpportunitiesNo }) => salesOpportunitiesNo,
    fields: [
      ['商机名称', 'salesOpportunitiesName'],
      ['所属负责人', 'masterUserName'],
      ['客户名称', 'customerName'],
      ['预计成交日期', 'expectedTransactionDate', showDate],
      ['状态结果', statusAndResult],
      ['商机金额', 'totalAmount', formatTwoDecimals],
    ],
  }),
});
