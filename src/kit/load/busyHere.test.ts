import { expect, test } from 'vitest';
import { notices } from '#/core/notices';
import { push } from '#/stack';
import { goBack, openLayers } from '#/stack/stack';
import { busyHere } from './busyHere';

void push(() => null, {}); // the first page can't be closed

/** A new page that waits for a list. */
function waitingPage() {
  void push(() => null, {});
  const server = { answer(_value: string) {}, fail(_error: Error) {} };
  const work = new Promise<string>((answer, fail) => Object.assign(server, { answer, fail }));
  return { layer: openLayers().at(-1)!, list: busyHere(work), server };
}

test('the answer counts only while its page is on top', async () => {
  const stayed = waitingPage();
  stayed.server.answer('list');
  expect(await stayed.list).toBe('list');

  const closed = waitingPage();
  closed.layer.close();
  closed.server.answer('list');
  expect(await closed.list).toBeUndefined();
});

test('the first press of back ends the waiting, the second closes the page', async () => {
  const { layer, list, server } = waitingPage();
  await goBack(1)?.back();
  expect(await list).toBeUndefined();
  expect(notices.state.waiting).toEqual([]);
  expect(layer.isOpen).toBe(true);

  server.fail(new Error('too late')); // an unhandled failure would fail this test
  goBack(1);
  expect(layer.isOpen).toBe(false);
});
