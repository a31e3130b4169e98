/*
 * Lets the user pick one customer from a list that is fetched in pages and searched by name. The
 * search and the request share the parameter `customerName`, so both must spell it alike.
 */
import { onePicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { CustomerItem } from './records/pickedCustomers';

export default onePicker<CustomerItem>({
  title: '选择客户',
  search: { hint: '搜索', name: 'customerName', live: true },
  load: pagedRows('/api/customer/query-customer-list', CustomerItem, { customerName: '' }, { method: 'GET' }),
  Card: recordCard({
    title: ({ customerName }) => customerName,
    fields: [
      ['行业类型', 'customerIndustryText'],
      ['所在地区', 'country'],
      ['详细地址', 'detailedAddress'],
    ],
  }),
});
