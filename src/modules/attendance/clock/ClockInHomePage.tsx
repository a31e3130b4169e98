import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from '#/core/Store';
import { PageAsTab } from '#/kit/load/PageAsTab';
import { useLoad } from '#/kit/load/useLoad';
import { type ClockInHomeArgs, ClockInScanWifiInfo, StatisticsTablePage } from '#/modules/attendance/pages';
import { loadIsAttendanceAdmin } from '#/modules/attendance/requests';
import { AttendanceSettingsPage } from '#/modules/machines';
import { onResume } from '#/phone/life';
import { push, useOnTop } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { MapIcon, SettingsIcon } from '#/ui/icons';
import { BottomTabs, KeptTab } from '#/ui/page/BottomTabs';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { clockDayOf } from './ClockDay';
import { ClockInPage } from './ClockInPage';
import { PieIcon, WifiIcon } from './icons';
import { isOfCurrentOrganisation } from './PersonCard';

const TABS = [
  { label: '打卡', Icon: MapIcon },
  { label: '统计', Icon: PieIcon },
  { label: '设置', Icon: SettingsIcon },
];

/** Clocking in, the statistics and, for administrators, the settings. Clocking in waits for none of the others. */
export default function ClockInHomePage({ initialIndex = 0, ...args }: ClockInHomeArgs) {
  const { user, scope } = args;
  const [day] = useState(() => clockDayOf(user, scope));
  const { value: today } = useStore(day);
  // A sheet or page above may still hold the clock-in. Without the result it would send it again.
  const isOnTop = useOnTop();
  const resume = useEffectEvent(() => void day.resume({ keepsResult: !isOnTop }));
  useEffect(() => {
    const leave = day.show();
    const stopListening = onResume(() => resume());
    return () => {
      stopListening();
      leave();
    };
  }, [day]);

  const admin = useLoad(signal => loadIsAttendanceAdmin(scope, signal));
  // The settings always manage the machines of the current organisation.
  const tabs = admin.value && (!scope || isOfCurrentOrganisation(user)) ? TABS : TABS.slice(0, 2);
  const [wanted, setWanted] = useState<number>(initialIndex);
  const selected = wanted < tabs.length || admin.isLoading ? wanted : 0;
  // A tab is made when it is first shown, and keeps its state from then on.
  const [opened, setOpened] = useState([selected]);
  if (!opened.includes(selected)) setOpened([...opened, selected]);

  const nearbyWifi = (
    <IconButton label="周边WiFi" className="-mr-11" onClick={() => push(ClockInScanWifiInfo, {})}>
      <WifiIcon className="size-22" />
    </IconButton>
  );
  const contents: (() => ReactNode)[] = [
    () => (
      <Screen title="打卡" action={nearbyWifi}>
        <ClockInPage user={user} day={day} isShown={selected === 0} />
      </Screen>
    ),
    () => (
      <PageAsTab
        page={StatisticsTablePage}
        args={{ ...args, clockConfig: today?.config, dayStatus: today?.status }}
      />
    ),
    () => (
      <PageAsTab page={AttendanceSettingsPage} args={{ tenantId: String(user.userDto.tenantId ?? '') }} />
    ),
  ];

  return (
    <div className="flex h-full flex-col">
      <main className="relative grid flex-1">
        {selected >= tabs.length && <Spinner />}
        {tabs.map(
          ({ label }, index) =>
            opened.includes(index) && (
              <KeptTab key={label} isShown={index === selected}>
                {contents[index]!()}
              </KeptTab>
            ),
        )}
      </main>
      <BottomTabs tabs={tabs} selected={selected} onSelect={setWanted} />
    </div>
  );
}
