import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { pickOne } from '#/kit/choices/pickOne';
import { usePageRecord } from '#/kit/list/usePageLists';
import { useLoad } from '#/kit/load/useLoad';
import {
  ModianAcvoiceSettingsPage,
  ModianNetworkSettingsPage,
  ModianPassageSettingsPage,
  ModianRecognizeSettingsPage,
  ModianVoiceSettingsPage,
  type TerminalArgs,
} from '#/modules/machines/pages';
import { loadTerminalVolume, setTerminalVolume } from '#/modules/machines/requests';
import { isDoorTerminal } from '#/modules/machines/rules/machine';
import { push } from '#/stack';
import { MenuRow } from '#/ui/rows/MenuRow';

/** A row without `doors` is for all terminals. */
const rows = [
  { label: '网络设置', page: ModianNetworkSettingsPage },
  { label: '人脸识别设置', page: ModianRecognizeSettingsPage },
  { label: '通行设置', page: ModianPassageSettingsPage, doors: true },
  { label: '语音设置', page: ModianAcvoiceSettingsPage, doors: true },
  { label: '语音设置', page: ModianVoiceSettingsPage, doors: false },
];

/** The ways to the settings of a Modian terminal. */
export function TerminalRows(terminal: TerminalArgs) {
  const isDoor = isDoorTerminal(terminal.deviceType);
  return (
    <>
      {rows
        .filter(({ doors = isDoor }) => doors === isDoor)
        .map(({ label, page }) => (
          <MenuRow key={label} title={label} onClick={() => push(page, terminal)} />
        ))}
      <VolumeRow id={terminal.id} />
    </>
  );
}

const volumes = [
  { label: '标准模式', value: 0 },
  { label: '低音模式', value: 2 },
  { label: '静音模式', value: 1 },
];

function VolumeRow({ id }: { id: string }) {
  const { value: volume, error, reload, reread } = useLoad(signal => loadTerminalVolume(id, signal));
  usePageRecord(reread);
  const current = volumes.find(({ value }) => value === volume) ?? volumes[0]!;
  const isKnown = volume !== undefined && error === undefined;

  async function choose() {
    const chosen = await pickOne(
      '设置音量',
      volumes,
      ({ label }) => label,
      one => one === current,
    );
    if (!chosen) return;
    await sendChange(setTerminalVolume(id, chosen.value));
    notice.success('设置成功');
    await reread();
  }

  return (
    <MenuRow title="音量大小" onClick={isKnown ? choose : reload}>
      {isKnown ? current.label : error === undefined ? '加载中...' : '加载失败，点击重试'}
    </MenuRow>
  );
}
