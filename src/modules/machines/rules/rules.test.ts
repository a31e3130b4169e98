import { describe, expect, test } from 'vitest';
import { faceFrame } from './faceFrame';
import { abilityTexts, deviceAbilities, fitsInPath, recordedFeaturesText } from './machine';
import { addressProblem, networkBody, newNetwork, readNetwork } from './network';
import { orderedDays, passageProblem, readPassage } from './passage';
import { readRecognition, recognitionChoices } from './recognition';
import { readVoiceSegments, segmentsWithout } from './voices';

describe('machines', () => {
  const abilitiesOf = (...entries: [string, string][]) =>
    deviceAbilities({
      features: entries.map(([name, value]) => ({ name, value, displayName: '', nameText: '' })),
    });

  test.each<[[string, string][], string, string]>([
    [
      [
        ['NFCRecognition', 'true'],
        ['FaceRecognition', 'true'],
      ],
      '支持人脸识别、NFC识别',
      '已录入人脸或NFC的员工',
    ],
    [
      [
        ['FaceRecognition', 'TRUE'],
        ['NFCRecognition', '1'],
      ],
      '支持',
      '已录入的员工',
    ],
    [
      [
        ['FaceRecognition', 'false'],
        ['FaceRecognition', 'true'],
        ['AccessControlFunction', 'true'],
      ],
      '支持门禁功能',
      '已录入门禁的员工',
    ],
  ])('the catalogue says %j: %s', (entries, supportedFeatures, supportedMemberFeatures) => {
    expect(abilityTexts(abilitiesOf(...entries))).toEqual({ supportedFeatures, supportedMemberFeatures });
  });

  test('an employee without features has no brackets', () => {
    expect(recordedFeaturesText({ hasFace: false, hasFingerprint: false, hasNFC: false })).toBe('');
    expect(recordedFeaturesText({ hasFace: true, hasFingerprint: false, hasNFC: true })).toBe('(人脸、NFC)');
  });

  test('a scanned text that would change the path is refused', () => {
    expect(['..', '.', '', undefined, '../x', 'KQ.1'].filter(fitsInPath)).toEqual(['../x', 'KQ.1']);
  });

  test.each([
    [1280, 720, { left: 370, top: 0, width: 540, height: 720 }, { width: 540, height: 720 }],
    [720, 1280, { left: 0, top: 160, width: 720, height: 960 }, { width: 600, height: 800 }],
  ])('a face is cut from the middle of %i by %i, and never enlarged', (width, height, part, size) => {
    expect(faceFrame({ width, height })).toEqual({ part, size });
  });
});

describe('network', () => {
  const addresses = { ip: '10.0.0.2', mask: '255.0.0.0', gateway: '10.0.0.1', dns: '0.0.0.0' };
  const wired = { ...newNetwork, networkType: 1, connectType: 2, ...addresses };

  test.each([
    [
      { ...newNetwork, ssid: ' 车间 ', password: '  ' },
      undefined,
      { networkType: 2, connectType: 1, cableStatic: null, wifiInfo: { ssid: '车间', password: '' } },
    ],
    [{ ...wired, connectType: 1 }, undefined, { networkType: 1, connectType: 1, cableStatic: null }],
    [
      { ...wired, ip: ' 10.0.0.2 ' },
      'm',
      { networkType: 1, id: 'm', connectType: 2, cableStatic: addresses },
    ],
  ])('only the chosen kind of network is sent: %#', (network, id, body) => {
    expect(addressProblem(network)).toBeUndefined();
    expect(networkBody(network, id)).toStrictEqual(body);
  });

  test.each([
    { ip: '192.168.1.01' },
    { mask: '256.1.1.1' },
    { dns: '1.1.1' },
    { gateway: '1.1.1.1.1' },
    { ip: '1a1a1a1' },
  ])('%j is no address', wrong => {
    expect(addressProblem({ ...wired, ...wrong })).toBe('请输入正确的IP地址格式');
  });

  test('a reply that says nothing is a wired network with DHCP', () => {
    expect(readNetwork({ networkType: '2', cableStatic: 'x' })).toEqual({ ...newNetwork, networkType: 1 });
  });
});

test.each([
  [{}, '单人 1米 靠近设备 1秒 脱敏 5秒'],
  [
    { recognitionMode: 2, recognitionDistance: '0.8', ecologyDesensitizationType: 5, attenceOpeningDelay: 7 },
    '单人 0.8米 靠近设备 1秒 不脱敏 7秒',
  ],
  [
    { recognitionMode: '0', recognitionDistance: 0, recognitionArousalMode: 1, recognitionInterval: 2.5 },
    '多人 最远距离 点击按钮 1秒 脱敏 5秒',
  ],
])('recognition %j is shown as %s', (reply, shown) => {
  const values = readRecognition(reply);
  expect(recognitionChoices.map(({ key, textOf }) => textOf(values[key])).join(' ')).toBe(shown);
});

describe('passage', () => {
  test('unreadable days are dropped, and missing times are the whole day', () => {
    expect(readPassage({ openWeekDays: ['3', 2, 'x', 0, -1, 8] })).toEqual({
      openWeekDays: [3, 2, 8],
      groupPeriodList: [{ beginTime: '00:00', endTime: '23:59' }],
    });
    expect(readPassage({ groupPeriodList: [{ beginTime: '08:00:00' }] }).groupPeriodList).toEqual([
      { beginTime: '08:00:00', endTime: '23:59' },
    ]);
  });

  test('the days are sorted only when one is added', () => {
    expect(orderedDays([2], [2, 1])).toEqual([1, 2]);
    expect(orderedDays([4, 3, 2], [4, 2])).toEqual([4, 2]);
  });

  test.each([
    [[], '09:00', '08:00', '请选择可通行周期'],
    [[1], '08:00', '08:00:30', '结束时间必须大于开始时间'],
    [[1], '22:00', '06:00', '结束时间必须大于开始时间'],
    [[1], '08:00', '08:01', undefined],
    [[1], '9:00', '10:00', undefined],
  ])('days %j from %s to %s: %s', (openWeekDays, beginTime, endTime, problem) => {
    expect(passageProblem({ openWeekDays, groupPeriodList: [{ beginTime, endTime }] })).toBe(problem);
  });
});

test('editing a voice configuration replaces its equals and keeps the others as the server wrote them', () => {
  const morning = { ttsId: 1, startTime: '08:00:00', endTime: '09:00:00' };
  const all = readVoiceSegments([morning, null, {}, { ttsId: 2, startTime: '17:00:30' }, morning]);
  expect(segmentsWithout(all, all[0]!)).toEqual([{ ttsId: '2', startTime: '17:00:30', endTime: '' }]);
});
