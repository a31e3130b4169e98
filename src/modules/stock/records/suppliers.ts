import { dateTime, flag, integer, listOf, type RecordOf, record, text } from '#/records/codec';

const SupplierTag = record('SupplierTag', {
  id: text,
  supplierId: text,
  sort: integer,
  tagId: text,
  tagName: text,
  backgroundColor: text,
  fontColor: text,
});

export const SupplierQueryListItem = record('SupplierQueryListItem', {
  id: text,
  supplierNo: text,
  supplierName: text,
  supplierStatus: integer,
  supplierStatusText: text,
  supplierType: text,
  supplierGradeText: text,
  admissionDate: dateTime,
  remarks: text,
  supplierTags: listOf(SupplierTag),
  isOutProductionWarehouse: flag,
});
export type SupplierQueryListItem = RecordOf<typeof SupplierQueryListItem>;
