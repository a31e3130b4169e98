import { expect, test } from 'vitest';
import { push } from '#/stack';
import { openLayers } from '#/stack/stack';
import { busyHere } from './busyHere';

test('what the user waited for counts only where he asked for it', async () => {
  const page = () => null;
  void push(page, {});
  const wait = () => {
    let arrive = (_value: string) => {};
    return { answer: busyHere(new Promise<string>(resolve => (arrive = resolve))), arrive };
  };
  const stayed = wait();
  stayed.arrive('list');
  expect(await stayed.answer).toBe('list');

  const left = wait();
  openLayers().at(-1)!.close();
  left.arrive('list');
  expect(await left.answer).toBeUndefined();
});
