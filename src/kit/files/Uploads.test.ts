import { beforeEach, expect, test } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { notices } from '#/core/notices';
import { type SendOptions, Uploads } from './Uploads';

const settle = () => new Promise(resolve => setTimeout(resolve));
const pictures = { field: 'pictures', what: '图片' } as const;
const files = { field: 'files', what: '附件' } as const;

/** Uploads that end when the test says so. */
function line() {
  const ends: { arrive(): void; fail(): void; signal: AbortSignal }[] = [];
  const send = ({ signal }: SendOptions) =>
    new Promise<void>((arrive, fail) => {
      ends.push({ arrive, fail: () => fail(new CallFailed('refused', 500, 'x')), signal });
    });
  return { ends, send };
}

let uploads: Uploads;
const names = () => uploads.state.all.map(({ file }) => file.name);
beforeEach(() => {
  uploads = new Uploads();
  notices.set({ notice: undefined });
});

test('a failed picture can be sent again, and the other uploads go on', async () => {
  const { ends, send } = line();
  for (const name of ['a', 'b']) uploads.start(pictures, new File([], name), send);
  expect(uploads.problem).toBe('图片上传中，请稍候');

  ends[0]!.fail();
  ends[1]!.arrive();
  await settle();
  expect(names()).toEqual(['a']);
  expect(uploads.problem).toBe('图片上传失败，请重试或删除');
  expect(notices.state.notice?.kind).toBe('error');

  const [failed] = uploads.state.all;
  failed!.retry();
  failed!.retry(); // a second tap
  expect(ends).toHaveLength(3);
  ends[2]!.arrive();
  await settle();
  expect(uploads.problem).toBeUndefined();
});

test('a deleted upload stops without a notice', async () => {
  const { ends, send } = line();
  uploads.start(files, new File([], 'a'), send);
  uploads.start(pictures, new File([], 'b'), send);
  expect(uploads.problem).toBe('附件上传中，请稍候');

  uploads.drop(({ field }) => field === 'files');
  expect(ends[0]!.signal.aborted).toBe(true);
  ends[0]!.fail();
  await settle();
  expect(names()).toEqual(['b']);
  expect(notices.state.notice).toBeUndefined();
});
