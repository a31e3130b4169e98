import { AccountManager } from '../../core/AccountManager';
import { localIso } from '../../core/dates';
import { SPUtils } from '../../core/SPUtils';
import { XHttp } from '../../core/XHttp';
import { type CallReport, placeCall } from '../../phone/calls';
import { platformModel } from '../../phone/device';
import { allow } from '../../phone/permissions';

/** A number with those whom it belongs to. */
export interface CustomPhone {
  phoneNumber: string;
  /** 1 for a customer, 2 for a contact. */
  callType: number;
  callId: string | null;
  callName: string | null;
  customId: string | null;
  customName: string | null;
}

export const CallHandler = {
  /** Phones somebody, and keeps a record when the phone tells how the call went. */
  async onMakeCall(party: CustomPhone): Promise<void> {
    if (party.phoneNumber && !(await allow('phone'))) return;
    // The call may outlast the page, and even the user's stay in the organisation.
    const scope = { token: SPUtils.getTenantToken() ?? '' };
    const user = AccountManager.state.userInfo?.userDto;
    const report = await placeCall(party.phoneNumber);
    if (!report) return;
    const record = callRecord(party, report, { id: user?.id, name: user?.name }, platformModel());
    await XHttp.postJson('/api/callrecord/create', record, { scope });
  },
};

interface Caller {
  id?: unknown;
  name?: unknown;
}

export const callRecord = (party: CustomPhone, report: CallReport, user: Caller, phoneModel: string) => ({
  callType: party.callType,
  callId: party.callId ?? '',
  callName: party.callName ?? '',
  customId: party.customId ?? '',
  customName: party.customName ?? '',
  callNumer: party.phoneNumber,
  connectStatus: report.status,
  startTime: localIso(report.startedAt),
  callTime: report.seconds,
  userId: String(user.id ?? ''),
  userName: String(user.name ?? ''),
  modelType: phoneModel || '未知',
});
