import { formatDateTime, parseDate } from '#/core/format/dates';
import { currentDay } from '#/core/format/months';
import { CallFailed, isClearRefusal, refusal, refusalCode } from '#/core/http/CallFailed';
import { isLineFault, showError } from '#/core/http/handleError';
import { type TokenScope, tokenOf } from '#/core/http/XHttp';
import { Store } from '#/core/Store';
import { AccountManager } from '#/core/session/AccountManager';
import { platformUDID } from '#/core/session/device';
import { holdSession } from '#/core/session/holdSession';
import { XEvent } from '#/core/XEvent';
import { Loader } from '#/kit/load/Loader';
import type { UserClockPushRequestModel } from '#/modules/attendance/records/clockPush';
import type { ClockConfigResponseModel } from '#/modules/attendance/records/clockRules';
import type { ClockState, ShiftRecordResponseModel } from '#/modules/attendance/records/shifts';
import {
  type Clocker,
  loadClockConfig,
  loadShiftRecord,
  preCheckClock,
  pushClock,
} from '#/modules/attendance/requests';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { confirm } from '#/ui/overlays/overlays';
import { hasSleptSince } from './beforeSending';
import { type ClockBasics, rulesVersion } from './rules/clockRequest';
import { dayOfCards } from './rules/clockView';
import { type DayStatus, dayStatus } from './rules/dayStatus';

const NO_GROUP = 'Ruzazuz.VOZ.HR.AttendanceGroup.UserClock:NotGroup';
const OLD_RULES = 'Ruzazuz.VOZ.HR.AttendanceOriginal.UserClockPush.ClockConfigTimePeriod';
/** A card's time may be cut to the minute. */
const CARD_TIME_TOLERANCE_MS = 60_000;
/** A tap within this time may be a second try of the last clock-in. A later one is a new clock-in. */
const SECOND_TRY_MS = 3_600_000;

/** The server says that the person is in no attendance group. */
export const isNoGroup = (error: unknown) => refusalCode(error) === NO_GROUP;

/** The server refused a clock-in because its rules have changed since they were loaded. */
export const isOldRules = (error: unknown) => refusalCode(error) === OLD_RULES;

/** Without an attendance group there is only the status. */
export interface LoadedClockDay {
  /** The date on which it was read. */
  date: string;
  status: DayStatus;
  config?: ClockConfigResponseModel;
  record?: ShiftRecordResponseModel;
  /**
   * Why today's clock-ins could not be read together with the rules. `record` is then the one from before, if there
   * was one. If both are missing, the clock-ins are still to come.
   */
  recordError?: unknown;
}

/** A clock-in that the server has accepted. */
export interface ClockResult {
  /** "上班打卡" */
  name: string;
  /** "08:21:07", by the server's clock. */
  time: string;
  isField: boolean;
}

/** A clock-in that was sent, but got no clear answer yet. */
interface UnansweredClockIn {
  isField: boolean;
  /** The cards as they were last read before it was sent. */
  cardsBefore: readonly ClockState[];
  /** Set if those cards were old or missing. Then only a card from this moment on can be the new one. */
  notBefore?: number;
  /** The day has been read since, and did not show it. A slow server may still store it. */
  isMissing?: boolean;
  /** Set when the day showed it before the answer came. */
  result?: ClockResult;
}

/**
 * The user's rules and today's clock-ins, as the server last told them.
 *
 * A clock-in that is sent twice is stored as the clock-out. So while it is unknown whether one has arrived, a tap
 * only reads the day. As soon as the day shows the new card, that is the result.
 */
export class ClockDay extends Loader<LoadedClockDay> {
  /** The clock-in that stands in place of the button. */
  readonly shown = new Store<{ result?: ClockResult }>({});
  /** Of the page that was opened last. */
  checkSession = holdSession();
  private lastUnanswered?: UnansweredClockIn;
  /** The clock-in that waits for its answer, or for the day that shows what became of it. */
  private running?: Promise<ClockResult>;
  private sentAt = 0;
  private openPages = 0;
  /** The server's time at the last pre-check. The phone's clock may be wrong. */
  private checkedAt?: string | null;

  constructor(public clocker: Clocker) {
    super(
      signal => loadDay(this.clocker, this.state.value?.record, signal),
      error => this.openPages && showError(error),
    );
    this.watch(() => this.lookForNewCard());
  }

  /** Loads the day for a page that has opened. Call the returned function when it closes. */
  show() {
    this.openPages++;
    this.forgetOld();
    this.set({ error: undefined, isLoading: true }); // an earlier failure says nothing about this load
    void this.load();
    return () => {
      this.openPages--;
      // The user has seen this result. One that comes from now on waits for the next page.
      if (!this.openPages) void this.endResult();
    };
  }

