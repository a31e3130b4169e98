import { fieldsOf } from '#/core/fieldsOf';
import { looseText } from './looseValues';

export const NetworkType = { Wired: 1, Wireless: 2 } as const;
export const ConnectType = { Dhcp: 1, Static: 2 } as const;

export interface TerminalNetwork {
  networkType: number;
  connectType: number;
  ssid: string;
  password: string;
  ip: string;
  mask: string;
  dns: string;
  gateway: string;
}

const noWifi = { ssid: '', password: '' };
const noAddresses = { ip: '', mask: '', dns: '', gateway: '' };

export const newNetwork: TerminalNetwork = {
  networkType: NetworkType.Wireless,
  connectType: ConnectType.Dhcp,
  ...noWifi,
  ...noAddresses,
};

export const isWireless = ({ networkType }: TerminalNetwork) => networkType === NetworkType.Wireless;
export const hasStaticAddress = (network: TerminalNetwork) =>
  !isWireless(network) && network.connectType === ConnectType.Static;
export const networkModeText = (network: TerminalNetwork) => (isWireless(network) ? '无线' : '有线');

/** The inputs of a static address, in the order in which they are shown. */
export const addressInputs = [
  { key: 'ip', label: 'IP地址', hint: '请输入IP地址(如:0.0.0.0)' },
  { key: 'mask', label: '子网掩码', hint: '请输入子网掩码(如:0.0.0.0)' },
  { key: 'dns', label: 'DNS', hint: '请输入DNS地址(如:0.0.0.0)' },
  { key: 'gateway', label: '默认网关', hint: '请输入默认网关地址(如:0.0.0.0)' },
] as const;

/** What is emptied when a network type is picked. */
export const afterNetworkType = (type: unknown): Partial<TerminalNetwork> =>
  type === NetworkType.Wired ? noWifi : { connectType: ConnectType.Dhcp, ...noAddresses };

/** What is emptied when a connection type is picked. */
export const afterConnectType = (type: unknown): Partial<TerminalNetwork> =>
  type === ConnectType.Dhcp ? noAddresses : {};

const octet = String.raw`(25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)`;
const ipv4 = new RegExp(String.raw`^${octet}(\.${octet}){3}$`);

export function addressProblem(network: TerminalNetwork): string | undefined {
  const isWrong =
    hasStaticAddress(network) && addressInputs.some(({ key }) => !ipv4.test(network[key].trim()));
  return isWrong ? '请输入正确的IP地址格式' : undefined;
}

/** `id` names the terminal that gets a new network. A terminal that is being activated has none. */
export function networkBody(network: TerminalNetwork, id?: string) {
  const { networkType, connectType, ssid, password, ip, mask, gateway, dns } = network;
  return {
    networkType,
    ...(id !== undefined && { id }),
    connectType: isWireless(network) ? ConnectType.Dhcp : connectType,
    cableStatic: hasStaticAddress(network)
      ? { ip: ip.trim(), mask: mask.trim(), gateway: gateway.trim(), dns: dns.trim() }
      : null,
    ...(isWireless(network) && { wifiInfo: { ssid: ssid.trim(), password: password.trim() } }),
  };
}

/** The server answers "name" and "passWord" where it is sent "ssid" and "password". */
export function readNetwork(reply: Record<string, unknown>): TerminalNetwork {
  const { name, passWord } = fieldsOf(reply.wifiInfo);
  const { ip, mask, dns, gateway } = fieldsOf(reply.cableStatic);
  return {
    networkType: reply.networkType === NetworkType.Wireless ? NetworkType.Wireless : NetworkType.Wired,
    connectType: reply.connectType === ConnectType.Static ? ConnectType.Static : ConnectType.Dhcp,
    ssid: looseText(name),
    password: looseText(passWord),
    ip: looseText(ip),
    mask: looseText(mask),
    dns: looseText(dns),
    gateway: looseText(gateway),
  };
}
