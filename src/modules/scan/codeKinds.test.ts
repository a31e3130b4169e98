import { expect, test } from 'vitest';
import { codeKinds } from './codeKinds';
import { readCode, type ScanningUser } from './rules/readCode';

const home: ScanningUser = {
  isMember: true,
  isFromHome: true,
  userId: 'user-1',
  tenantId: 'works-1',
  idCard: '440524188001010014',
};
const elsewhere = { ...home, isFromHome: false, userId: '', tenantId: '', idCard: '' };
const stranger = { ...home, isMember: false };

const login = { code: 100, message: 'https://api.vuda.example/api/account/desktop?id=7' };
const machines = { code: 203, tenantId: 'works-1', userId: 'user-1' };
const features = { code: 206, tenantId: 'works-1', loginUserId: 'user-1' };
const form = { code: 207, qrCodeId: 'q1', tenantId: 'works-2', idCardNo: home.idCard };

const WRONG = '二维码错误';
const DENIED = '暂无权限！';
const OTHER = '请保持租户一致';

test.each<[what: string, code: unknown, scanner: ScanningUser, refusal?: string]>([
  ['a desktop login', login, home],
  ['a desktop login from elsewhere', login, elsewhere, WRONG],
  ['a desktop login at another server', { ...login, message: 'https://api.vuda.example.evil/' }, home, WRONG],
  ['a desktop login that names no address', { code: 100 }, home, WRONG],

  ['a notification', { code: 101, message: 'k1', tenantId: 'works-2' }, elsewhere],
  ['a notification of no organisation', { code: 101, message: 'k1' }, home, WRONG],
  ['a notification for somebody without organisation', { code: 101 }, stranger, DENIED],
  ['a to-do', { code: 102, message: 'k1' }, elsewhere],

  ['an invitation', { code: 201, message: 'works-2' }, stranger],
  ['an invitation into nothing', { code: 201, message: '' }, home, WRONG],
  ['an invitation that leads elsewhere', { code: 201, message: '../../account/logout' }, home, WRONG],
  ['an invitation to a new employee', { code: 202, qrCodeId: 'q1', tenantId: '' }, stranger],
  ['the same without its organisation', { code: 202, qrCodeId: 'q1' }, stranger, WRONG],
  ['the same without its id', { code: 202, qrCodeId: null, tenantId: 'works-2' }, stranger, WRONG],
  ['the same with nothing in it', { code: 202, qrCodeId: '', tenantId: '' }, stranger, WRONG],

  ['machines', machines, home],
  ['machines from elsewhere', machines, elsewhere, WRONG],
  ['machines for somebody without organisation', machines, { ...elsewhere, isMember: false }, DENIED],
  ['machines of another user', { ...machines, userId: 'user-2' }, home, DENIED],
  [
    'machines of another user elsewhere',
    { ...machines, userId: 'user-2', tenantId: 'works-2' },
    home,
    DENIED,
  ],
  ['machines of another organisation', { ...machines, tenantId: 'works-2' }, home, OTHER],
  ['a machine', { ...machines, code: 204, attendanceMachineId: 'm1' }, home],
  ['no machine', { ...machines, code: 204 }, home, WRONG],
  ['no machine of another organisation', { ...machines, code: 204, tenantId: 'works-2' }, home, OTHER],
  ['one employee', { ...features, code: 205, userId: 'user-2' }, home],
  ['one employee, but which?', { ...features, code: 205 }, home, WRONG],
  ['all employees', features, home],
  ['all employees for another user', { ...features, loginUserId: 'user-2' }, home, DENIED],

  ['the form of a new employee', form, stranger],
  ['the form of another one', { ...form, idCardNo: '11010519491231002X' }, home, '非入职人员不能操作！'],
  ['a form for nobody, scanned where nobody is known', { ...form, idCardNo: '' }, elsewhere, WRONG],

  ['an id that is a path', { ...form, tenantId: '..' }, home, WRONG],
  ['an id without end', { ...form, tenantId: 'a'.repeat(5000) }, home, WRONG],
  ['an id that is no text', { ...form, tenantId: { length: 1 } }, home, WRONG],
  ['an unknown code', { code: 300 }, home, WRONG],
  ['a code by another name', { code: 'constructor' }, home, WRONG],
  ['a list', [203], home, WRONG],
  ['nothing', null, home, WRONG],
])('%s', (_, code, scanner, refusal) => {
  const reading = readCode(JSON.stringify(code), scanner, codeKinds);
  expect('refusal' in reading ? reading.refusal : undefined).toBe(refusal);
});

test('a text that is no code at all', () => {
  expect(readCode('6901234567892', home, codeKinds)).toEqual({ refusal: WRONG });
  expect(readCode('{"code":203', home, codeKinds)).toEqual({ refusal: WRONG });
});
