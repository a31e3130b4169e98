/*
 * Drives EnteredSerials with checks that the test answers by hand, in any order of events it
 * needs. `entry` records each check as it is asked, and its helpers join the list's state into
 * short strings to compare.
 */
import { beforeEach, expect, test } from 'vitest';
import { CallFailed, refusal } from '#/core/http/CallFailed';
import { notices } from '#/core/notices';
import { EnteredSerials } from './EnteredSerials';

/**
 * A timer runs after the promise callbacks that are already due, so the list has moved on to its
 * next check by then.
 */
const settle = () => new Promise(resolve => setTimeout(resolve));
beforeEach(() => notices.set({ notice: undefined }));

/** Numbers whose checks end when the test says so. */
function entry() {
  const checks: { code: string; answer(answer?: string): void; fail(error: Error): void }[] = [];
  const list = new EnteredSerials(
    [],
    code =>
      new Promise((take, fail) => {
        // Without an argument the number is accepted, with a text it is refused.
        checks.push({ code, answer: refused => take(refused ?? { sequenceNo: code }), fail });
      }),
  );
  return {
    list,
    checks,
    asked: () => checks.map(({ code }) => code).join(' '),
    accepted: () => list.state.accepted.map(({ sequenceNo }) => sequenceNo).join(' '),
    open: () => list.state.open.map(({ code, refusal = '' }) => code + refusal).join(' '),
  };
}

test('numbers that come faster than the answers are checked in turn, and a refused one holds up nobody', async () => {
  const { list, checks, asked, accepted, open } = entry();
  for (const code of ['A', 'B', 'C', 'D']) void list.enter(code);
  expect(asked()).toBe('A');
  checks[0]!.answer();
  await settle();
  checks[1]!.answer('不存在');
  await settle();
  expect(notices.state.notice?.text).toBe('不存在');
  checks[2]!.fail(refusal('已报废'));
  await settle();
  checks[3]!.answer();
  await list.checkAll();
  expect([asked(), accepted(), open()]).toEqual(['A B C D', 'A D', 'B不存在 C已报废']);

  // The label is scanned again.
  void list.enter('B');
  // Entering B again replaced its refused entry, and the check began at once as the fifth. C is
  // skipped because it still has a refusal.
  checks[4]!.answer();
  await list.checkAll();
  expect([accepted(), open()]).toEqual(['A D B', 'C已报废']);
});

test('without a line the numbers stay, and the next check begins with them', async () => {
  const { list, checks, asked, accepted, open } = entry();
  const first = list.enter('A');
  // Both calls share one promise, so this one rejects too and needs its own handler.
  void list.enter('B').catch(() => {});
  checks[0]!.fail(new CallFailed('network'));
  await expect(first).rejects.toThrow('network');
  expect([asked(), open(), list.state.isChecking]).toEqual(['A', 'A B', false]);

  const all = list.checkAll();
  list.takeBack('A'); // while its answer is on the way
  checks[1]!.answer();
  await settle();
  checks[2]!.answer();
  await all;
  expect([asked(), accepted(), open()]).toEqual(['A A B', 'B', '']);
});
