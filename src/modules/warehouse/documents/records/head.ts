import { dateTime, flag, integer, type Kind, listOf, type RecordOf, record, text } from '#/records/codec';
import { DocumentFile, documentFileOf } from '#/records/DocumentFile';
import { DocumentTag } from '#/records/DocumentTag';

/**
 * The keys of every warehouse document. A head is never sent back whole: a form names the keys that it sends.
 * So all kinds of a family share one head record. A key that a kind lacks is null.
 */
export const warehouseHeadKeys = {
  id: text,
  sourceNo: text,
  toExamineStatus: integer,
  toExamineStatusText: text,
  tags: listOf(DocumentTag),
  tagsText: text,
  remark: text,
  creationTime: dateTime,
};

/** The warehouse of a document. `warehouseSurName` is its short name. */
export const warehouseKeys = {
  warehouseId: text,
  warehouseName: text,
  warehouseNo: text,
  warehouseSurName: text,
  isWarehouseArea: flag,
  isNegativeInventory: flag,
};

/** The two warehouses of an allocation. */
export const bothWarehousesKeys = {
  outWarehouseId: text,
  outWarehouseName: text,
  inWarehouseId: text,
  inWarehouseName: text,
};

/** How much of an apply is done, and whether it is closed. */
export const progressKeys = {
  completeStatus: integer,
  completeStatusText: text,
  finishStatus: integer,
  finishStatusText: text,
};

/** Whom the goods come from or go to. The accounting unit of type 0 is a supplier, 1 a customer, 2 a department. */
export const partnerKeys = {
  supplierId: text,
  supplierName: text,
  supplierNo: text,
  checkUnitType: integer,
  checkUnitTypeText: text,
  checkUnitId: text,
  checkUnitName: text,
  outsourcingProcessOrderId: text,
  outsourcingProcessOrderNo: text,
};

export const handlerKeys = {
  handlerUserId: text,
  handlerUserName: text,
  handlerDepId: text,
  handlerDepName: text,
};

export const applicantKeys = {
  applyUserId: text,
  applyUserName: text,
  applyDepId: text,
  applyDepName: text,
};

/** The sales order and the project that a document or a line is for. */
export const relatedOrderKeys = { stockSaleOrderNo: text, projectNo: text };

interface Contents {
  /** The key of the document's id in each of its files. */
  fileOwner?: string;
  /** The server's keys of lines and files, where they are not `products` and `attachments`. */
  linesKey?: string;
  filesKey?: string;
}

/** A whole document. Its lines are read into `products` and its files into `attachments`, for every kind. */
export function warehouseDocumentOf<Head extends Record<string, Kind<unknown, unknown>>, Line>(
  name: string,
  head: Head,
  line: Kind<Line>,
  { fileOwner, linesKey = 'products', filesKey = 'attachments' }: Contents = {},
) {
  type Whole = RecordOf<{ fields: Head }> & { products: Line[]; attachments: DocumentFile[] };
  const sent: Kind<Record<string, unknown>> = record(name, {
    ...head,
    [linesKey]: listOf(line),
    [filesKey]: { ...listOf(fileOwner ? documentFileOf(fileOwner) : DocumentFile), otherKey: 'attachments' },
  });
  const whole: Kind<Whole> = {
    fromJson(json) {
      const { [linesKey]: products, [filesKey]: attachments, ...rest } = sent.fromJson(json);
      return { ...rest, products, attachments } as Whole;
    },
    toJson: values => sent.toJson({ ...values, [linesKey]: values.products, [filesKey]: values.attachments }),
    missing: () => null,
  };
  return whole;
}
