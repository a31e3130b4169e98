import { integer, type RecordOf, record, text } from '#/records/codec';

export interface SendSmsVerificationCodeIsverifyRequestModel {
  phoneNumber: string;
  /** Only after a picture captcha. */
  captchaId?: string;
  /** What the user typed from the picture, "" without one. */
  captchaResponse: string;
  /** What the code is for: 1 sign-in, 2 registration, 3 forgotten password, 5 change of number or security check, 10 closing the account. */
  codeType: number;
}

export const SendSmsVerificationCodeResponseModel = record('SendSmsVerificationCodeResponseModel', {
  /** 1: the code was sent. */
  result: integer,
  description: text,
});
export type SendSmsVerificationCodeResponseModel = RecordOf<typeof SendSmsVerificationCodeResponseModel>;

export interface ImageCaptchaRequestModel {
  phoneNumber: string;
  codeType: number;
}

export const ImageCaptchaResponseModel = record('ImageCaptchaResponseModel', {
  captchaId: text,
  /** May have a data-URL prefix. The picture begins after the last comma. */
  imageBase64: text,
  contentType: text,
  expiresInSeconds: integer,
});
export type ImageCaptchaResponseModel = RecordOf<typeof ImageCaptchaResponseModel>;
