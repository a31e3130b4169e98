import { listOf, type RecordOf, record, text } from './codec';

export const CustomerState = record('CustomerState', {
  stateName: text,
  stateColor: text,
  id: text,
});
export type CustomerState = RecordOf<typeof CustomerState>;

/** The states that an organisation gives its customers. */
export const CustomStatusResponseModel = record('CustomStatusResponseModel', {
  items: listOf(CustomerState),
});
export type CustomStatusResponseModel = RecordOf<typeof CustomStatusResponseModel>;
