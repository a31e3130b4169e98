import { flag, integer, listOf, type RecordOf, record, text } from './codec';

/** A registered company. The parts of its name that were searched for stand between "<strong>" and "</strong>". */
export const CustomerCompanyNameItem = record('CustomerCompanyNameItem', {
  id: text,
  companyName: text,
  juridicalPerson: text,
  address: text,
  registeredCapital: text,
  companyStatus: text,
  establishTime: text,
  companyTags: listOf(text),
  contactsUpdate: flag,
  products: text,
  contactNum: integer,
});
export type CustomerCompanyNameItem = RecordOf<typeof CustomerCompanyNameItem>;

export const CustomerToolSearchCompanyResponseModel = record('CustomerToolSearchCompanyResponseModel', {
  totalCount: integer,
  items: listOf(CustomerCompanyNameItem),
});
export type CustomerToolSearchCompanyResponseModel = RecordOf<typeof CustomerToolSearchCompanyResponseModel>;
