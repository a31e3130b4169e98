import type { GivenCustomer, ReceiveAddressItem } from '#/modules/customers';
import { lazyPage, type Page } from '#/stack';
import type { PdcProjectItem } from './entry/records/PdcProjectItem';

// entry/

/** 新增订单. `ownerName` is the name of the person in charge of the given customer. */
export const SalesOrderAddPage: Page<
  GivenCustomer & { customerNo?: string | null; ownerName?: string | null },
  'refresh'
> = lazyPage(() => import('./entry/SalesOrderAddPage'));
/** 关联项目. Answers null if the user cleared the choice. */
export const SelectProjectPage: Page<{ current?: PdcProjectItem | null }, PdcProjectItem | null> = lazyPage(
  () => import('./entry/SelectProjectPage'),
);
/** 选择收货地址. Each group is a tab with the addresses of the customer `id`. */
export const SelectReceiveAddressPage: Page<
  { groups: readonly { groupName: string; id: string | null }[] },
  ReceiveAddressItem
> = lazyPage(() => import('./entry/SelectReceiveAddressPage'));

// sales/

/** 销售订单 */
export const SalesOrderPage: Page = lazyPage(() => import('./sales/SalesOrderPage'));
/** 销售订单详情. `id` is the id of the order, or its number. */
export const SalesOrderDetailPage: Page<{ id: string | null }, 'refresh'> = lazyPage(
  () => import('./sales/SalesOrderDetailPage'),
);
/** 回款计划 */
export const ReturnedMoneyPlanPage: Page = lazyPage(
  () => import('./sales/paymentLists'),
  'ReturnedMoneyPlanPage',
);
/** 回款 */
export const ReturnMoneyPage: Page = lazyPage(() => import('./sales/paymentLists'), 'ReturnMoneyPage');

// deliveries/

/** 订单管理工作台 */
export const OmsWorkbenchPage: Page = lazyPage(() => import('./deliveries/OmsWorkbenchPage'));
/** 交货单 */
export const DeliveryOrderHomePage: Page = lazyPage(() => import('./deliveries/DeliveryOrderHomePage'));
/** 交货单详情 */
export const DeliveryOrderDetail: Page<{ deliveryOrderId: string | null }, 'refresh'> = lazyPage(
  () => import('./deliveries/DeliveryOrderDetail'),
);
/** 交货单签收. `id` is the id of the delivery's sales order. */
export const DeliveryOrderSignPage: Page<
  { id: string | null; deliveryOrderId: string | null; deliveryOrderNo: string | null },
  'refresh'
> = lazyPage(() => import('./deliveries/DeliveryOrderSignPage'));
/** 签名. Answers a PNG picture. */
export const SignaturePage: Page<{}, File> = lazyPage(() => import('./deliveries/SignaturePage'));
