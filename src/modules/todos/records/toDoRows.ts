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

export const AgencyExecutor = record('AgencyExecutor', {
  userId: required(text),
  userName: text,
  /** 0 in progress, 1 done, 2 overdue. */
  executorStatus: required(integer),
});
export type AgencyExecutor = RecordOf<typeof AgencyExecutor>;

/** A work to-do or a personal one, as the lists show it. */
export const WorkAgencyItem = record('WorkAgencyItem', {
  tenantId: text,
  tenantName: text,
  id: required(text),
  title: required(text),
  description: orElse(text, ''),
  degreeType: required(integer),
  isCollection: required(flag),
  createAt: required(dateTime),
  executors: required(listOf(AgencyExecutor)),
  /** 3: an approval, see `approvalTask`; otherwise something about the user's attendance. */
  type: integer,
  businessData: text,
});
export type WorkAgencyItem = RecordOf<typeof WorkAgencyItem>;
