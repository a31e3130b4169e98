import { useEffect, useRef, useState } from 'react';
import { currentDay, weekdayOf } from '#/core/format/months';
import { showError } from '#/core/http/handleError';
import { useStore } from '#/core/Store';
import { TryAgain } from '#/kit/load/TryAgain';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { chooseApprovalForm, openApprovalDetails } from '#/modules/approvals';
import { ErrorStatusTipsPage, ScheduleRulePage, StatisticsPage } from '#/modules/attendance/pages';
import { loadOvertime } from '#/modules/attendance/requests';
import { onResume } from '#/phone/life';
import { play } from '#/phone/sound';
import { vibrate } from '#/phone/vibrate';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { pauseTaps, push, showOverlay } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { ContractIcon, ForwardIcon, InfoIcon, LocateIcon } from '#/ui/icons';
import { ClockButton } from './ClockButton';
import type { ClockDay } from './ClockDay';
import { ClockDraft } from './ClockDraft';
import { clockIn, clockSituation } from './clockIn';
import { WatchIcon } from './icons';
import { openPhoneSettings } from './openPhoneSettings';
import { PersonCard } from './PersonCard';
import { isStartOfWork, ResultCard } from './ResultCard';
import { clockView, dayOfCards } from './rules/clockView';
import { ShiftCards } from './ShiftCards';
import { ShiftChoiceSheet } from './ShiftChoiceSheet';
import { StatusBanner } from './StatusBanner';
import { Whereabouts } from './Whereabouts';

interface ClockInProps {
  user: UserInfoResponseModel;
  day: ClockDay;
}

interface ClockInPageProps extends ClockInProps {
  /** False while the user looks at another tab. */
  isShown: boolean;
}

/** The tab on which the user clocks in. */
export function ClockInPage({ user, day, isShown }: ClockInPageProps) {
  const closing = useClosing();
  const [here] = useState(() => new Whereabouts());
  const [draft] = useState(() => new ClockDraft(day.clocker, here));
  const { result } = useStore(day.shown);
  const { value: today, error } = useStore(day);
  const surroundings = useStore(here);
  const situation = clockSituation(today, surroundings);
  const { button, line, banner } = clockView(situation);
  const config = today?.config;

  useEffect(() => {
    void here.look();
    // The user may have moved, or comes back from the phone's settings.
    return onResume(() => void here.look());
  }, [here]);

  useEffect(() => {
    if (!result) return;
    draft.clear();
    pauseTaps();
    vibrate();
    void play(isStartOfWork(result) ? 'on_duty' : 'off_duty');
  }, [result, draft]);

  const isShownNow = useRef(isShown);
  useEffect(() => void (isShownNow.current = isShown), [isShown]);
  const { isBusy, tap } = useTap(() => clockIn(day, here, draft, closing, () => isShownNow.current));

  async function closeResult() {
    await day.closeResult();
    pauseTaps();
  }

  async function explain() {
    const { match } = situation;
    if (banner?.opens !== 'tips')
      await openPhoneSettings(banner?.opens === 'locationSettings' ? 'location' : 'app');
    else if (match)
      await push(ErrorStatusTipsPage, {
        match,
        surroundings,
        method: config?.groupInfo?.attendanceClockMethod,
      });
    void here.look();
  }

  function content() {
    if (result) {
      const statistics = {
        user,
        scope: day.clocker.scope,
        // Until the cards show the clock-in, they can be those of another day.
        selectDate: dayOfCards((day.isUpToDate && today?.record?.clockState) || [], currentDay()),
        clockConfig: config,
        dayStatus: today?.status,
      };
      return (
        <ResultCard
          result={result}
          onClose={closeResult}
          onStatistics={() => push(StatisticsPage, statistics)}
        />
      );
    }
    if (!today && error !== undefined) return <TryAgain onRetry={day.load} />;
    const { match } = situation;
    const isLocating =
      today && surroundings.isLooking && (!match || (match.by === 'place' && match.kind === 'field'));
    const mayLookAgain =
      match?.kind === 'field' && match.result !== 'unreadable' && banner && button.does !== 'locate';
    return (
      <>
        <DayHeading day={day} />
        {(!today || today.record || (config && !today.recordError)) && (
          <ShiftCards
            record={today?.record}
            restCheckType={config?.attendanceGroupConfigFlagOutputDto?.restCheckType}
            onUpdate={tap}
          />
        )}
        <div className="flex flex-1 flex-col items-center justify-center pt-34 [@media(height<700px)]:pt-20">
          <ClockButton button={button} line={line} isBusy={isBusy} onClick={tap} />
          <div className="flex h-32 items-center text-13">
            {isLocating ? (
              <span className="appear-late text-faint">正在定位...</span>
            ) : (
              mayLookAgain && (
                <button className="roomy pressable flex items-center gap-4 text-brand" onClick={here.look}>
                  <LocateIcon className="size-15" />
                  重新检测
                </button>
              )
            )}
          </div>
        </div>
      </>
    );
  }

  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col gap-10 overflow-y-auto p-12">
        <Head user={user} day={day} />
        {config?.attendanceGroupConfigFlagOutputDto?.attendanceGroupType != null && (
          <Overtime user={user} day={day} />
        )}
        <section className="flex shrink-0 grow flex-col rounded-12 bg-card p-14 shadow-card">
          {content()}
        </section>
      </div>
      {banner && !result && <StatusBanner banner={banner} onOpen={explain} />}
    </>
  );
}

