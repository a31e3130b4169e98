import { useEffect, useState } from 'react';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { useClosing } from '#/kit/load/useClosing';
import { MapSearchPage } from '#/modules/places';
import { distance } from '#/phone/points';
import { push, showOverlay, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { MapView, UNKNOWN_SIGHT } from '#/ui/map/MapView';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { beforeSending } from './beforeSending';
import { type ClockDay, type ClockResult, isOldRules } from './ClockDay';
import { ClockDraft } from './ClockDraft';
import { DraftPhoto, DraftRemark } from './DraftFields';
import { DraftSheet } from './DraftSheet';
import { RunningTime } from './RunningTime';
import {
  addressOfPlace,
  afterPreCheck,
  type ClockBasics,
  type ClockPlace,
  fieldRequest,
  outsideMissing,
} from './rules/clockRequest';
import type { Whereabouts } from './Whereabouts';

export interface ClockInOutlandArgs {
  day: ClockDay;
  here: Whereabouts;
}

const PLACE_ZOOM = 17;
/** Two measurements at the same place may differ by this much. */
const POSITION_TOLERANCE_METRES = 50;

/** A clock-in away from work, with the place on a map. */
export default function ClockInOutlandPage({ day, here }: ClockInOutlandArgs) {
  const { close, willAnswer } = usePage<ClockResult>();
  const closing = useClosing();
  const [{ draft, sheetDraft }] = useState(() => ({
    draft: new ClockDraft(day.clocker, here),
    sheetDraft: new ClockDraft(day.clocker, here),
  }));
  const rule = useStore(day).value?.config?.groupInfo?.attendanceOutsideRule;
  const { place: found, isLooking } = useStore(here);
  const [adjusted, setAdjusted] = useState<ClockPlace>();
  const place = adjusted ?? found;

  const [sight, setSight] = useState(place ? { center: place, zoom: PLACE_ZOOM } : UNKNOWN_SIGHT);
  const [lat, lng] = [place?.lat, place?.lng];
  useEffect(() => void here.look(), [here]);
  useEffect(() => {
    if (lat !== undefined && lng !== undefined) setSight({ center: { lat, lng }, zoom: PLACE_ZOOM });
  }, [lat, lng]);

  const { remark, photo } = useStore(draft);
  const hasUpload = useStore(draft.uploads).all.length > 0;
  useLeaveQuestion(!!remark.trim() || !!photo || hasUpload, { text: '打卡尚未完成，确定离开吗？' });

  function showPlace() {
    if (place) setSight({ center: place, zoom: PLACE_ZOOM });
    void here.look();
  }

  async function adjust() {
    if (!found) {
      void here.look();
      return toast('正在重新定位，请稍后再试');
    }
    const picked = await push(MapSearchPage, {
      title: '定位微调',
      location: found,
      fineTuningRange: rule?.fineTuningRange,
    });
    if (picked)
      setAdjusted({
        lat: Number(picked.lat),
        lng: Number(picked.lng),
        address: picked.address,
        cpd: picked.cpd,
      });
  }

  /** Where the phone is now. Says why if that can't be sent. */
  async function confirmedPlace() {
    const { wait } = beforeSending(closing);
    await wait(here.confirm(state => !!state.place));
    const now = await wait(here.placeToSend());
    if (!now) return void notice.error('定位失败，请检查手机定位服务是否开启');
    const range = rule?.fineTuningRange ?? 0;
    if (!adjusted || range <= 0 || distance(now, adjusted) <= range + POSITION_TOLERANCE_METRES) return now;
    setAdjusted(undefined);
    return void notice.info('位置已变化，请确认后重新打卡');
  }

  async function send(excuse?: ClockBasics['excuse']) {
    const found = await confirmedPlace();
    if (!found) return undefined;
    try {
      return await day.send(
        fieldRequest({ ...day.basics(), photo: photo?.name, excuse }, { found, adjusted, remark }),
      );
    } catch (error) {
      // With the new rules the next tap can succeed, and nothing has to be typed again.
      if (isOldRules(error)) await day.load();
      throw error;
    }
  }

  async function clockIn() {
    const { wait, checkOnTop } = beforeSending(closing);
    const earlier = await day.findEarlier();
    if (earlier) return earlier;
    if (!rule?.enableOutsideClock) return void notice.info('当前设置不允许外勤打卡');
    const problem = draft.uploads.problem ?? outsideMissing(rule, photo?.name, remark);
    if (problem) return void toast(problem);
    if (!(await confirmedPlace())) return undefined;
    const { recordType, recordTypeText } = await wait(day.preCheck(closing));
    if (afterPreCheck(recordType, false) === 'submit') return send();
    checkOnTop();
    const outcome = await showOverlay(DraftSheet, {
      day,
      draft: sheetDraft,
      typeText: recordTypeText ?? '',
      send: async () => (await send(sheetDraft.excuse)) ?? 'ended',
    });
    return typeof outcome === 'string' ? undefined : outcome;
  }

  async function submit() {
    const work = clockIn();
    // The user may leave before the answer is there.
    willAnswer(work.catch(() => undefined));
    const result = await work;
    if (result) close(result);
  }

  return (
    <Screen title="外勤打卡">
      <div className="grid min-h-0 flex-1 overflow-hidden">
        <MapView
          sight={sight}
          onMove={setSight}
          me={adjusted ? undefined : found}
          markers={adjusted && [{ key: 'adjusted', at: adjusted }]}
          onLocate={showPlace}
        />
      </div>
      <div className="min-h-0 overflow-y-auto bg-card">
        <div className="mx-15 flex items-center gap-12 border-line border-b py-12">
          <div className="min-w-0 flex-1">
            <h2 className="text-16 font-medium">我的位置</h2>
            <p className={`mt-2 line-clamp-2 text-13 ${place || isLooking ? 'text-soft' : 'text-danger'}`}>
              {place
                ? addressOfPlace(place)
                : isLooking
                  ? '正在定位...'
                  : '定位失败，请检查手机定位服务是否开启'}
            </p>
          </div>
          {!place && !isLooking ? (
            <TextButton onClick={here.look}>重新定位</TextButton>
          ) : (
            rule?.enableLocationFineTuning && <TextButton onClick={adjust}>定位微调</TextButton>
          )}
        </div>
        <DraftPhoto draft={draft} required={rule?.enableOutsidePhotograph} />
        <DraftRemark draft={draft} required={rule?.enableOutsideRemark} />
      </div>
      <BottomBar>
        <Button onClick={submit}>
          <RunningTime /> 外勤打卡
        </Button>
      </BottomBar>
    </Screen>
  );
}
