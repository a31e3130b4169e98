import { useState } from 'react';
import { AccountManager } from '#/core/AccountManager';
import { CallFailed } from '#/core/CallFailed';
import { showError } from '#/core/handleError';
import { notice } from '#/core/notices';
import { SPUtils } from '#/core/SPUtils';
import { XEvent } from '#/core/XEvent';
import { FieldRows } from '#/kit/form/FieldRows';
import { type FormField, missingIn } from '#/kit/form/fields';
import { useClosing } from '#/kit/load/useClosing';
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
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/basics';
import { ConfirmWidget } from '#/ui/form/ConfirmWidget';
import { FormRow } from '#/ui/form/FormRow';
import { NetworkWarning, WIFI_BAND_WARNING, WifiPasswordRow } from './wifi';

export const ModianActivatePage: Page = () => (
  <ModianNetworkFormPage
    title="激活设备"
    button="生成激活码"
    path="/api/modian-machines/generate-qrcode"
    code={{ title: '激活码', hint: '请出示给需要激活的设备' }}
    onCodeLeft={() => XEvent.post('machine_manage')}
  />
);

export const ModianNetworkReconfigPage: Page<TerminalArgs> = ({ id }) => (
  <ModianNetworkFormPage
    title="重新配网"
    button="生成配网码"
    path="/api/modian-machines/network/set"
    code={{ title: '配网码', hint: '请出示给需要重新配网的设备', showsMode: true }}
    machineId={id}
    warning="设备断网情况下，才能扫描配网码"
  />
);

const fields: readonly FormField<TerminalNetwork>[] = [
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
function explainFailure(error: unknown) {
  if (error instanceof CallFailed && error.kind === 'refused') throw error;
  showError(error, '生成失败，请稍后重试');
}

interface NetworkFormProps {
  title: string;
  button: string;
  path: string;
  code: { title: string; hint: string; showsMode?: boolean };
  machineId?: string;
  warning?: string;
  onCodeLeft?(): void;
}

/** The server makes a code from the network, and the user holds it up to the terminal. The form stays as it is. */
function ModianNetworkFormPage({
  title,
  button,
  path,
  code,
  machineId,
  warning,
  onCodeLeft,
}: NetworkFormProps) {
  const [network, setNetwork] = useState(newNetwork);
  const signal = useClosing();
  const organisation = SPUtils.getCompanyOuName()?.trim() || AccountManager.state.tenantName?.trim() || '--';

  async function makeCode() {
    const problem = missingIn(fields, network) ?? addressProblem(network);
    if (problem) return notice.error(problem);
    const url = await makeNetworkCode(path, networkBody(network, machineId), signal);
    if (!isHttpAddress(url)) return notice.error(url ? '二维码地址无效' : '二维码地址为空');
    const networkMode = code.showsMode ? networkModeText(network) : undefined;
    await push(ModianActivateQrcodePage, {
      url,
      title: code.title,
      hint: code.hint,
      organisation,
      networkMode,
    });
    onCodeLeft?.();
  }

  return (
    <Screen title={title}>
      <div className="flex-1 overflow-y-auto pt-10 pb-20">
        <FormRow required title="关联机构">
          <span className="text-14 text-soft">{organisation}</span>
        </FormRow>
        <FieldRows
          of={network}
          fields={fields}
          change={changes => setNetwork(before => ({ ...before, ...changes }))}
        />
        {warning && <NetworkWarning text={warning} />}
        {isWireless(network) && <NetworkWarning text={WIFI_BAND_WARNING} />}
      </div>
      <ConfirmWidget onClick={() => makeCode().catch(explainFailure)}>{button}</ConfirmWidget>
    </Screen>
  );
}
