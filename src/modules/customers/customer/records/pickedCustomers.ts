import { dateTime, flag, listOf, type RecordOf, record, text, untyped } from '#/records/codec';

/** One industry of a customer, with its levels from the widest to the narrowest. */
export const CustomerIndustry = record('CustomerIndustry', {
  id: text,
  customerBaseInfoId: text,
  firstLevel: text,
  secondLevel: untyped,
  threeLevel: untyped,
  fourLevel: untyped,
  firstName: text,
  secondName: untyped,
  threeName: untyped,
  fourName: untyped,
});
export type CustomerIndustry = RecordOf<typeof CustomerIndustry>;

/** A customer in the picker. */
export const CustomerItem = record('CustomerItem', {
  id: text,
  customerNo: text,
  customerName: text,
  creationTime: dateTime,
  country: text,
  provinceId: text,
  cityId: text,
  countyId: text,
  detailedAddress: text,
  isCustomer: flag,
  customerIndustrys: listOf(CustomerIndustry),
  customerIndustryText: text,
  customerAreaText: text,
  masterUserName: text,
});
export type CustomerItem = RecordOf<typeof CustomerItem>;
