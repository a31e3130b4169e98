import { expect, test } from 'vitest';
import { SPUtils } from '#/core/session/SPUtils';
import { isOwnAddress } from './isOwnAddress';

SPUtils.setEnvironment('custom');
SPUtils.setCustomBrand('east', 'https://api.east.example/', 'https://h5.east.example/');

test.each([
  ['https://api.east.example/api/qrcode/confirm?id=1', true],
  ['/api/qrcode/confirm?id=1', true],
  ['https://api.east.example:8443/api/x', false],
  ['http://api.east.example/api/x', false],
  ['https://h5.east.example/', false],
  ['https://api.east.example.thief.example/', false],
  ['https://api.east.example@thief.example/', false],
  ['//thief.example/api/x', false],
  ['https:\\\\thief.example/', false],
  ['javascript:alert(1)', false],
  ['https://', false],
])('a token may go to %s: %s', (address, isOwn) => {
  expect(isOwnAddress(address)).toBe(isOwn);
});
