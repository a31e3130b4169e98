import { expect, test } from 'vitest';
import { type CallFailed, isClearRefusal } from './CallFailed';
import { serverMessage } from './handleError';
import { type AnswerRule, sendForCode } from './sendForCode';

const BUSY = '系统繁忙，请稍后重试';

test.each<[unknown, AnswerRule['success'], AnswerRule['empty'], string]>([
  [{ code: 0, errorCount: 0, errorMessages: [] }, 'zero', 'unknown', 'done'],
  [{ code: 200, errorMessages: [] }, 'zero', 'unknown', BUSY],
  [{ code: 200, errorMessages: [] }, 'not-one', 'unknown', 'done'],
  [{ code: 2, errorMessages: ['已结账'] }, 'not-one', 'unknown', '已结账'],
  [{ code: 1 }, 'not-one', 'done', BUSY],
  [{ code: 1, message: '库存不足' }, 'zero', 'done', '库存不足'],
  [{ code: 0, errorCount: 1, errorMessages: ['库存不足'] }, 'not-one', 'done', '库存不足'],
  [true, 'not-one', 'unknown', 'done'],
  [{ errorCount: 0, errorMessages: [] }, 'not-one', 'unknown', 'done'],
  [{ code: 200, errorMessages: null }, 'not-one', 'unknown', 'done'],
  [{ errorCount: 2 }, 'not-one', 'unknown', BUSY],
  [undefined, 'zero', 'done', 'done'],
  [undefined, 'not-one', 'unknown', 'unknown'],
])('%j, success %s, empty %s: %s', async (answer, success, empty, outcome) => {
  const end = await sendForCode(async () => answer, { success, empty }).then(
    () => 'done',
    (error: CallFailed) => (isClearRefusal(error) ? serverMessage(error.body) : 'unknown'),
  );
  expect(end).toBe(outcome);
});
