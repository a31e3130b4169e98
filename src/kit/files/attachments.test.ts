import { expect, test } from 'vitest';
import { fileProblem, fileUrl, isImageFileName, serverFileName } from './attachments';

test.each([
  ['Photo.JPG', true],
  ['图纸.v2.png', true],
  ['scan.heic', false],
  ['report', false],
  ['png', false],
])('%s is a picture: %s', (name, isPicture) => {
  expect(isImageFileName(name)).toBe(isPicture);
});

test.each([
  [{ name: ' a1.png ' }, 'a1.png'],
  ['a2.pdf', 'a2.pdf'],
  [{}, ''],
  [{ name: null }, ''],
  [undefined, ''],
  ['<html>502 Bad Gateway</html>', ''],
])('the reply %j names "%s"', (reply, name) => {
  expect(serverFileName(reply)).toBe(name);
});

test('files can be read, and stay below 20 MB', async () => {
  const file = (size: number, changes = {}) =>
    Object.assign(Object.defineProperty(new File([], 'a.pdf'), 'size', { value: size }), changes);
  expect(await fileProblem(file(20_971_519))).toBeUndefined();
  expect(await fileProblem(file(20_971_520))).toBe('文件大小必须小于20MB');
  const slice = () => ({ arrayBuffer: () => Promise.reject(new Error('gone')) });
  expect(await fileProblem(file(1, { slice }))).toBe('文件读取失败，请重新选择');
});

test('a stored name can not change the rest of the address', () => {
  const store = { uploadPicturePath: '', uploadFilePath: '', blobModule: 'wms-blob' };
  const url = (fileType: number, serverFileName: string | null) =>
    fileUrl(store, 3, { fileType, serverFileName }, 't1').replace(/^https:\/\/[^/]+/, '');
  expect(url(0, 'a 1.png')).toBe('/api/wms-blob/get-picture/a%201.png?picType=3&__tenant=t1');
  expect(url(1, '../x?y')).toBe('/api/wms-blob/get-file/..%2Fx%3Fy?fileType=3&__tenant=t1');
  expect(url(0, null)).toBe('');
});
