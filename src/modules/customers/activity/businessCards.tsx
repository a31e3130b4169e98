import { showDate } from '#/core/format/dates';
import { formatDouble, formatTwoDecimals } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import { recordCard } from '#/kit/list/recordCard';
import type { ContractsQueryItem } from './records/ContractsQueryItem';
import type { OrderItem } from './records/OrderItem';

/** The lists of the statistics show only these, because their rows have no amount. */
export const contractFields: readonly Field<ContractsQueryItem>[] = [
  ['合同名称', 'contractName'],
  ['客户名称', 'customerName'],
  ['所属负责人', 'masterUserName'],
  ['我方签订人', 'bSignUserName'],
  ['对方签订人', 'aSignUserName'],
  ['签订时间', 'signDate', showDate],
  ['生效时间', 'activateDate', showDate],
  ['到期时间', 'expireDate', showDate],
];

export const ContractCard = recordCard<ContractsQueryItem>({
  title: ({ contractNo }) => contractNo,
  fields: [...contractFields, ['合同总金额', ({ contractAmount }) => formatDouble(contractAmount)]],
});

export const SalesOrderCard = recordCard<OrderItem>({
  title: ({ no }) => no,
  fields: [
    ['客户名称', 'customerName'],
    ['所属负责人', 'managerName'],
    ['期望交货日期', 'expectedDeliveryDate', showDate],
    ['交货状态', 'deliveryStatusText'],
    ['回款状态', 'paymentStatusText'],
    ['订单金额', 'totalPrice', formatTwoDecimals],
  ],
});
