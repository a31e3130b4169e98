import {
  dateTime,
  flag,
  integer,
  listOf,
  orElse,
  type RecordOf,
  record,
  required,
  text,
} from '#/records/codec';

export const Executor = record('Executor', {
  userId: required(text),
  userName: text,
  /** 0 in progress, 1 done, 2 overdue. */
  executorStatus: required(integer),
});
export type Executor = RecordOf<typeof Executor>;

export const Item = record('Item', {
  tenantId: text,
  tenantName: text,
  id: required(text),
  title: required(text),
  description: orElse(text, ''),
  degreeType: required(integer),
  isCollection: required(flag),
  createAt: required(dateTime),
  executors: required(listOf(Executor)),
  /** 3: an approval, see `approvalTask`; otherwise something about the user's attendance. */
  type: integer,
  businessData: text,
});
export type Item = RecordOf<typeof Item>;

/** To-dos of work and of the users' own. */
export const WorkAgencyListResponseModel = record('WorkAgencyListResponseModel', {
  totalCount: required(integer),
  items: required(listOf(Item)),
});
export type WorkAgencyListResponseModel = RecordOf<typeof WorkAgencyListResponseModel>;
