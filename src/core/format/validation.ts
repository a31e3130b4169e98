/** The wide digits, letters and signs of a Chinese keyboard become the usual ones: "１２．５" is "12.5". */
export const narrow = (text: string) =>
  text.replace(/[！-～]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0));

export const isValidTel = (text: string) => /^1[3-9]\d{9}$/.test(text);

/** A mobile number as it is sent. Address books write it as "+86 138-0013-8000". Other texts stay as they are. */
export function plainTel(text: string): string {
  const number = narrow(text)
    .replace(/[\s()\p{Dash_Punctuation}\p{Format}]/gu, '')
    .replace(/^(\+|00)?86/, '');
  return isValidTel(number) ? number : text;
}

export const isValidVerifyCode = (text: string) => /^\d{6}$/.test(text);
/** At least one small letter and one digit. */
export const isValidPassword = (text: string) => /(?=.*[a-z])(?=.*[0-9])/.test(text);
/** Chinese characters, also rare ones. Some names have a dot between their parts. */
export const isValidName = (text: string) =>
  [...text].length <= 25 && /^\p{Script=Han}+(·\p{Script=Han}+)*$/u.test(text);

const idCardForm = /^\d{6}(18|19|20)\d{2}(0[1-9]|1[012])(0[1-9]|[12]\d|3[01])\d{3}[\dX]$/;
const provinces =
  '11 12 13 14 15 21 22 23 31 32 33 34 35 36 37 41 42 43 44 45 46 50 51 52 53 54 61 62 63 64 65 71 81 82 91';
const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

/** The number of a resident identity card, with its check character. */
export function verifyCardId(text: string): boolean {
  if (!idCardForm.test(text) || !provinces.split(' ').includes(text.slice(0, 2))) return false;
  const sum = weights.reduce((total, weight, place) => total + weight * Number(text[place]), 0);
  return text[17] === '10X98765432'[sum % 11];
}

/** "1990-12-31" from the number of an identity card, which may be one of the old 15 digits. */
export function getBirthday(idCard: string): string {
  const date =
    idCard.length === 18 ? idCard.slice(6, 14) : idCard.length === 15 ? `19${idCard.slice(6, 12)}` : '';
  return date.replace(/^(....)(..)/, '$1-$2-');
}

/** 1 for a man, 2 for a woman, 0 when the number is wrong. */
export const getSexFromCardId = (idCard: string) => (verifyCardId(idCard) ? 2 - (Number(idCard[16]) % 2) : 0);

/** Hides the middle of phone and identity card numbers. The first three and the last four digits stay. */
export const idCardMask = (text: string | null | undefined) =>
  (text ?? '').replace(/\d{8,}/g, run => run.slice(0, 3) + '*'.repeat(run.length - 7) + run.slice(-4));

/** The text in the avatar of a person without a picture: mostly the given name. */
export const avatarText = (name: string | null | undefined) => [...(name ?? '')].slice(-2).join('');

/** Replaces parentheses with those for vertical text. */
export const withVerticalParentheses = (text: string) => text.replaceAll('(', '︵').replaceAll(')', '︶');