  /** Nobody may take yesterday's cards or this morning's result for the new clock-in, however slow the line is. */
  private forgetOld() {
    const { value } = this.state;
    const today = currentDay();
    if (value && (value.date !== today || dayOfCards(value.record?.clockState ?? [], today) !== today))
      this.set({ value: { ...value, status: '', record: undefined }, isLoading: true });
    if (!this.isRecent) this.shown.set({ result: undefined });
  }

  /** The present result goes as soon as the cards show the clock-in. Without them, it would be sent again. */
  private async endResult() {
    const { result } = this.shown.state;
    await this.until(({ isLoading }) => !isLoading);
    if (result === this.shown.state.result && this.isUpToDate) this.shown.set({ result: undefined });
  }

  private get isRecent() {
    return Date.now() - this.sentAt < SECOND_TRY_MS;
  }

  private get unanswered() {
    return this.isRecent ? this.lastUnanswered : undefined;
  }

  /** The last load did not bring today's clock-ins. */
  get hasFailed() {
    return this.state.error !== undefined || this.state.value?.recordError !== undefined;
  }

  get isUpToDate() {
    return !this.state.isLoading && !this.hasFailed;
  }

  /** The clock-in that is next, such as "下班打卡". */
  get next() {
    return this.state.value?.record?.currentClock.displayName;
  }

  /** When the user last began to work, or today's date. It tells the next clock-in from the same one of another shift. */
  get begun() {
    const cards = this.state.value?.record?.clockState;
    return cards?.findLast(({ isClock, isWorkCard }) => isClock && isWorkCard)?.clockDTime ?? currentDay();
  }

  /** A page that opens meanwhile loads the day too, and ends this load. So this waits for the newest one. */
  private async readAgain() {
    await this.reread();
    await this.until(({ isLoading }) => !isLoading);
  }

  /** Reads the day before something is sent. Fails if it could not be read. */
  async renew() {
    const start = Date.now();
    await this.readAgain();
    if (!this.isUpToDate || hasSleptSince(start)) throw refusal('打卡未完成，请重新打卡');
  }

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

  /** Asks how a clock-in would be recorded now. */
  async preCheck(signal: AbortSignal) {
    const answer = await preCheckClock(this.clocker, this.basics().group.id, signal);
    this.checkedAt = answer.clockTime;
    return answer;
  }

  /** The first step of every tap. Answers an earlier clock-in that did arrive. Fails if nothing may be sent now. */
  async findEarlier(): Promise<ClockResult | undefined> {
    if (this.running) return this.running;
    const start = Date.now();
    const sent = this.lastUnanswered;
    if (sent && !sent.isMissing && !this.isRecent) await this.tellOfOld(sent);
    if (!this.unanswered) return this.shown.state.result;
    const wasUnknown = !this.unanswered.isMissing;
    const result = await this.readOutcome();
    if (result) return result;
    if (!this.lastUnanswered) throw new CallFailed('cancelled'); // found after hours of sleep, and the user was told
    if (wasUnknown || hasSleptSince(start)) throw refusal('刚才的打卡没有成功，请重新打卡');
    this.lastUnanswered = undefined;
    return undefined;
  }

  /** After an hour a tap is a new clock-in. But the app has asked for another tap, to show what became of the last one. */
  private async tellOfOld(sent: UnansweredClockIn) {
    const start = Date.now();
    await this.readAgain();
    if (sent.result) throw new CallFailed('cancelled'); // the user was told
    if (hasSleptSince(start)) throw refusal('打卡未完成，请重新打卡');
  }

  async send(request: UserClockPushRequestModel): Promise<ClockResult> {
    const earlier = await this.findEarlier();
    if (earlier) return earlier;
    this.checkSession();
    const running = this.push(request).finally(() => {
      if (this.running === running) this.running = undefined;
    });
    this.running = running;
    return running;
  }

  private async push(request: UserClockPushRequestModel): Promise<ClockResult> {
    const record = this.state.value?.record;
    const { isUpToDate } = this;
    const checkedAt = this.checkedAt ? parseDate(this.checkedAt).getTime() : Date.now();
    const sent: UnansweredClockIn = {
      isField: request.clockType === 1,
      cardsBefore: record?.clockState ?? [],
      notBefore: isUpToDate ? undefined : checkedAt - CARD_TIME_TOLERANCE_MS,
    };
    this.lastUnanswered = sent;
    this.sentAt = Date.now();
    let failure: unknown = refusal('打卡失败，请重试');
    try {
      const { successful, displayName, clockTime } = await pushClock(this.clocker, request);
      if (sent.result) return sent.result;
      // The server may say false although it has stored the clock-in.
      if (successful !== false) {
        void this.reread();
        const expected = isUpToDate && record?.currentClock.displayName;
        return this.accept(displayName || expected || '打卡', clockTime, sent.isField);
      }
    } catch (error) {
      if (error instanceof CallFailed && error.kind === 'cancelled') throw error;
      const hasReason = error instanceof CallFailed && !isLineFault(error);
      if (hasReason) failure = error;
      // A gateway can answer with a page of its own although the server has stored the clock-in.
      if (isClearRefusal(error) || (error instanceof CallFailed && error.kind === 'offline')) {
        if (this.lastUnanswered === sent) this.lastUnanswered = undefined;
        throw failure;
      }
    }
    if (sent.result) return sent.result;
    sent.isMissing = false;
    const result = (await this.readOutcome()) ?? sent.result;
    if (!result) throw failure;
    return result;
  }

