/*
 * Checks how `Form` handles questions asked through `ask` when they fail, or when their answers
 * arrive only while the form is being sent.
 */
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
  // The second check shows whether the question was repeated: a refusal is settled after one
  // request, a timeout causes another.
  expect([await form.isComplete(), await form.isComplete()]).toEqual(isComplete);
  expect(count).toBe(requests);
});

test('a default that is late when the form is sent fills in what is empty, and replaces nothing that the user saw', async () => {
  const form = new Form<{ way: string; place?: string }>({ way: '快递发货' });
  let answer = () => {};
  // Both questions wait for this one promise, so neither suggestion can arrive before `isComplete`
  // has been called.
  const late = new Promise<void>(resolve => (answer = resolve));
  form.ask(() => late.then(() => form.suggest({ way: '客户自提' })));
  form.ask(() => late.then(() => form.suggest({ place: '一号门' })));
  const sending = form.isComplete();
  answer();
  expect(await sending).toBe(true);
  // `way` had a value from the start and keeps it; `place` was empty and takes the suggestion.
  expect(form.values).toEqual({ way: '快递发货', place: '一号门' });
});
