/*
 * Tests `PersonalDetails` against a small server in memory that answers late and can fail on
 * demand. The tests start saves without waiting for earlier ones, or switch failures on between
 * them, then compare what the server stores with what the store shows.
 */
import { setTimeout as delay } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { AccountManager } from '#/core/session/AccountManager';
import { PersonalDetails } from './PersonalDetails';

const first = {
  surname: '老陈',
  personalProfile: '安全第一',
  countryRegion: '中国大陆',
  provinceId: '320000',
  cityId: '320500',
  countyId: '320505',
  streetAddress: '',
};

function open() {
  const server = {
    stored: first,
    fails: '',
    // The record is taken before the delay, so a read that overlapped a write would return old
    // details, as a slow answer would.
    async read() {
      const { stored } = server;
      await delay(5);
      if (server.fails === 'read') throw new Error('no line');
      return stored;
    },
    // 'write' fails before storing and 'answer' after it, which separates a refused change from
    // one whose answer was lost.
    async write(details: typeof first) {
      await delay(1);
      if (server.fails === 'write') throw new Error('refused');
      server.stored = details;
      if (server.fails === 'answer') throw new Error('no line');
    },
  };
  return { server, details: new PersonalDetails(first, server) };
}

test('saves and a slow reload that overlap undo nothing', async () => {
  const { server, details } = open();
  // Without the queue, the second save would send the old surname back, and the reload could put
  // the old record over both changes.
  await Promise.all([
    details.save({ surname: '小陈' }),
    details.reload(),
    details.save({ streetAddress: '1号' }),
  ]);
  expect(server.stored).toEqual({ ...first, surname: '小陈', streetAddress: '1号' });
  expect(details.state).toEqual(server.stored);
});

test('a saved change stays when it cannot be read again, or its answer is lost; a refused one is not sent with the next', async () => {
  const { server, details } = open();
  server.fails = 'read';
  await details.save({ surname: '小陈' });
  server.fails = 'write';
  // The check after the failure reads '安全第一' rather than the wanted '质量第一', so the error stands
  // and the store keeps the old text for the next save.
  await expect(details.save({ personalProfile: '质量第一' })).rejects.toThrow('refused');
  server.fails = 'answer';
  await details.save({ streetAddress: '1号' });
  expect(server.stored).toEqual({ ...first, surname: '小陈', streetAddress: '1号' });
  expect(details.state).toEqual(server.stored);
});

test('a change that still waits is not saved for the next user', async () => {
  const { server, details } = open();
  const running = details.save({ surname: '小陈' });
  // The expectation is attached right away, so the rejection is already handled when it comes.
  const waiting = expect(details.save({ streetAddress: '1号' })).rejects.toMatchObject({ kind: 'refused' });
  // Gives the first save time to pass its session check and start writing. The second is still
  // queued, and meets the changed session number when its turn comes.
  await delay(0);
  AccountManager.set({ number: AccountManager.state.number + 1 });
  await Promise.all([running, waiting]);
  expect(server.stored).toEqual({ ...first, surname: '小陈' });
});
