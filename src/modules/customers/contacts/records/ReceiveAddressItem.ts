import { dateTime, integer, type RecordOf, record, text, untyped } from '#/records/codec';
import { asText } from '#/records/lenient';

/** A delivery address. A new sales order sends all its keys back. */
export const ReceiveAddressItem = record('ReceiveAddressItem', {
  id: text,
  tenantId: text,
  customerName: text,
  contactPersonName: text,
  contactPhone: text,
  customerAddressType: integer,
  customerAddressTypeText: text,
  joinAddress: text,
  country: text,
  province: text,
  provinceName: text,
  city: text,
  cityName: text,
  area: text,
  areaName: text,
  detailAddress: text,
  remarks: asText,
  creatorName: text,
  creationTime: dateTime,
  creationTimeString: dateTime,
  lastModifierId: text,
  lastModifierName: text,
  lastModificationTime: dateTime,
  customerId: text,
  otherAddressTypeValue: untyped,
  contactPersonId: text,
});
export type ReceiveAddressItem = RecordOf<typeof ReceiveAddressItem>;
