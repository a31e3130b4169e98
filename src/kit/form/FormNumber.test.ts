import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { consumeAfterSaving } from '#/kit/numbers/DocumentNumber';
import * as overlays from '#/ui/overlays/overlays';
import { Form } from './Form';
import { FormNumber, type NumberRule } from './FormNumber';

afterEach(() => vi.restoreAllMocks());

const rule = {
  business: 'WMS-CGRK',
  key: 'no',
  isNew: () => true,
  from: ({ date }) => ({ date }),
} satisfies NumberRule<{ no: string; date: string }, {}>;

/** A server that numbers its proposals, and the form that asks it. */
function setUp(changes: Partial<NumberRule<{ no: string; date: string }, {}>> = {}) {
  let count = 0;
  const consumed: object[] = [];
  const post = vi.spyOn(XHttp, 'postJson').mockImplementation(async (url, json) => {
    if (url.endsWith('consume-code')) return void consumed.push(json as object);
    const { date = '' } = (json as { fields: { date?: string } }).fields;
    return { codeResult: `${date}-${++count}`, fields: [{ fieldCode: 'date' }] };
  });
  const form = new Form({ no: '', date: '0501' });
  return { form, post, consumed, number: new FormNumber({ ...rule, ...changes }, form) };
}

test.each([
  [undefined, '0502-3'],
  ['when-taken', '0502-3'],
  [true, 'A-7'],
] as const)('a typed number is kept when the date changes: %s', async (keepsTyped, no) => {
  const { form, number } = setUp({ keepsTyped });
  await number.renew();
  expect(form.values.no).toBe('0501-2');
  form.change({ no: 'A-7' });
  form.change({ date: '0502' });
  await number.renew();
  expect(form.values.no).toBe(no);
});

test.each([null, ''])(
  'an organisation without a rule leaves the typed number alone: %j',
  async codeResult => {
    const { form, number, post } = setUp();
    post.mockResolvedValue({ codeResult, fields: null });
    form.change({ no: 'A-7' });
    await number.renew();
    expect(await number.send(form.values, async ({ no }) => no)).toBe('A-7');
    expect(form.values.no).toBe('A-7');
  },
);

test('a number that is typed while the proposal is on its way stays', async () => {
  const { form, number } = setUp();
  const renewing = number.renew();
  form.change({ no: 'A-7' });
  await renewing;
  expect(form.values.no).toBe('A-7');
});

const taken = new CallFailed('refused', 403, { error: { code: '2', message: '编号已存在' } });

test('a number that somebody else has used is exchanged three times, then the user hears why', async () => {
  const { form, number, consumed } = setUp({ keepsTyped: true });
  form.change({ no: 'A-7' });
  const sent: string[] = [];
  const save = (refusals: number) =>
    number.send(form.values, async ({ no }) => {
      sent.push(no);
      if (sent.length <= refusals) throw taken;
      return 'saved';
    });

  expect(await save(2)).toBe('saved');
  expect(sent).toEqual(['A-7', '0501-2', '0501-3']);
  expect(consumed).toMatchObject([{ codeResult: '0501-3' }]);

  sent.length = 0;
  await expect(save(9)).rejects.toBe(taken);
  expect(sent).toHaveLength(4);
});

test('numbers that the server proposes again, because it never heard of their use, are reported', async () => {
  const consumed: string[] = [];
  vi.spyOn(XHttp, 'postJson').mockImplementation(async (url, json) => {
    if (url.endsWith('consume-code')) consumed.push((json as { codeResult: string }).codeResult);
    else return { codeResult: `CK-${consumed.length + 1}` };
  });
  const form = new Form({ no: '', date: '' });
  const number = new FormNumber(rule, form);
  await number.renew();
  const refused = new CallFailed('refused', 500, taken.body);
  const save = async ({ no }: typeof form.values) => (no < 'CK-3' ? Promise.reject(refused) : no);
  expect(await number.send(form.values, save)).toBe('CK-3');
  expect(consumed).toEqual(['CK-1', 'CK-2', 'CK-3']);
});

test('with a new number, the same values are sent, whatever the user changes meanwhile', async () => {
  const { form, number } = setUp();
  onTestFinished(number.start());
  await form.isComplete();
  const save = async (values: typeof form.values) => {
    if (values.no !== '0501-2') return values;
    form.change({ date: '0502' });
    throw taken;
  };
  expect(await number.send(form.values, save)).toEqual({ no: '0501-3', date: '0501' });
  expect(await number.send(form.values, save)).toEqual({ no: '0502-4', date: '0502' });
});

test.each([
  [undefined, { codeResult: 'A-7', isManualUpdate: true }],
  [consumeAfterSaving(({ proposal }) => proposal), { codeResult: '0501-2' }],
])('the server hears of a typed number what the module says: %#', async (consume, told) => {
  const { form, number, consumed } = setUp({ consume });
  await number.renew();
  form.change({ no: ' A-7 ' });
  await number.send(form.values, async () => 'saved');
  expect(consumed).toEqual([{ fields: [{ fieldCode: 'date' }], ...told }]);
});

