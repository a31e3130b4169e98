// `orders` takes records, cards and tabs from here. This module takes only pages from `orders`, so there is no circle.
// Write `export { X } from './file'`: the build then loads that file only with the code that uses `X`.

export { FollowRecordTab, VisitRecordTab } from './activity/activityTabs';
export { SalesOrderCard } from './activity/businessCards';
export type { ContractsQueryItem } from './activity/records/ContractsQueryItem';
export { OrderItem } from './activity/records/OrderItem';
export { DeliveryAddressCard } from './contacts/DeliveryAddressCard';
export { ContactPersonItem } from './contacts/records/contactPersons';
export { ReceiveAddressItem } from './contacts/records/ReceiveAddressItem';
export type { CustomerItem } from './customer/records/CustomerItem';
export * from './pages';
export { ProductInfoItem } from './products/records/ProductInfoItem';
export { ReturnedPlanMoneyItem, ReturnMoneyModerItem } from './statistics/records/payments';
