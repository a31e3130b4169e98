import { onePicker } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { ContractCard, SalesOrderCard } from './businessCards';
import { ContractsQueryItem } from './records/ContractsQueryItem';
import { OrderItem } from './records/OrderItem';

interface OfCustomer {
  customerId?: string | null;
}

export const SelectContractsPage = onePicker<ContractsQueryItem, OfCustomer>({
  title: '选择合同',
  search: { hint: '搜索', name: 'contractNo', live: true },
  load: pagedRows('/api/contracts/query-list', ContractsQueryItem, ({ customerId = null }: OfCustomer) => ({
    customerId,
    contractNo: '',
  })),
  Card: ContractCard,
});

export const SelectOrderPage = onePicker<OrderItem, OfCustomer>({
  title: '选择订单',
  search: { hint: '请输入客户名称/编码、单号搜索', name: 'noOrCustomerName', live: true },
  load: pagedRows(
    '/api/order/page-common',
    OrderItem,
    ({ customerId }: OfCustomer) => ({ customerId, noOrCustomerName: '' }),
    { method: 'GET' },
  ),
  Card: SalesOrderCard,
});
