import { flag, integer, type RecordOf, record, required, text, untyped } from '#/records/codec';

export interface UserCertificationRequestModel {
  name: string;
  /** 1: checked by the server at once; 2: by a person, who needs the pictures. */
  certificationMode: number;
  countryRegion: string;
  documentType: number;
  idCard: string;
  phoneNumber: string | null;
  birthday: string;
  gender: number;
  certificateFrontImage: string;
  certificateBackImage: string;
}

export const UserCertificationResponseModel = record('UserCertificationResponseModel', {
  result: required(flag),
  /** Why it was refused. */
  msg: text,
});
export type UserCertificationResponseModel = RecordOf<typeof UserCertificationResponseModel>;

/** The user's latest request to be certified. */
export const UserCertificationLastResponseModel = record('UserCertificationLastResponseModel', {
  id: text,
  userId: text,
  name: text,
  phoneNumber: text,
  birthday: untyped,
  gender: integer,
  countryRegion: text,
  certificationTime: untyped,
  certificationState: integer,
  certificationMode: integer,
  certificationType: integer,
  documentType: integer,
  idCard: text,
  creationTime: untyped,
  certificateFrontImage: text,
  certificateBackImage: text,
});
export type UserCertificationLastResponseModel = RecordOf<typeof UserCertificationLastResponseModel>;