test('a saved document counts as saved when the server cannot be told its number', async () => {
  const { form, number, post } = setUp();
  await number.renew();
  post.mockRejectedValue(new CallFailed('refused', 500));
  expect(await number.send(form.values, async () => 'saved')).toBe('saved');
});

test('an edited document gets a number only when its own is taken, and does not report it', async () => {
  const { form, post, consumed } = setUp();
  const number = new FormNumber({ ...rule, sendsAllValues: true }, form, false);
  number.start();
  form.change({ no: 'A-7', date: '0502' });
  const save = async ({ no }: typeof form.values) => (no === 'A-7' ? Promise.reject(taken) : no);
  expect(await number.send(form.values, save)).toBe('0502-1');
  expect(post).toHaveBeenCalledTimes(1);
  expect(consumed).toEqual([]);
});

test('the form waits for a number that is still asked for, so the reported one is the sent one', async () => {
  const { form, number, consumed } = setUp();
  await number.renew();
  form.change({ date: '0502' });
  void number.renew();
  await form.isComplete();
  expect(await number.send(form.values, async ({ no }) => no)).toBe('0502-3');
  expect(consumed).toMatchObject([{ codeResult: '0502-3' }]);
});

test.each(['always', 'when-taken'] as const)('a taken number that was typed stays: %s', async keepsTyped => {
  const { form, number } = setUp({ keepsTyped });
  await number.renew();
  form.change({ no: 'A-7' });
  await expect(number.send(form.values, () => Promise.reject(taken))).rejects.toBe(taken);
  expect(form.values.no).toBe('A-7');

  // After a lost answer, this document may have it. There is no new number to ask about.
  const lost = new CallFailed('timeout');
  await expect(number.send(form.values, () => Promise.reject(lost))).rejects.toBe(lost);
  await expect(number.send(form.values, () => Promise.reject(taken))).rejects.toMatchObject({
    body: { error: { message: expect.stringContaining('可能已成功') } },
  });
});

test('after a failed proposal, sending asks once more for a number that fits', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { form, number, post } = setUp();
  await number.renew();
  form.change({ date: '0502' });
  post.mockRejectedValueOnce(new Error('no answer'));
  await number.renew();
  expect(form.values.no).toBe('0501-2');
  expect(await number.send(form.values, async ({ no }) => no)).toBe('0502-3');
});

test.each([new CallFailed('timeout'), new CallFailed('refused', 504)])(
  'after a lost answer, a taken number is exchanged only if the user agrees: %s',
  async lost => {
    const { form, number } = setUp();
    await number.renew();
    const save = async ({ no }: typeof form.values) => (no === '0501-2' ? Promise.reject(taken) : no);
    await expect(number.send(form.values, () => Promise.reject(lost))).rejects.toBe(lost);
    vi.spyOn(overlays, 'confirm').mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    await expect(number.send(form.values, save)).rejects.toMatchObject({
      body: { error: { message: expect.stringContaining('可能已成功') } },
    });
    expect(await number.send(form.values, save)).toBe('0501-3');
  },
);

test('after a lost answer, who has left the form is not asked whether to save it again', async () => {
  const ask = vi.spyOn(overlays, 'confirm').mockResolvedValue(true);
  const { form, number } = setUp();
  const leave = number.start();
  await form.isComplete();
  await expect(number.send(form.values, () => Promise.reject(new CallFailed('timeout')))).rejects.toThrow();
  const sending = number.send(form.values, () => Promise.reject(taken));
  leave();
  await expect(sending).rejects.toMatchObject({
    body: { error: { message: expect.stringContaining('可能已成功') } },
  });
  expect(ask).not.toHaveBeenCalled();
});

test('after a lost answer, the number protects from saving twice only while it stays the same', async () => {
  const { form, number, post } = setUp();
  await number.renew();
  const losing = number.send(form.values, () => Promise.reject(new CallFailed('network')));
  await expect(losing).rejects.toThrow();
  expect(number.isProtected(form.values)).toBe(true);
  // The new date needs a new number, which does not come. Sending will ask for it again.
  post.mockRejectedValue(new CallFailed('network'));
  form.change({ date: '0502' });
  await number.renew();
  expect(number.isProtected(form.values)).toBe(false);
});

test('a request that never left the phone has saved nothing: its number is exchanged', async () => {
  const { form, number } = setUp();
  await number.renew();
  const save = async ({ no }: typeof form.values) => (no === '0501-2' ? Promise.reject(taken) : no);
  await expect(number.send(form.values, () => Promise.reject(new CallFailed('offline')))).rejects.toThrow();
  expect(await number.send(form.values, save)).toBe('0501-3');
});

test('a number that never came is asked for again before sending', async () => {
  const { form, post, number } = setUp({ sendsAllValues: true });
  post.mockRejectedValueOnce(new CallFailed('network'));
  await number.renew();
  expect(await number.send(form.values, async ({ no }) => no)).toBe('0501-1');
});
