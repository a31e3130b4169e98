import { isValidPassword, isValidTel, isValidVerifyCode } from '#/core/format/validation';

/** The entries of the account forms. Texts are trimmed before they are checked. */
export interface Entries {
  /** A phone number; for signing in by password also another name of the account. */
  account: string;
  password: string;
  code: string;
  /** When the last code was sent from this form. */
  sentAt?: number;
  isAgreed: boolean;
}

export const MAX_PASSWORD_LENGTH = 20;

type Check = readonly [passes: (entries: Entries) => boolean, problem: string];

const hasPhone: Check = [({ account }) => account !== '', '请输入手机号码'];
const isPhone: Check = [({ account }) => isValidTel(account), '请输入正确的手机号码'];
const hasPassword: Check = [({ password }) => password !== '', '请输入密码'];
const isShortEnough: Check = [
  ({ password }) => password.length <= MAX_PASSWORD_LENGTH,
  `密码最多${MAX_PASSWORD_LENGTH}位`,
];
const isGoodPassword: Check = [({ password }) => isValidPassword(password), '密码必须包含小写字母和数字'];
const isSent: Check = [({ sentAt }) => sentAt !== undefined, '请发送验证码'];
const hasCode: Check = [({ code }) => code !== '', '请输入验证码'];
const isCode: Check = [({ code }) => isValidVerifyCode(code), '验证码长度为6位'];
const isAgreed: Check = [entries => entries.isAgreed, '请阅读并同意服务协议与隐私协议'];

const hasAccount: Check = [({ account }) => account !== '', '请输入手机号码或账号'];

/** The checks of each form, in their order. */
export const accountChecks = {
  byPassword: [hasAccount, hasPassword, isAgreed],
  // Only the server checks the code.
  bySms: [hasAccount, isSent, isAgreed],
  register: [
    hasPassword,
    isShortEnough,
    isGoodPassword,
    hasPhone,
    isPhone,
    isSent,
    hasCode,
    isCode,
    isAgreed,
  ],
  resetPassword: [
    hasPhone,
    isPhone,
    hasPassword,
    isShortEnough,
    isGoodPassword,
    isSent,
    hasCode,
    isCode,
    isAgreed,
  ],
  changePhone: [hasPhone, isPhone, isSent, hasCode, isCode, isAgreed],
};

/** The message of the first check that fails. */
export const problemOf = (list: readonly Check[], entries: Entries) =>
  list.find(([passes]) => !passes(entries))?.[1];