function Head({ user, day }: ClockInProps) {
  const { scope } = day.clocker;
  const { value: today } = useStore(day);
  const clockConfig = today?.config;
  const { tap } = useTap(() => chooseApprovalForm('假勤管理', { user, scope }));
  const apply = (
    <button
      className="pressable -my-4 -mr-6 flex min-w-48 flex-col items-center gap-2 py-4 text-12 text-soft"
      onClick={tap}
    >
      <ContractIcon className="size-24 text-brand" />
      申请
    </button>
  );
  return (
    <PersonCard user={user} action={apply}>
      {clockConfig ? (
        <>
          <span className="line-clamp-2">{clockConfig.groupInfo?.displayName}</span>
          <button
            className="roomy pressable shrink-0 text-brand"
            onClick={() => push(ScheduleRulePage, { user, clockConfig, scope })}
          >
            (查看规则)
          </button>
        </>
      ) : (
        today?.status
      )}
    </PersonCard>
  );
}

function Overtime({ user, day }: ClockInProps) {
  const { clocker } = day;
  // It can be approved while the page is open. The rules are loaded again when the user comes back.
  const { value: approvals } = useLoad(signal => loadOvertime(clocker, signal), {
    of: [currentDay()],
    refreshOn: ['clock_config'],
  });
  return approvals?.map(({ instanceId, overTimeInfo }, index) => (
    <button
      key={index}
      className="pressable flex min-h-44 shrink-0 items-center gap-8 rounded-12 bg-card px-14 py-8 text-left text-13 shadow-card"
      onClick={() => openApprovalDetails(instanceId ?? '', { user, scope: clocker.scope })}
    >
      <WatchIcon className="size-18 shrink-0 text-warning" />
      <span className="min-w-0 flex-1">{overTimeInfo}</span>
      <ForwardIcon className="size-16 text-faint" />
    </button>
  ));
}

/** The date of the cards, and what is special about the day. Cards that could not be renewed are marked as such. */
function DayHeading({ day }: { day: ClockDay }) {
  const { value: today } = useStore(day);
  const date = dayOfCards(today?.record?.clockState ?? [], currentDay());
  const link = 'roomy pressable flex items-center text-brand';
  async function retry() {
    await day.load();
    const { error, value } = day.state;
    if (error === undefined && value?.recordError) showError(value.recordError);
  }
  return (
    <div className="mb-12 flex flex-wrap items-center justify-end gap-x-6 gap-y-10 whitespace-nowrap text-13 text-soft">
      <span className="flex-1">
        {Number(date.slice(5, 7))}月{Number(date.slice(8))}日 星期{'日一二三四五六'[weekdayOf(date)]}
      </span>
      {today?.status && (
        <>
          <InfoIcon className="size-15 text-warning" />
          {today.status}
          {today.status === '今日未排班' && (
            <button className={link} onClick={() => showOverlay(ShiftChoiceSheet, { day })}>
              修改排班
              <ForwardIcon className="size-13" />
            </button>
          )}
        </>
      )}
      {day.hasFailed && (
        <button className={link} onClick={retry}>
          记录刷新失败，点击重试
        </button>
      )}
    </div>
  );
}
