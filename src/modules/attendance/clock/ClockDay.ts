import { isClearRefusal, refusal } from '#/core/CallFailed';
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
import { type Clocker, pushClock, readClockConfig, readShiftRecord } from '#/modules/attendance/requests';
import { platformUDID } from '#/phone/device';
import { type ClockBasics, rulesVersion } from './rules/clockRequest';
import { type DayStatus, dayStatus } from './rules/dayStatus';

const NO_GROUP = 'Ruzazuz.VOZ.HR.AttendanceGroup.UserClock:NotGroup';
const OLD_RULES = 'Ruzazuz.VOZ.HR.AttendanceOriginal.UserClockPush.ClockConfigTimePeriod';

/** The server says that the person is in no attendance group. */
export const isNoGroup = (error: unknown) => refusalCode(error) === NO_GROUP;

/** The server refused a clock-in because its rules have changed since they were loaded. */
export const isOldRules = (error: unknown) => refusalCode(error) === OLD_RULES;

/** Without an attendance group there is only the status. */
export interface LoadedClockDay {
  status: DayStatus;
  config?: ClockConfigResponseModel;
  record?: ShiftRecordResponseModel;
  /** The rules are new, but today's clock-ins could not be read. `record` is the one from before, if there was one. */
  isRecordOld?: boolean;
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
  /** The cards as they were before a clock-in whose answer was lost. Kept until the day has been read again. */
  private cardsBeforeLoss?: readonly ClockState[];

  constructor(readonly clocker: Clocker) {
    super((signal, quiet) => readDay(clocker, this.state.value?.record, signal, quiet), showError);
    this.watch(() => {
      if (this.isUpToDate) this.cardsBeforeLoss = undefined;
    });
  }

  /** The last load did not bring today's clock-ins. */
  get hasFailed() {
    return this.state.error !== undefined || !!this.state.value?.isRecordOld;
  }

  get isUpToDate() {
    return !this.state.isLoading && !this.hasFailed;
  }

  /** A clock-in that did arrive, though its answer was lost and the cards don't show it yet. */
  findLostClockIn = async () => this.cardsBeforeLoss && this.findNewCard(this.cardsBeforeLoss);

  /** Loads again. Answers whether the rules came; a failure has been shown. */
  async reload(): Promise<boolean> {
    await this.load();
    return this.state.error === undefined;
  }

  /** What every clock-in says. Fails when the rules are not complete. */
  basics(): ClockBasics {
    const group = this.state.value?.config?.groupInfo;
    if (!group || !rulesVersion(group)) throw refusal('考勤规则不完整，请联系管理员');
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
        const isField = request.clockType === 1;
        if (arrived) return { ...arrived, isField };
        const { successful, displayName, clockTime } = await pushClock(this.clocker, request);
        if (successful === false) throw refusal('打卡失败，请重试');
        return accepted(displayName || record?.currentClock.displayName || '打卡', clockTime, isField);
      } catch (error) {
        if (!isClearRefusal(error)) {
          cardsBeforeLostTry ??= record?.clockState;
          void this.load();
          this.cardsBeforeLoss ??= cardsBeforeLostTry;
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
    return card && accepted(card.isWorkCard ? '上班打卡' : '下班打卡', card.clockDTime);
  }
}

/** Tells the other pages of a clock-in that the server has stored. */
function accepted(name: string, time: string | null, isField = false): ClockResult {
  XEvent.post('clock_success');
  return { name, time: formatDateTime(time, 'HH:mm:ss'), isField };
}

/** The rules are enough to clock in: today's clock-ins may fail by themselves. */
async function readDay(
  clocker: Clocker,
  oldRecord: ShiftRecordResponseModel | undefined,
  signal: AbortSignal,
  quiet: boolean,
): Promise<LoadedClockDay> {
  try {
    const [config, record] = await Promise.all([
      readClockConfig(clocker, signal, quiet),
      readShiftRecord(clocker, signal, quiet).catch(error => {
        if (signal.aborted || isNoGroup(error)) throw error;
        showError(error);
        return undefined;
      }),
    ]);
    XEvent.post('clock_config', config);
    const status = dayStatus(config.attendanceGroupConfigFlagOutputDto);
    return { status, config, record: record ?? oldRecord, isRecordOld: !record };
  } catch (error) {
    if (!isNoGroup(error)) throw error;
    XEvent.post('clock_setting');
    return { status: '未加入考勤组' };
  }
}
