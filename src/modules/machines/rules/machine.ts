import type { IotDeviceDetailsResponseModel } from '#/modules/machines/records/devices';

/** What a machine can do: its key in a machine, its name in the catalogue, and its long and short label. */
const abilities = [
  { key: 'faceRecognition', name: 'FaceRecognition', long: '人脸识别', short: '人脸' },
  { key: 'fingerprintRecognition', name: 'FingerprintRecognition', long: '指纹识别', short: '指纹' },
  { key: 'nfcRecognition', name: 'NFCRecognition', long: 'NFC识别', short: 'NFC' },
  { key: 'accessControlFunction', name: 'AccessControlFunction', long: '门禁功能', short: '门禁' },
] as const;

type Abilities = Record<(typeof abilities)[number]['key'], boolean>;

export function abilityTexts(machine: Abilities) {
  const own = abilities.filter(({ key }) => machine[key]);
  return {
    supportedFeatures: `支持${own.map(({ long }) => long).join('、')}`,
    supportedMemberFeatures: `已录入${own.map(({ short }) => short).join('或')}的员工`,
  };
}

export const abilityRows = (machine: Abilities) =>
  abilities.map(({ key, long }) => [long, machine[key] ? '支持' : '不支持'] as const);

/** Only the first entry of a name counts, and only the exact text "true". */
export const deviceAbilities = ({ features }: Pick<IotDeviceDetailsResponseModel, 'features'>) =>
  Object.fromEntries(
    abilities.map(({ key, name }) => [key, features.find(one => one.name === name)?.value === 'true']),
  ) as Abilities;

export const newMachineBody = (device: IotDeviceDetailsResponseModel, machineName: string) => ({
  machineId: device.id,
  modelImage: device.imageUrl,
  machineName,
  deviceId: device.deviceId,
  deviceNo: device.deviceNo,
  deviceName: device.deviceName,
  deviceType: device.deviceTypeText,
  manufacturerName: device.brandName,
  mac: device.mac,
  ...deviceAbilities(device),
});

type DeviceType = string | null | undefined;
export const isDoorTerminal = (deviceType: DeviceType) => deviceType === '魔点门禁机';
export const isModianTerminal = (deviceType: DeviceType) =>
  deviceType === '魔点考勤机' || isDoorTerminal(deviceType);

/** "(人脸、NFC)". Empty if nothing is recorded. */
export function recordedFeaturesText(employee: Record<'hasFace' | 'hasFingerprint' | 'hasNFC', boolean>) {
  const names = [
    employee.hasFace && '人脸',
    employee.hasFingerprint && '指纹',
    employee.hasNFC && 'NFC',
  ].filter(Boolean);
  return names.length ? `(${names.join('、')})` : '';
}

/** Whether a scanned text can stand in a path. "." and ".." would lead to another request, even when encoded. */
export const fitsInPath = (text: string | undefined): text is string => !!text && !/^\.\.?$/.test(text);

export const isHttpAddress = (text: string) => /^https?:\/\//i.test(text);
