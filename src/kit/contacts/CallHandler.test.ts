import { expect, test } from 'vitest';
import { callRecord } from './CallHandler';

test('a call record names the customer and has its start in local time', () => {
  const party = {
    phoneNumber: '13800138000',
    callType: 2,
    callId: 'contact',
    callName: '李雷',
    customId: 'customer',
    customName: null,
  };
  const report = { status: 1, startedAt: new Date(Date.UTC(2026, 4, 1, 0, 30, 5, 120)), seconds: 65 };
  expect(callRecord(party, report, { id: 'user', name: null }, '')).toEqual({
    callType: 2,
    callId: 'contact',
    callName: '李雷',
    customId: 'customer',
    customName: '',
    callNumer: '13800138000',
    connectStatus: 1,
    startTime: '2026-05-01T08:30:05.120',
    callTime: 65,
    userId: 'user',
    userName: '',
    modelType: '未知',
  });
});
