import { useState } from 'react';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { type AccessPoint, wifi } from '#/phone/wifi';
import { Button } from '#/ui/buttons/Button';
import { CopyIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { copyText } from '#/ui/rows/copyText';

/** The networks that the phone has found. An administrator copies their addresses into the rules. */
export default function ClockInScanWifiInfo() {
  const scans = useLoad(async () => (await wifi.scans()) ?? null);
  const [selected, setSelected] = useState<string>();

  function list(points: AccessPoint[] | null) {
    if (!wifi.isThere) return <Empty text="浏览器无法读取周边 WiFi" />;
    if (!points) return <Empty text="无法读取 WiFi，请检查定位是否开启" />;
    if (!points.length) return <Empty />;
    return points.map((point, index) => (
      <NetworkCard
        key={index}
        point={point}
        isSelected={point.bssid === selected}
        onClick={() => setSelected(point.bssid === selected ? undefined : point.bssid)}
      />
    ));
  }

  return (
    <Screen title="周边WiFi">
      <div className="flex flex-1 flex-col gap-10 overflow-y-auto p-12">
        <Loaded of={scans}>{list}</Loaded>
      </div>
      {wifi.isThere && (
        <BottomBar>
          <Button onClick={scans.reload}>刷新</Button>
        </BottomBar>
      )}
    </Screen>
  );
}

function NetworkCard({
  point,
  isSelected,
  onClick,
}: {
  point: AccessPoint;
  isSelected: boolean;
  onClick(): void;
}) {
  const { ssid, bssid, level } = point;
  const rows = { 'WiFI名称:': ssid || '**EMPTY**', 'MAC地址:': bssid, '信号强度:': level };
  return (
    <div className="shrink-0 overflow-hidden rounded-12 bg-card shadow-card">
      <button
        aria-expanded={isSelected}
        className="block w-full px-14 py-10 active:bg-press"
        onClick={onClick}
      >
        {Object.entries(rows).map(([label, value]) => (
          <span key={label} className="flex justify-between gap-12 py-3">
            <span className="shrink-0 text-faint">{label}</span>
            <span className="break-all text-right">{value}</span>
          </span>
        ))}
      </button>
      {isSelected && (
        <button
          className="pressable flex h-44 w-full items-center justify-center gap-6 bg-brand-soft text-brand"
          onClick={() => copyText(`WiFI名称: ${ssid}, MAC地址: ${bssid}, 信号强度: ${level}`)}
        >
          <CopyIcon className="size-16" />
          复制信息
        </button>
      )}
    </div>
  );
}
