/*
 * Defines the records in which customers, map points, pools, tags and categories come from the
 * server, one codec for each key. `record` gives a value that reads JSON with `fromJson`, and
 * `RecordOf` derives the type from it, so a key is added in one place only. The form of a new
 * customer starts from the detail record read out of an empty object and maps over its lists, so
 * reading must also work when keys are absent.
 */
import { dateTime, flag, integer, listOf, type RecordOf, real, record, text, untyped } from '#/records/codec';
import { asNumber, asText, rowsOf } from '#/records/lenient';
import { CustomerIndustry } from './pickedCustomers';

/** The rows of a list send no colours. */
const CustomerTag = record('CustomerTag', {
  id: text,
  customerBaseInfoId: text,
  tagId: text,
  tag: text,
  backgroundColor: text,
  textColor: text,
});

/** A customer on its own page, and in the four lists, which send fewer keys. `creationMoney` counts in 万元. */
export const CustomerDetailResponseModel = record('CustomerDetailResponseModel', {
  id: text,
  customerNo: text,
  customerName: text,
  customerLevel: asNumber,
  customerLevelText: text,
  customerStateId: asText,
  customerStateText: asText,
  customerStateColor: asText,
  briefIntroduction: asText,
  mainProducts: asText,
  country: text,
  provinceId: text,
  cityId: text,
  countyId: text,
  provinceName: text,
  cityName: text,
  countyName: text,
  detailedAddress: text,
  longitude: asNumber,
  latitude: asNumber,
  legalPerson: asText,
  establishmentTime: asText,
  establishmentTimeText: text,
  creationMoney: asNumber,
  manageStatus: asNumber,
  manageStatusText: text,
  customerType: asNumber,
  customerTypeText: text,
  customerNature: asNumber,
  customerNatureText: text,
  customerWebsite: asText,
  customerSource: asNumber,
  customerSourceText: text,
  personnelScale: asNumber,
  personnelScaleText: text,
  remark: asText,
  returnTime: asText,
  creatorId: text,
  createUserName: text,
  gainUserId: text,
  gainUserName: text,
  creationTime: dateTime,
  masterUserId: text,
  masterUserName: text,
  lastModifierId: text,
  lastModifierUserName: text,
  lastModificationTime: dateTime,
  visitTime: dateTime,
  customerIndustrys: listOf(CustomerIndustry),
  customerPhones: listOf(record('CustomerPhone', { id: text, customerBaseInfoId: text, phoneNumber: text })),
  customerTags: listOf(CustomerTag),
  customerParticipants: rowsOf(record('CustomerParticipant', { userId: text, userName: text })),
  customerIndustryText: text,
  customerPhoneText: text,
  customerAreaText: text,
  customerTagText: text,
  customerParticipantText: text,
  customerCategoryName: text,
  businessQualificationCertificate: text,
  organizationChart: text,
  processRequirements: text,
  businessLicense: text,
  categoryId: text,
  approvalStatus: integer,
  approvalStatusText: text,
  instanceId: text,
});
/**
 * The value and the type share one name, so one import brings both. The `...Text` keys are more
 * than labels: `customerBody` sends a code such as `customerLevel` only when `customerLevelText`
 * has a value.
 */
export type CustomerDetailResponseModel = RecordOf<typeof CustomerDetailResponseModel>;

/** A customer on the map. */
export const CustomerPointItem = record('CustomerPointItem', {
  id: text,
  customerNo: text,
  customerName: text,
  detailedAddress: text,
  longitude: real,
  latitude: real,
  visitTime: dateTime,
  masterUserId: text,
  masterUserName: text,
  ouId: text,
  ouName: text,
  customerStateColor: text,
});
/**
 * Both coordinates can be null here. The map page leaves such customers out and copies the
 * coordinates of the others to `lat` and `lng`.
 */
export type CustomerPointItem = RecordOf<typeof CustomerPointItem>;

/** The default pool holds the customers of all pools. */
export const CustomerPool = record('CustomerPool', {
  id: text,
  groupName: text,
  isDefault: flag,
});
export type CustomerPool = RecordOf<typeof CustomerPool>;

/** A tag that the organisation offers for its customers. */
export const OfferedTag = record('OfferedTag', {
  id: text,
  tagName: text,
  backgroundColor: text,
  fontColor: text,
});
/**
 * The same facts have other keys in a customer's own tags: `tagName` here is `tag` there, and
 * `fontColor` is `textColor`. `valuesOfCustomer` renames the id and the name for the form and
 * leaves the colours behind.
 */
export type OfferedTag = RecordOf<typeof OfferedTag>;

/** One category of customers. Its children are categories too. */
export const CustomerCategory = record('CustomerCategory', {
  id: text,
  categoryName: text,
  categoryCode: asText,
  childerCustomerCategoryList: listOf(untyped),
});
/**
 * The children stay untyped because the constant cannot be used inside its own initializer.
 * `flatCategories` reads each list of children with this same record when it reaches it.
 */
export type CustomerCategory = RecordOf<typeof CustomerCategory>;
