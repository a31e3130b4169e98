/** A device as its maker has registered it. The code printed on it holds `deviceNo`. */
export interface Device {
  deviceNo: string;
  name: string;
  deviceTypeText: string;
  brandName: string;
  description: string | null;
  website: string | null;
  /**
   * Readonly, because the models below are declared as const and their lists couldn't be assigned
   * to a mutable array.
   */
  abilities: readonly Ability[];
}

/**
 * The keys define Ability, and the device details list one feature for each entry, so a new entry
 * here extends both.
 */
export const abilityNames = {
  FaceRecognition: '人脸识别',
  FingerprintRecognition: '指纹识别',
  NFCRecognition: 'NFC识别',
  AccessControlFunction: '门禁功能',
};
type Ability = keyof typeof abilityNames;

export const TERMINAL = '魔点考勤机';
export const DOOR_TERMINAL = '魔点门禁机';

/**
 * Without as const the abilities would widen to strings and no longer fit Device.
 */
const allInOne = {
  name: 'KQ-800 多功能考勤机',
  deviceTypeText: '考勤机',
  brandName: '恒信智能',
  description:
    '7 英寸触摸屏，双目活体检测，支持人脸、指纹和刷卡三种方式。可存储 5000 张人脸，断网时照常打卡，恢复联网后自动补传记录。适用于车间、食堂和办公楼入口。',
  website: 'https://www.vuda.example/devices/kq-800',
  abilities: ['FaceRecognition', 'FingerprintRecognition', 'NFCRecognition'],
} as const;

const fingerprintOnly = {
  name: 'ZW-100 指纹考勤机',
  deviceTypeText: '考勤机',
  brandName: '恒信智能',
  description: null,
  website: '',
  abilities: ['FingerprintRecognition'],
} as const;

/**
 * What the two models of this brand share; each is spread first and adds its own fields.
 */
const modian = { brandName: '魔点', description: null, website: null };
export const terminalModel = {
  ...modian,
  name: 'MD-2 人脸考勤机',
  deviceTypeText: TERMINAL,
  abilities: ['FaceRecognition'],
} as const;
const doorModel = {
  ...modian,
  name: 'MD-5 人脸门禁机',
  deviceTypeText: DOOR_TERMINAL,
  abilities: ['FaceRecognition', 'NFCRecognition', 'AccessControlFunction'],
} as const;

/** The machines that an organisation has at the start, by their names. */
export const installed: [name: string, Device][] = [
  ['一号门考勤机', { ...allInOne, deviceNo: 'KQ800-240001' }],
  ['食堂考勤机', { ...terminalModel, deviceNo: 'MD2-240117' }],
  ['二号厂区研发中心东侧人员通道门禁', { ...doorModel, deviceNo: 'MD5-240233' }],
];

/** Devices that are still in their boxes. */
export const unused: Device[] = [
  { ...allInOne, deviceNo: 'KQ800-250042' },
  { ...fingerprintOnly, deviceNo: 'ZW100/25#7' },
];

/**
 * The devices that can be looked up by number: those installed at the start, without their given
 * names, then the boxed ones.
 */
export const catalogue = [...installed.map(([, device]) => device), ...unused];

/**
 * Turns the last three characters into hex bytes after a fixed start: KQ800-240001 ends in 001,
 * which gives 00:1A:7D:30:30:31. Three ASCII characters make exactly three bytes.
 */
export function macOf(deviceNo: string) {
  const bytes = Buffer.from(deviceNo.slice(-3)).toString('hex').toUpperCase().match(/../g)!;
  return ['00', '1A', '7D', ...bytes].join(':');
}

/**
 * Takes the name up to its first space: KQ-800 gives sample-KQ-800.svg.
 */
export const pictureOf = ({ name }: Device) => `sample-${name.split(' ')[0]}.svg`;
