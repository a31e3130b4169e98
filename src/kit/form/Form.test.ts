import { expect, test } from 'vitest';
import { CallFailed, refusal } from '#/core/http/CallFailed';
import { Form } from './Form';

test.each([
  ['a refusal is an answer', refusal('没有权限'), [true, true], 1],
  ['after a lost answer the form asks again', new CallFailed('timeout'), [false, false], 2],
])('%s', async (_, failure, isComplete, requests) => {
  const form = new Form({});
  let count = 0;
  form.ask(async () => {
    count++;
    throw failure;
  });
  expect([await form.isComplete(), await form.isComplete()]).toEqual(isComplete);
  expect(count).toBe(requests);
});
