import { narrow } from '#/core/format/validation';
import { CallFailed } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { ModianActivateQrcodePage, type TerminalArgs } from '#/modules/machines/pages';
import { makeNetworkCode } from '#/modules/machines/requests';
import { isHttpAddress } from '#/modules/machines/rules/machine';
import {
  addressInputs,
  addressProblem,
  afterConnectType,
  afterNetworkType,
  ConnectType,
  hasStaticAddress,
  isWireless,
  NetworkType,
  networkBody,
  networkModeText,
  newNetwork,
  type TerminalNetwork,
} from '#/modules/machines/rules/network';
import { push } from '#/stack';
import { NetworkWarning, WIFI_BAND_WARNING, WifiPasswordRow } from './wifi';

const organisationName = () =>
  SPUtils.getCompanyOuName()?.trim() || AccountManager.state.tenantName?.trim() || '--';

const fields: readonly FormField<TerminalNetwork>[] = [
  { kind: 'shown', label: '关联机构', text: organisationName, hasStar: true },
  {
    kind: 'choice',
    label: '网络',
    key: 'networkType',
    ask: '选择网络',
    must: '请选择网络',
    options: [
      { label: '有线', value: NetworkType.Wired },
      { label: '无线', value: NetworkType.Wireless },
    ],
    follow: (_, type) => afterNetworkType(type),
  },
  {
    kind: 'choice',
    label: '连接方式',
    key: 'connectType',
    ask: '选择连接方式',
    must: '请选择连接方式',
    isShown: network => !isWireless(network),
    options: [
      { label: 'DHCP', value: ConnectType.Dhcp },
      { label: '静态地址', value: ConnectType.Static },
    ],
    follow: (_, type) => afterConnectType(type),
  },
  ...addressInputs.map(input => ({
    kind: 'text' as const,
    ...input,
    clean: (text: string) => narrow(text).replaceAll('。', '.'),
    must: '请完善静态地址信息',
    isShown: hasStaticAddress,
  })),
  {
    kind: 'text',
    label: 'wifi名称',
    key: 'ssid',
    hint: '请输入WIFI名称',
    must: '请输入WIFI名称',
    isShown: isWireless,
  },
  // It may stay empty, for an open network.
  {
    kind: 'own',
    label: 'wifi密码',
    key: 'password',
    isShown: isWireless,
    draw: ({ value, onChange }) => <WifiPasswordRow value={value} onChange={onChange} />,
  },
];

/** A refusal is shown as usual. Any other failure has a text of its own here. */
function explainFailure(error: unknown): undefined {
  if (error instanceof CallFailed && error.kind === 'refused') throw error;
  showError(error, '生成失败，请稍后重试');
}

interface NetworkFormProps {
  title: string;
  button: string;
  path: string;
  code: { title: string; hint: string; showsMode?: boolean };
  warning?: string;
  onCodeLeft?(): void;
}

/** The server makes a code from the network, and the user holds it up to the terminal. The form stays as it is. */
const networkForm = <Args extends Partial<TerminalArgs>>({
  title,
  button,
  path,
  code,
  warning,
  onCodeLeft,
}: NetworkFormProps) =>
  formPage<TerminalNetwork, Args, 'refresh'>({
    title,
    start: () => newNetwork,
    fields,
    checks: [addressProblem],
    below: network => (
      <>
        {warning && <NetworkWarning text={warning} />}
        {isWireless(network) && <NetworkWarning text={WIFI_BAND_WARNING} />}
      </>
    ),
    submitLabel: button,
    ask: async () => 'stay',
    isRepeatable: true,
    async send({ values: network }, { id }) {
      const url = await busyHere(makeNetworkCode(path, networkBody(network, id))).catch(explainFailure);
      if (url === undefined) return undefined;
      if (!isHttpAddress(url)) return void notice.error(url ? '二维码地址无效' : '二维码地址为空');
      const networkMode = code.showsMode ? networkModeText(network) : undefined;
      await push(ModianActivateQrcodePage, {
        url,
        title: code.title,
        hint: code.hint,
        organisation: organisationName(),
        networkMode,
      });
      onCodeLeft?.();
      return 'refresh';
    },
  });

export const ModianActivatePage = networkForm({
  title: '激活设备',
  button: '生成激活码',
  path: '/api/modian-machines/generate-qrcode',
  code: { title: '激活码', hint: '请出示给需要激活的设备' },
  onCodeLeft: () => XEvent.post('machine_manage'),
});

export const ModianNetworkReconfigPage = networkForm<TerminalArgs>({
  title: '重新配网',
  button: '生成配网码',
  path: '/api/modian-machines/network/set',
  code: { title: '配网码', hint: '请出示给需要重新配网的设备', showsMode: true },
  warning: '设备断网情况下，才能扫描配网码',
});
