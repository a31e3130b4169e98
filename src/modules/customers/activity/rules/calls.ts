import { formatLeftSecondsTime } from '#/core/format/formats';
import type { CustomPhone } from '#/kit/contacts/CallHandler';
import type { CallRecordDetailResponseModel as Call } from '#/modules/customers/activity/records/activities';

/** For a call that was answered, this is its length. */
export const connectionText = ({ connectStatus, callTime }: Call) =>
  ['未知', '未接', formatLeftSecondsTime(callTime ?? 0)][connectStatus ?? -1];

/** The number of a call, to call it again. */
export const phoneOfCall = ({
  callNumer,
  callType,
  callId,
  callName,
  customId,
  customName,
}: Call): CustomPhone => ({
  phoneNumber: callNumer ?? '',
  callType: callType ?? 0,
  callId,
  callName,
  customId,
  customName,
});
