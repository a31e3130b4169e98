import { looseInteger, looseReal } from './looseValues';

/** All keys are always sent, also those that the terminal's model does not show. */
export const readRecognition = (reply: Record<string, unknown>) => ({
  recognitionMode: looseInteger(reply.recognitionMode) ?? 1,
  recognitionDistance: looseReal(reply.recognitionDistance) ?? 1,
  recognitionArousalMode: looseInteger(reply.recognitionArousalMode) ?? 0,
  recognitionInterval: looseInteger(reply.recognitionInterval) ?? 1,
  ecologyDesensitizationType: looseInteger(reply.ecologyDesensitizationType) ?? 1,
  attenceOpeningDelay: looseInteger(reply.attenceOpeningDelay) ?? 5,
});
export type Recognition = ReturnType<typeof readRecognition>;

interface RecognitionChoice {
  key: keyof Recognition;
  label: string;
  /** The title of the picker. */
  ask: string;
  /** What can be picked. The terminal may hold another value. */
  values: readonly number[];
  textOf(value: number): string;
  isForDoors?: true;
}

const seconds = (value: number) => `${value}秒`;

export const recognitionChoices: readonly RecognitionChoice[] = [
  {
    key: 'recognitionMode',
    label: '*识别模式',
    ask: '选择识别模式',
    values: [1, 0],
    textOf: mode => (mode === 0 ? '多人' : '单人'),
  },
  {
    key: 'recognitionDistance',
    label: '*识别距离',
    ask: '选择识别距离',
    values: [0, 0.5, 0.8, 1, 1.5],
    textOf: metres => (metres === 0 ? '最远距离' : `${metres}米`),
  },
  {
    key: 'recognitionArousalMode',
    label: '*识别唤起方式',
    ask: '选择识别唤起方式',
    values: [0, 1],
    textOf: mode => (mode === 1 ? '点击按钮' : '靠近设备'),
    isForDoors: true,
  },
  {
    key: 'recognitionInterval',
    label: '*识别间隔',
    ask: '选择识别间隔',
    values: [1, 2, 3, 5, 10, 15, 20],
    textOf: seconds,
    isForDoors: true,
  },
  {
    key: 'ecologyDesensitizationType',
    label: '脱敏显示',
    ask: '脱敏显示',
    values: [0, 1, 2],
    textOf: type => ['不脱敏', '脱敏', '全脱敏'][type] ?? '不脱敏',
    isForDoors: true,
  },
  {
    key: 'attenceOpeningDelay',
    label: '*开门延迟',
    ask: '选择开门延迟',
    values: [1, 2, 3, 5, 10, 30, 60],
    textOf: seconds,
    isForDoors: true,
  },
];
