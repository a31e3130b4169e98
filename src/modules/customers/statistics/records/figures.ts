/*
 * Describes two groups of dashboard counts as numbers, with 0 for a missing figure. Reading an
 * empty object therefore gives a full set of zeros, which the loaders use as their first fallback.
 */
import { orElse, type RecordOf, real, record } from '#/records/codec';
import { wholePart } from '#/records/lenient';

/** The server spells "Runing" so. */
export const CrmHomeMyData = record('CrmHomeMyData', {
  masterCustomerCount: orElse(wholePart, 0),
  participantCustomerCount: orElse(wholePart, 0),
  manageCustomerCount: orElse(wholePart, 0),
  salesOpportunityRuningCount: orElse(wholePart, 0),
  dueUnReturnedTotalAmount: orElse(real, 0),
});
export type CrmHomeMyData = RecordOf<typeof CrmHomeMyData>;

/**
 * Visits and follow-ups each have two counts, one of times and one of customers, which the
 * dashboard shows as a pair.
 */
export const CrmHomeSalesBrief = record('CrmHomeSalesBrief', {
  addCustomerCount: orElse(wholePart, 0),
  receiveCustomerCount: orElse(wholePart, 0),
  releaseCustomerCount: orElse(wholePart, 0),
  visitRecordCount: orElse(wholePart, 0),
  visitRecordCustomerCount: orElse(wholePart, 0),
  followUpLogCount: orElse(wholePart, 0),
  followUpLogCustomerCount: orElse(wholePart, 0),
});
export type CrmHomeSalesBrief = RecordOf<typeof CrmHomeSalesBrief>;
