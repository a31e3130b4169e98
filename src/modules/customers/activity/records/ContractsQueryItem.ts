import { dateTime, integer, type RecordOf, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';

/** A contract in the picker and in the lists of the statistics. */
export const ContractsQueryItem = record('ContractsQueryItem', {
  contractNo: text,
  contractName: text,
  approvalStatus: asNumber,
  approvalStatusText: text,
  customerId: text,
  customerName: text,
  remark: asText,
  aSignUserName: text,
  bSignUserName: text,
  signDate: dateTime,
  activateDate: dateTime,
  expireDate: dateTime,
  masterUserName: text,
  ouName: text,
  createUserName: text,
  creationTime: dateTime,
  contractAmount: asNumber,
  status: integer,
  id: text,
});
export type ContractsQueryItem = RecordOf<typeof ContractsQueryItem>;
