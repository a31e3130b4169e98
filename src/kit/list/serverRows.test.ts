import { afterEach, expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { record, text } from '#/records/codec';
import { allRows, pagedRows } from './serverRows';

afterEach(() => vi.restoreAllMocks());

const Row = record('Row', { id: text });
const query = { body: { skipCount: 0, title: '请假' }, signal: new AbortController().signal };
const page = { totalCount: 12, items: [{ id: 'a' }, { id: 'b' }] };
const other = { token: 'Bearer other' };

test.each([
  ['the current organisation', undefined, {}, undefined],
  ['the scope of the page', undefined, { scope: other }, other],
  ['the scope of the definition first', 'host', { scope: other }, 'host'],
  ['no value that only has the same name', undefined, { scope: 3 }, undefined],
] as const)('a list asks with %s', async (_, scope, args, sent) => {
  const post = vi.spyOn(XHttp, 'postJson').mockResolvedValue(page);
  await pagedRows('/api/works', Row, {}, { scope })(query, args);
  expect(post.mock.calls[0]![2]!.scope).toEqual(sent);
});

test('what the user searches for replaces the empty value that is always sent', async () => {
  const get = vi.spyOn(XHttp, 'get').mockResolvedValue(page);
  await pagedRows('/api/works', Row, { title: '', source: '' }, { method: 'GET' })(query, {});
  expect(get.mock.calls[0]![1]!.params).toEqual({ skipCount: 0, title: '请假', source: '' });
});

test('rows that are left out still count for the start of the next page', async () => {
  vi.spyOn(XHttp, 'postJson').mockResolvedValue(page);
  vi.spyOn(XHttp, 'get').mockResolvedValue(page.items);
  const options = { keep: ({ id }: { id: string | null }) => id === 'b' };
  expect(await pagedRows('/api/works', Row, {}, options)(query, {})).toEqual({
    items: [{ id: 'b' }],
    received: 2,
    totalCount: 12,
  });
  expect(await allRows('/api/works', Row, {}, options)(query, {})).toEqual({ items: [{ id: 'b' }] });
});
