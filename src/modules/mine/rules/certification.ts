import { getBirthday, getSexFromCardId, isValidName, narrow, verifyCardId } from '#/core/format/validation';
import type { UserCertificationRequestModel } from '#/modules/mine/records/certification';

export const CertificationState = { underReview: 1, passed: 2, refused: 3, manualOnly: 4 } as const;
export const CertificationMode = { automatic: 1, manual: 2 } as const;

const RESIDENT_ID_CARD = 1;

const documentTypes = [
  '',
  '居民身份证',
  '港澳台居民居住证',
  '外国人居留证',
  '外国人永久居留证',
  '港澳通行证',
  '台胞证',
  '护照',
];

export const documentTypeText = (type: number | null) => documentTypes[type ?? 0] ?? '';
export const certifiedGenderText = (gender: number | null) => ['', '男', '女'][gender ?? 0] ?? '';
export const certificationText = (state: number | null | undefined) =>
  ['未认证', '认证中', '认证通过', '认证失败'][state ?? 0] ?? '未认证';

/** Keyboards have several dots for the middle of a name. Documents have only one. */
export const withNameDot = (name: string) => name.replace(/[•・‧]/g, '·');

/** Phones type small letters, and a copied number has blanks. */
export const plainDocumentNumber = (number: string) => narrow(number).replace(/\s/g, '').toUpperCase();

/** Only a resident identity card always has a Chinese name. */
export function realNameProblem(name: string, documentType: number | null = RESIDENT_ID_CARD) {
  if (!name.trim()) return '请输入姓名';
  return documentType !== RESIDENT_ID_CARD || isValidName(name.trim()) ? undefined : '姓名格式不正确';
}

/** Only the number of a resident identity card has a form that can be checked. */
export function documentNumberProblem(number: string, documentType: number | null = RESIDENT_ID_CARD) {
  if (!number.trim()) return '请输入身份证号码';
  return documentType === RESIDENT_ID_CARD && !verifyCardId(number.trim())
    ? '请输入正确身份证号码'
    : undefined;
}

/** Birthday and gender are read from the number. */
export const automaticRequest = (
  name: string,
  idCard: string,
  phoneNumber: string | null,
): UserCertificationRequestModel => ({
  name: name.trim(),
  certificationMode: CertificationMode.automatic,
  countryRegion: '中国大陆',
  documentType: RESIDENT_ID_CARD,
  idCard: idCard.trim(),
  phoneNumber,
  birthday: getBirthday(idCard.trim()),
  gender: getSexFromCardId(idCard.trim()),
  certificateFrontImage: '',
  certificateBackImage: '',
});