  /** Brings the button back, but only together with cards that show the clock-in. */
  async closeResult() {
    if (!this.isUpToDate) await this.load();
    if (this.isUpToDate) this.shown.set({ result: undefined });
  }

  /** The app may have been away for hours. */
  async resume({ keepsResult }: { keepsResult: boolean }) {
    this.forgetOld();
    const reading = this.reread();
    await (keepsResult ? reading : this.endResult());
  }

  /** Reads the day to learn what became of the unanswered clock-in. Fails if the day can't be read. */
  private async readOutcome() {
    await this.readAgain();
    const { error } = this.state;
    if (error instanceof CallFailed && error.kind === 'cancelled') throw error;
    if (!this.isUpToDate) throw refusal('还不能确定是否已打卡，网络恢复后再点一次可查看结果');
    return this.shown.state.result;
  }

  private lookForNewCard() {
    const sent = this.lastUnanswered;
    if (!sent || !this.isUpToDate) return;
    const card = this.state.value?.record?.clockState.findLast(card => isNewCard(card, sent));
    if (!card) {
      sent.isMissing = true;
      return;
    }
    sent.result = this.accept(card.isWorkCard ? '上班打卡' : '下班打卡', card.clockDTime, sent.isField);
    // Its answer may still be on the way. The next tap is a new clock-in and does not wait for it.
    this.running = undefined;
  }

  /** Shows a clock-in that the server has stored, and tells the other pages of it. */
  private accept(name: string, time: string | null, isField: boolean) {
    const result = { name, time: formatDateTime(time, 'HH:mm:ss'), isField };
    this.lastUnanswered = undefined;
    // The phone may have been locked right after the tap. In the evening the result would hide the button.
    if (this.isRecent) this.shown.set({ result });
    // The app has asked the user to tap again. This tap must hit a dialog: on the page it would be a new clock-in.
    else {
      const title = `上次${name}已成功`;
      void confirm(`打卡时间 ${result.time}。如需再次打卡，请重新点击打卡按钮`, { title, cancel: false });
    }
    XEvent.post('clock_success');
    return result;
  }
}

const days = new Map<string, ClockDay>();
AccountManager.watch(() => AccountManager.state.isLogin || days.clear());

/**
 * The day for a page that opens. It is kept until the user signs out, also during a look into another organisation:
 * the next tap must not send a clock-in again.
 */
export function clockDayOf({ userDto }: UserInfoResponseModel, scope?: TokenScope): ClockDay {
  const key = `${userDto.tenantId ?? tokenOf(scope ?? 'tenant')} ${userDto.id}`;
  const clocker = { userId: userDto.id ?? '', scope };
  const day = days.get(key) ?? new ClockDay(clocker);
  day.clocker = clocker; // its token is newer
  day.checkSession = holdSession();
  days.set(key, day);
  return day;
}

const isNewCard = ({ isClock, clockDTime }: ClockState, { cardsBefore, notBefore }: UnansweredClockIn) =>
  !!isClock &&
  !cardsBefore.some(old => old.isClock && old.clockDTime === clockDTime) &&
  (notBefore === undefined || parseDate(clockDTime ?? '').getTime() >= notBefore);

/** The rules are enough to clock in: today's clock-ins may fail by themselves. */
async function loadDay(
  clocker: Clocker,
  oldRecord: ShiftRecordResponseModel | undefined,
  signal: AbortSignal,
): Promise<LoadedClockDay> {
  const date = currentDay();
  let recordError: unknown;
  try {
    const [config, record] = await Promise.all([
      loadClockConfig(clocker, signal),
      loadShiftRecord(clocker, signal).catch(error => {
        if (signal.aborted || isNoGroup(error)) throw error;
        recordError = error;
        return undefined;
      }),
    ]);
    XEvent.post('clock_config', config);
    const status = dayStatus(config.attendanceGroupConfigFlagOutputDto);
    return { date, status, config, record: record ?? oldRecord, recordError };
  } catch (error) {
    if (!isNoGroup(error)) throw error;
    return { date, status: '未加入考勤组' };
  }
}
