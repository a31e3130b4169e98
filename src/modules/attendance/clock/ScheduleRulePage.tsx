import type { ReactNode } from 'react';
import { SchedulePage, type ScheduleRuleArgs } from '#/modules/attendance/pages';
import { push } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { ForwardIcon, MapIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { PersonCard } from './PersonCard';
import { workingTimeLines } from './rules/dayStatus';

/** When and where the user's group clocks in. */
export default function ScheduleRulePage({ user, clockConfig, scope }: ScheduleRuleArgs) {
  const method = clockConfig?.groupInfo?.attendanceClockMethod;
  const networks = method?.attendanceClockWifis?.map(({ title }) => title).filter(Boolean);
  return (
    <Screen title="考勤规则">
      <div className="flex-1 space-y-10 overflow-y-auto p-12">
        <PersonCard user={user}>{clockConfig?.groupInfo?.displayName}</PersonCard>
        <Section title="考勤时间" isOpen>
          <TextButton onClick={() => push(SchedulePage, { user, scope })}>
            查看我的排班表
            <ForwardIcon className="size-14" />
          </TextButton>
          {workingTimeLines(clockConfig?.attendanceGroupConfigFlagOutputDto).map((line, index) => (
            <p key={index} className="py-4">
              {line}
            </p>
          ))}
        </Section>
        <Section title="考勤范围">
          {method?.enableLocation && (
            <>
              <h3 className="pt-12 pb-4 text-13 text-faint">考勤地点</h3>
              {method.attendanceClockLocations?.map(({ title }, index) => (
                <p key={index} className="flex items-center gap-6 py-4">
                  <MapIcon className="size-16 shrink-0 text-brand" />
                  <span className="truncate">{title}</span>
                </p>
              ))}
            </>
          )}
          {method?.enableWifi && (
            <>
              <h3 className="pt-12 pb-4 text-13 text-faint">考勤WiFi</h3>
              <p className="break-words">{networks?.join('、')}</p>
            </>
          )}
        </Section>
      </div>
    </Screen>
  );
}

const Section = ({ title, isOpen, children }: { title: string; isOpen?: boolean; children: ReactNode }) => (
  <details open={isOpen} className="group rounded-12 bg-card px-14 shadow-card">
    <summary className="pressable flex h-50 items-center justify-between text-15 font-medium [&::-webkit-details-marker]:hidden">
      {title}
      <ForwardIcon className="size-16 rotate-90 text-faint transition-transform group-open:-rotate-90" />
    </summary>
    <div className="border-line border-t pb-12 text-soft">{children}</div>
  </details>
);
