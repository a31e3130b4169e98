import { expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { callRoute } from './callRoute';

vi.mock('#/core/http/XHttp', () => ({ XHttp: { delete: vi.fn() } }));

test('an id cannot send the request to another path', async () => {
  await expect(callRoute('DELETE /api/wms/order/{id}', { id: '..' })).rejects.toThrow();
  await callRoute('DELETE /api/wms/order/{id}', { id: '../1' });
  expect(vi.mocked(XHttp.delete).mock.calls.map(([url]) => url)).toEqual(['/api/wms/order/..%2F1']);
});
