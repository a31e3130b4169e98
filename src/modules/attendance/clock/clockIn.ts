import { notice, toast } from '#/core/notices';
import { ClockInOutlandPage } from '#/modules/attendance/pages';
import { push, showOverlay } from '#/stack';
import { beforeSending, hasSleptSince } from './beforeSending';
import { type ClockDay, type ClockResult, isOldRules, type LoadedClockDay } from './ClockDay';
import { ClockDraft } from './ClockDraft';
import { type ClockOutcome, DraftSheet } from './DraftSheet';
import { afterPreCheck, type ClockBasics, officeRequest } from './rules/clockRequest';
import { type ClockSituation, clockGate, clockView } from './rules/clockView';
import { matchClock } from './rules/matchClock';
import type { Whereabouts, WhereaboutsState } from './Whereabouts';

/** Puts together what the server and the phone have told so far. */
export function clockSituation(day: LoadedClockDay | undefined, here: WhereaboutsState): ClockSituation {
  if (day && !day.config) return { match: { kind: 'none', by: 'wifi', result: 'notSet' } };
  return {
    blocked: here.blocked,
    match: day?.config && here.isStarted ? matchClock(day.config, here) : undefined,
    next: day && (day.record?.currentClock.displayName ?? ''),
    outsideRule: day?.config?.groupInfo?.attendanceOutsideRule,
  };
}

/**
 * Everything that follows a tap on the button. Answers the clock-in if the server accepted one.
 * `draft` keeps the remark on a late or early one when the user closes its sheet.
 */
export async function clockIn(
  day: ClockDay,
  here: Whereabouts,
  draft: ClockDraft,
  closing: AbortSignal,
  isShown: () => boolean,
): Promise<ClockResult | undefined> {
  const { wait, checkOnTop } = beforeSending(closing, isShown);
  const situation = () => clockSituation(day.state.value, here.state);
  const isMatched = () => situation().match !== undefined;
  const earlier = await day.findEarlier();
  if (earlier) return earlier;
  // The user may have reached the gate since the page was drawn.
  if (clockGate(situation()) === 'field') await wait(here.confirm(isMatched));
  const tapped = clockGate(situation());
  if (tapped === 'locate') return here.look().then(() => undefined);
  if (typeof tapped !== 'string') return void notice.info(tapped.refusal);
  if (tapped === 'field') {
    checkOnTop();
    return push(ClockInOutlandPage, { day, here });
  }

  /** The user may have walked away since the page was drawn, or since the sheet was opened. */
  async function confirmedMatch() {
    await wait(here.confirm(isMatched));
    if (clockGate(situation()) === 'office') return situation().match;
    return void notice.error(clockView(situation()).banner?.title ?? '当前无法打内勤卡');
  }

  async function send(additions: Pick<ClockBasics, 'photo' | 'excuse'>): Promise<ClockOutcome | undefined> {
    const earlier = await day.findEarlier();
    if (earlier) return earlier;
    const match = await confirmedMatch();
    if (!match) return undefined;
    const place = await wait(here.placeToSend());
    const start = Date.now();
    try {
      return await day.send(officeRequest({ ...day.basics(), ...additions }, match, place));
    } catch (error) {
      if (!isOldRules(error) || closing.aborted) throw error;
      const isLoaded = await day.reload();
      if (hasSleptSince(start)) throw error; // it would begin again without a tap
      return isLoaded ? 'changed' : undefined;
    }
  }

  async function attempt({ isRepeated }: { isRepeated: boolean }) {
    if (!(await confirmedMatch())) return undefined;
    const { group } = day.basics();
    const { recordType, recordTypeText } = await wait(day.preCheck(closing));
    const step = afterPreCheck(recordType, !!group.attendanceCameraCheckRuleOutputDto?.enableCameraCheck);
    if (step === 'submit') return send({});
    checkOnTop();
    if (step === 'photo') {
      const fresh = new ClockDraft(day.clocker, here);
      return showOverlay(DraftSheet, { day, draft: fresh, send: () => send({ photo: fresh.excuse.photo }) });
    }
    if (isRepeated) toast('考勤规则已变更，请确认后再次打卡');
    draft.beginFor(`${day.begun} ${situation().next}`);
    return showOverlay(DraftSheet, {
      day,
      draft,
      typeText: recordTypeText ?? '',
      send: () => send({ excuse: draft.excuse }),
    });
  }

  const first = await attempt({ isRepeated: false });
  const outcome = first === 'changed' ? await attempt({ isRepeated: true }) : first;
  if (outcome === 'changed') notice.error('考勤规则已变更，请重新打卡');
  return typeof outcome === 'string' ? undefined : outcome;
}
