import { randomUUID } from 'node:crypto';
import { type Api, Refusal } from '../Api';
import { captcha } from './captcha';

/** The code of every text message. */
const SMS_CODE = '123456';
const REGISTRATION_CODE_TYPE = 2;
/** The right code of this type closes the account. */
const CLOSE_ACCOUNT_CODE_TYPE = 10;

/** Codes by text message, and the pictures that have to be read before one is sent. */
export function smsCodes(api: Api) {
  /** "phone purpose", until the code is used. */
  const sent = new Set<string>();
  const captchas = new Map<string, string>();
  let latest = '';

  api.post(
    '/api/send-sms/image-captcha',
    () => {
      const { text, picture } = captcha();
      const captchaId = randomUUID();
      captchas.set(captchaId, (latest = text));
      return { captchaId, imageBase64: picture, contentType: 'image/bmp', expiresInSeconds: 60 };
    },
    'anonymous',
  );

  api.post(
    '/api/send-sms/vcode',
    ({ body: { phoneNumber, codeType, captchaId, captchaResponse } }) => {
      if (codeType === REGISTRATION_CODE_TYPE) {
        const text = captchas.get(captchaId);
        captchas.delete(captchaId);
        if (!text || text !== captchaResponse) throw new Refusal(403, '图片验证码错误');
      }
      if (phoneNumber === '13900000008') return { result: 0, description: '发送失败' };
      if (phoneNumber === '13900000009') throw new Refusal(500, '发送过于频繁，请稍后再试');
      sent.add(`${phoneNumber} ${codeType}`);
      return { result: 1, description: '发送成功' };
    },
    'anonymous',
  );

  api.post('/api/send-sms/verify-vcode', ({ body: { phoneNumber, codeType, verificationCode }, session }) => {
    useCode(phoneNumber, codeType, verificationCode);
    const { users } = api.people;
    const index = users.indexOf(session.user);
    if (codeType === CLOSE_ACCOUNT_CODE_TYPE && users[index]?.phone === phoneNumber) users.splice(index, 1);
  });

  /** Uses up the code of a text message, or refuses a wrong one. */
  function useCode(phone: string, purpose: number, code: string) {
    if (code !== SMS_CODE || !sent.delete(`${phone} ${purpose}`))
      throw new Refusal(403, '验证码错误或已失效');
  }
  return { useCode, /** What the latest picture shows. */ captchaText: () => latest };
}
