import { localIso } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import { platformModel } from '#/core/session/device';
import { SPUtils } from '#/core/session/SPUtils';
import { type CallReport, placeCall } from '#/phone/calls';
import { host } from '#/phone/host';
import { allow, openSettings } from '#/phone/permissions';
import { confirm } from '#/ui/overlays/overlays';

/** A phone number, and the customer or contact that it belongs to. */
export interface CustomPhone {
  phoneNumber: string;
  /** Stands before the number when the user chooses one: "手机: 138…". */
  label?: string;
  /** 1 for a customer, 2 for a contact. */
  callType: number;
  callId: string | null;
  callName: string | null;
  customId: string | null;
  customName: string | null;
}

export const CallHandler = {
  /** Starts a phone call. Does not wait for its end. */
  async onMakeCall(party: CustomPhone): Promise<void> {
    if (!party.phoneNumber || (await mayCall())) void call(party);
  },
};

/** Asks for the permission. If the user has denied it for good, offers to open the phone's settings. */
async function mayCall(): Promise<boolean> {
  if ((await host.rights?.state('phone')) !== 'denied') return allow('phone');
  const words = { title: '请给予电话相关权限', ok: '打开设置' };
  if (await confirm('请在设置中授予必要的权限以便进行通话。', words)) await openSettings('app');
  return false;
}

/** Makes the call, and saves a call record if the phone reports its end. */
async function call(party: CustomPhone) {
  // Read now, because the user may change the organisation during the call.
  const scope = { token: SPUtils.getTenantToken() ?? '' };
  const user = AccountManager.state.userInfo?.userDto;
  const report = await placeCall(party.phoneNumber);
  if (!report) return;
  const record = callRecord(party, report, { id: user?.id, name: user?.name }, platformModel());
  await XHttp.postJson('/api/callrecord/create', record, { scope }).catch(() => {}); // the user did not ask for it, so hide a failure
}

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
