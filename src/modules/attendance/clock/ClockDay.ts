import { CallFailed } from '#/core/CallFailed';
import { formatDateTime } from '#/core/dates';
import { refusalCode, showError } from '#/core/handleError';
import { XEvent } from '#/core/XEvent';
import { Loader } from '#/kit/load/Loader';
import type { ClockConfigResponseModel } from '#/modules/attendance/records/ClockConfigResponseModel';
import type {
  ClockState,
  ShiftRecordResponseModel,
} from '#/modules/attendance/records/ShiftRecordResponseModel';
import type { UserClockPushRequestModel } from '#/modules/attendance/records/UserClockPushResponseModel';
import { platformUDID } from '#/phone/device';
import { type Clocker, pushClock, readClockConfig, readShiftRecord } from './requests';
import { type ClockBasics, rulesVersion } from './rules/clockRequest';
import { type DayStatus, dayStatus } from './rules/dayStatus';

const NO_GROUP = 'Ruzazuz.VOZ.HR.AttendanceGroup.UserClock:NotGroup';
const OLD_RULES = 'Ruzazuz.VOZ.HR.AttendanceOriginal.UserClockPush.ClockConfigTimePeriod';

/** The server says that the person is in no attendance group. */
export const isNoGroup = (error: unknown) => refusalCode(error) === NO_GROUP;

/** The server refused a clock-in because its rules have changed since they were loaded. */
export const isOldRules = (error: unknown) => refusalCode(error) === OLD_RULES;

/** A failure that is shown like a refusal of the server. */
export const clockRefusal = (message: string) => new CallFailed('refused', 200, { error: { message } });

/** Without an attendance group there is only the status. */
export interface LoadedClockDay {
  status: DayStatus;
  config?: ClockConfigResponseModel;
  record?: ShiftRecordResponseModel;
}

/** A clock-in that the server has accepted. */
export interface ClockResult {
  /** "上班打卡" */
  name: string;
  /** "08:21:07", by the server's clock. */
  time: string;
  isField: boolean;
}

/** The user's rules and today's clock-ins, as the server last told them. */
export class ClockDay extends Loader<LoadedClockDay> {
  constructor(readonly clocker: Clocker) {
    super(signal => readDay(clocker, signal), showError);
  }

  /** Loads again. Answers whether that worked; a failure has been shown. */
  async reload(): Promise<boolean> {
    await this.load();
    return this.state.error === undefined;
  }

  /** What every clock-in says. Fails when the rules are not complete. */
  basics(): ClockBasics {
    const group = this.state.value?.config?.groupInfo;
    if (!group || !rulesVersion(group)) throw clockRefusal('考勤规则不完整，请联系管理员');
    return { userId: this.clocker.userId, group, now: new Date(), deviceId: platformUDID() };
  }

  /**
   * Makes a function that sends one clock-in, in as many tries as it takes. A try whose answer was lost may have
   * arrived all the same. The next try looks first, or it would be recorded as the clock-out.
   */
  newSender() {
    let cardsBeforeLostTry: readonly ClockState[] | undefined;
    return async (request: UserClockPushRequestModel): Promise<ClockResult> => {
      const record = this.state.value?.record;
      try {
        const arrived = cardsBeforeLostTry && (await this.findNewCard(cardsBeforeLostTry));
        const { successful, displayName, clockTime } = arrived ?? (await pushClock(this.clocker, request));
        if (successful === false) throw clockRefusal('打卡失败，请重试');
        XEvent.post('clock_success');
        const name = displayName || record?.currentClock.displayName || '打卡';
        return { name, time: formatDateTime(clockTime, 'HH:mm:ss'), isField: request.clockType === 1 };
      } catch (error) {
        if (!isClearRefusal(error)) {
          cardsBeforeLostTry ??= record?.clockState;
          void this.load();
        }
        throw error;
      }
    };
  }

  private async findNewCard(before: readonly ClockState[]) {
    const { clockState } = await readShiftRecord(this.clocker);
    const card = clockState.find(
      ({ isClock, clockDTime }) =>
        isClock && !before.some(old => old.isClock && old.clockDTime === clockDTime),
    );
    return (
      card && {
        successful: true,
        displayName: card.isWorkCard ? '上班打卡' : '下班打卡',
        clockTime: card.clockDTime,
      }
    );
  }
}

/** The server itself said no, so nothing was stored. A gateway's 502 to 504 does not tell. */
const isClearRefusal = (error: unknown) =>
  error instanceof CallFailed && error.kind === 'refused' && (error.status ?? 0) <= 500;

async function readDay(clocker: Clocker, signal: AbortSignal): Promise<LoadedClockDay> {
  try {
    const [config, record] = await Promise.all([
      readClockConfig(clocker, signal),
      readShiftRecord(clocker, signal),
    ]);
    XEvent.post('clock_config', config);
    return { status: dayStatus(config.attendanceGroupConfigFlagOutputDto), config, record };
  } catch (error) {
    if (!isNoGroup(error)) throw error;
    XEvent.post('clock_setting');
    return { status: '未加入考勤组' };
  }
}
