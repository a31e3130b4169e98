import { flag, type RecordOf, real, record, text } from '#/records/codec';

export const WorkshopInformationItem = record('WorkshopInformationItem', {
  id: text,
  typeId: text,
  name: text,
  surName: text,
  no: text,
  masterUserName: text,
  typeName: text,
  isEnableText: text,
  description: text,
  country: text,
  provinceId: text,
  provinceText: text,
  cityId: text,
  cityText: text,
  countyId: text,
  countyText: text,
  detailedAddress: text,
  longitude: real,
  latitude: real,
  phoneNumber: text,
  masterUserId: text,
  isEnable: flag,
  address: text,
});
export type WorkshopInformationItem = RecordOf<typeof WorkshopInformationItem>;
