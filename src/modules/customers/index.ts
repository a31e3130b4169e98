// `orders` imports records, cards and tabs from here. Import only pages from `orders`, to avoid a circle.
// Write `export { X } from './file'`: the build then loads that file only with the code that uses `X`.

export { FollowRecordTab, VisitRecordTab } from './activity/activityTabs';
export { SalesOrderCard } from './activity/businessCards';
export type { ContractsQueryItem } from './activity/records/ContractsQueryItem';
export { OrderItem } from './activity/records/OrderItem';
export { DeliveryAddressCard } from './contacts/DeliveryAddressCard';
export { ContactPersonItem } from './contacts/records/contactPersons';
export { ReceiveAddressItem } from './contacts/records/ReceiveAddressItem';
export { numberByCustomer } from './customer/numberByCustomer';
export { CustomerItem } from './customer/records/pickedCustomers';
export * from './pages';
export {
  addProductLines,
  lineFiguresRow,
  loadSaleUnits,
  priceWarningRow,
  quantityWithUnit,
  saleUnitRow,
} from './products/productLines';
export { ProductInfoItem } from './products/records/ProductInfoItem';
export { type PriceWarning, priceWarning } from './products/rules/priceWarning';
export { referencePrice } from './products/rules/referencePrice';
export type { SaleUnit } from './products/rules/saleUnits';
export { asNumbers, type SentTexts, withSentTexts } from './products/rules/sentTexts';
export { ReturnedPlanMoneyItem, ReturnMoneyModerItem } from './statistics/records/payments';
