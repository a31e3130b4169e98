import type { AttendanceClockMethod } from '#/modules/attendance/records/clockRules';
import { usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ClearIcon, MapIcon, TickIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { Line } from '#/ui/rows/Line';
import { WifiIcon } from './icons';
import { openPhoneSettings } from './openPhoneSettings';
import { errorTips, placeRangeText } from './rules/errorTips';
import type { ClockMatch, Surroundings } from './rules/matchClock';

export interface ErrorStatusTipsArgs {
  match: ClockMatch;
  surroundings: Surroundings;
  method?: AttendanceClockMethod | null;
}

/** Explains why the user can't clock in at work, and where that would be possible. */
export default function ErrorStatusTipsPage(args: ErrorStatusTipsArgs) {
  const { close } = usePage();
  const { title, header, condition, hint, isOn, action } = errorTips(args.match);
  const isWifi = args.match.by === 'wifi';
  const Icon = isWifi ? WifiIcon : MapIcon;
  const { ssid, bssid } = args.surroundings.wifi?.connected ?? {};

  async function act() {
    if (action?.opens) await openPhoneSettings(action.opens);
    close();
  }

  return (
    <Screen title="异常说明">
      <div className="flex-1 space-y-10 overflow-y-auto p-12 *:rounded-12 *:bg-card *:p-16 *:shadow-card">
        <section>
          <span className="mx-auto mt-8 grid size-64 place-items-center rounded-full bg-warning/12 text-warning">
            <Icon className="size-34" />
          </span>
          <h2 className="mt-12 text-center text-17 font-medium">{title}</h2>
          <p className="mt-4 mb-20 text-center text-13 text-faint">{header}</p>
          <Condition isMet={isOn} text={condition} hint={hint} />
          {args.match.result !== 'unreadable' && <Condition isMet={false} text="前往管理员指定的地点" />}
        </section>
        {isWifi && ssid && bssid && (
          <Listed title="已检测到WiFi热点：" entries={[{ WIFI名称: ssid, MAC地址: bssid }]} />
        )}
        <Listed title={isWifi ? '指定WiFi热点:' : '指定考勤位置:'} entries={allowedOnes(args)} />
      </div>
      {action && (
        <BottomBar>
          <Button onClick={act}>{action.text}</Button>
        </BottomBar>
      )}
    </Screen>
  );
}

/** The values of one place or network, by their labels. */
type Entry = Record<string, string | null | undefined>;

function allowedOnes({ match, surroundings: { position }, method }: ErrorStatusTipsArgs): Entry[] {
  if (match.by === 'place')
    return (method?.attendanceClockLocations ?? []).map(place => ({
      考勤地点: place.title,
      考勤范围: placeRangeText(place, typeof position === 'string' ? undefined : position),
    }));
  if (match.result !== 'weak')
    return (method?.attendanceClockWifis ?? []).map(({ title, macAddress }) => ({
      WIFI名称: title,
      MAC地址: macAddress,
    }));
  return (match.findings ?? []).map(({ name, bssid, grade }) => ({
    WIFI名称: name,
    MAC地址: bssid,
    信号强度: grade?.wifiSignalVaule == null ? null : `${grade.wifiSignalVaule}db`,
    信号验证: grade?.wifiSignalName,
  }));
}

const Condition = ({ isMet, text, hint }: { isMet: boolean; text: string; hint?: string }) => (
  <div className="mt-12 flex gap-10">
    <span
      role="img"
      aria-label={isMet ? '已满足' : '未满足'}
      className={`mt-1 size-20 shrink-0 rounded-full text-white ${isMet ? 'bg-success' : 'bg-danger'}`}
    >
      {isMet ? <TickIcon /> : <ClearIcon />}
    </span>
    <p className="text-15">
      {text}
      <span className="block text-12 text-faint">{hint}</span>
    </p>
  </div>
);

const Listed = ({ title, entries }: { title: string; entries: Entry[] }) => (
  <section>
    <h3 className="font-medium">{title}</h3>
    {entries.map((entry, index) => (
      <div key={index} className="mt-10 rounded-8 bg-page px-12 pt-4 pb-10">
        {Object.entries(entry).map(([label, value]) => (
          <Line key={label} label={label}>
            {value}
          </Line>
        ))}
      </div>
    ))}
  </section>
);
