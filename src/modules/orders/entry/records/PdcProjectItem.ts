import { dateTime, type RecordOf, record, text } from '#/records/codec';

export const PdcProjectItem = record('PdcProjectItem', {
  id: text,
  projectNo: text,
  projectName: text,
  masterUserName: text,
  planStartDate: dateTime,
  planEndDate: dateTime,
  projectCategory: record('ProjectCategory', { categoryName: text }),
});
export type PdcProjectItem = RecordOf<typeof PdcProjectItem>;
