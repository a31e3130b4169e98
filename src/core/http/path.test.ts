import { expect, test } from 'vitest';
import { fileInPath, path } from './path';

test.each(['../logout', '%2e%2e', 'a?b#c', '..\\x', '...', 'a..b', '.\t.'])(
  '%j stays one part of the path',
  id => {
    const { pathname } = new URL(path`/api/order/${id}/lines`, 'https://api.example');
    expect(pathname.split('/').map(decodeURIComponent)).toEqual(['', 'api', 'order', id, 'lines']);
  },
);

test('dots that would lead to another path are refused', () => {
  expect(() => path`/api/order/${'..'}/lines`).toThrow();
  expect(() => path`/api/order/${'.'}?all=1`).toThrow();
  expect(() => path`/api/file/${'.'}.${''}`).toThrow();
});

test('dots can be searched for', () => {
  expect(path`/api/order?name=${'..'}`).toBe('/api/order?name=..');
});

test.each(['.', '..', '../..', '%2e%2e', '\ud83d'])(
  'a file named %j does not lead out of its folder',
  name => {
    expect(new URL(`https://api.example/api/file/${fileInPath(name)}`).pathname).toMatch(
      /^\/api\/file\/[^/]*$/,
    );
  },
);
