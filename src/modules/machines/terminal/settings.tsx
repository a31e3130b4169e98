import { useState } from 'react';
import { pickOne } from '#/kit/choices/pickOne';
import { ModianNetworkReconfigPage } from '#/modules/machines/pages';
import { looseText } from '#/modules/machines/rules/looseValues';
import { isDoorTerminal } from '#/modules/machines/rules/machine';
import {
  addressInputs,
  hasStaticAddress,
  isWireless,
  networkModeText,
  readNetwork,
  type TerminalNetwork,
} from '#/modules/machines/rules/network';
import {
  allDayPassage,
  hourAndMinute,
  orderedDays,
  type Passage,
  passageDays,
  passageProblem,
  readPassage,
} from '#/modules/machines/rules/passage';
import { type Recognition, readRecognition, recognitionChoices } from '#/modules/machines/rules/recognition';
import { MAX_VOICE_TEXT_LENGTH } from '#/modules/machines/rules/voices';
import { Starred } from '#/modules/machines/Starred';
import { ValueRows } from '#/modules/machines/ValueRows';
import { pauseTaps, push } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { PlusIcon } from '#/ui/icons';
import { Chips } from '#/ui/inputs/Chips';
import { atMost } from '#/ui/inputs/typing';
import { pickHourMinute } from '#/ui/overlays/overlays';
import { MenuRow } from '#/ui/rows/MenuRow';
import { type SettingRowsProps, terminalSettingPage } from './terminalSettingPage';
import { NetworkWarning, PasswordEye, WIFI_BAND_WARNING } from './wifi';

export const ModianNetworkSettingsPage = terminalSettingPage({
  title: '网络设置',
  readFrom: '/api/modian-machines/network/get',
  read: readNetwork,
  Rows: NetworkRows,
  button: { label: '重新配网', open: terminal => push(ModianNetworkReconfigPage, terminal) },
});

export const ModianRecognizeSettingsPage = terminalSettingPage({
  title: '人脸识别',
  readFrom: '/api/modian-machines/recognize/config',
  read: readRecognition,
  Rows: RecognitionRows,
  write: { to: '/api/modian-machines/recognize/update', atOnce: true },
});

export const ModianPassageSettingsPage = terminalSettingPage({
  title: '通行设置',
  readFrom: '/api/modian-machines/passage/get',
  read: readPassage,
  Rows: PassageRows,
  write: { to: '/api/modian-machines/passage/update', problem: passageProblem },
});

export const ModianAcvoiceSettingsPage = terminalSettingPage<Record<string, string>>({
  title: '语音设置',
  readFrom: '/api/modian-machines/acvoice/get',
  read: reply => doorVoicesFrom(key => looseText(reply[key])),
  Rows: DoorVoiceRows,
  write: {
    to: '/api/modian-machines/acvoice/update',
    body: texts => doorVoicesFrom(key => texts[key]!.trim()),
  },
});

/** The same for every password, so that it does not tell the length. */
const HIDDEN_PASSWORD = '•'.repeat(12);

function NetworkRows({ values: network }: SettingRowsProps<TerminalNetwork>) {
  const [isShown, setIsShown] = useState(false);
  const mode = ['*网络', networkModeText(network)] as const;
  if (!isWireless(network)) {
    const isStatic = hasStaticAddress(network);
    const addresses = addressInputs.map(({ key, label }) => [`*${label}`, network[key] || '--'] as const);
    return (
      <ValueRows
        rows={[mode, ['*连接方式', isStatic ? '静态地址' : 'DHCP'], ...(isStatic ? addresses : [])]}
      />
    );
  }
  return (
    <>
      <ValueRows rows={[mode, ['*wifi名称', network.ssid || '--']]} />
      <div className="flex min-h-52 items-center gap-10 bg-white px-15 text-15">
        <span className="shrink-0">
          <Starred label="*wifi密码" />
        </span>
        <span className="min-w-0 flex-1 break-all py-14 text-right text-14 text-soft">
          {isShown ? network.password || '--' : HIDDEN_PASSWORD}
        </span>
        <PasswordEye isShown={isShown} onChange={setIsShown} />
      </div>
      <NetworkWarning text={WIFI_BAND_WARNING} />
    </>
  );
}

