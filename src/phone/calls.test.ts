import { expect, test } from 'vitest';
import { readReport } from './calls';

test('only a whole report makes a record of a call', () => {
  const report = { type: '1', date: '1714552200120', duration: '65' };
  expect(readReport(report)).toEqual({ status: 1, startedAt: new Date(1714552200120), seconds: 65 });
  expect(readReport({ ...report, duration: 65 })).toBeUndefined();
  expect(readReport({ ...report, type: '' })).toBeUndefined();
});
