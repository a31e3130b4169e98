import { listOf, type RecordOf, record, text } from './codec';

const CustomerState = record('CustomerState', {
  stateName: text,
  stateColor: text,
  id: text,
});

/** The states that an organisation gives its customers. */
export const CustomStatusResponseModel = record('CustomStatusResponseModel', {
  items: listOf(CustomerState),
});
export type CustomStatusResponseModel = RecordOf<typeof CustomStatusResponseModel>;