function RecognitionRows({ values, change, terminal }: SettingRowsProps<Recognition>) {
  return recognitionChoices
    .filter(({ isForDoors }) => !isForDoors || isDoorTerminal(terminal.deviceType))
    .map(({ key, label, ask, values: offered, textOf }) => {
      async function choose() {
        const chosen = await pickOne(ask, offered, textOf, one => one === values[key]);
        if (chosen !== undefined) await change({ [key]: chosen });
      }
      return (
        <MenuRow key={key} title={<Starred label={label} />} onClick={choose}>
          {textOf(values[key])}
        </MenuRow>
      );
    });
}

const periodEnds = [
  ['beginTime', '开始时间'],
  ['endTime', '结束时间'],
] as const;

function PassageRows({ values, change }: SettingRowsProps<Passage>) {
  const { openWeekDays: days, groupPeriodList: periods } = values;

  async function chooseTime(index: number, key: 'beginTime' | 'endTime', label: string) {
    const period = periods[index]!;
    const time = await pickHourMinute(`选择${label}`, hourAndMinute(period[key]));
    if (time) change({ groupPeriodList: periods.with(index, { ...period, [key]: time }) });
  }

  function remove(index: number) {
    pauseTaps(); // the next period moves under the finger
    change({ groupPeriodList: periods.toSpliced(index, 1) });
  }

  return (
    <>
      <section className="bg-white p-15">
        <h2 className="mb-12 font-medium text-15">可通行周期：</h2>
        <Chips
          many
          options={passageDays}
          chosen={days}
          onChange={now => change({ openWeekDays: orderedDays(days, now.map(Number)) })}
        />
      </section>
      <section className="mt-10 bg-white pt-15">
        <h2 className="px-15 font-medium text-15">可通行时段：</h2>
        {periods.map((period, index) => (
          <div key={index}>
            <div className="flex h-44 items-center justify-between pl-15 text-13 text-faint">
              时段{index + 1}
              {periods.length > 1 && (
                <button className="pressable h-44 px-15 text-14 text-danger" onClick={() => remove(index)}>
                  删除
                </button>
              )}
            </div>
            {periodEnds.map(([key, label]) => (
              <MenuRow key={key} title={label} onClick={() => chooseTime(index, key, label)}>
                {period[key]}
              </MenuRow>
            ))}
          </div>
        ))}
        <div className="mx-15 grid border-line border-t py-4 *:justify-center">
          <TextButton onClick={() => change({ groupPeriodList: [...periods, allDayPassage] })}>
            <PlusIcon className="size-16" />
            添加通行时段
          </TextButton>
        </div>
      </section>
    </>
  );
}

/** What a door says, under the server's keys. */
const doorVoices = {
  opendVoice: '开门成功语音文案:',
  noAccessVoice: '无权限语音文案:',
  recFailedVoice: '识别失败语音文案:',
  blacklistVoice: '黑名单语音文案:',
};

const doorVoicesFrom = (textOf: (key: string) => string) =>
  Object.fromEntries(Object.keys(doorVoices).map(key => [key, textOf(key)]));

function DoorVoiceRows({ values, change }: SettingRowsProps<Record<string, string>>) {
  return (
    <div className="[&_input]:placeholder:text-12">
      {Object.entries(doorVoices).map(([key, label]) => (
        <ShortTextRow
          key={key}
          required
          title={label}
          hint="请输入不超过10个字符的语音文案，仅支持中文、英文、数字"
          clean={atMost(MAX_VOICE_TEXT_LENGTH)}
          value={values[key]}
          onChange={text => change({ [key]: text })}
        />
      ))}
    </div>
  );
}
