import { dateTime, flag, integer, orElse, type RecordOf, record, required, text, untyped } from './codec';

/** Extra data that the server keeps with a record. The app does not use it, and writes it back empty. */
const ExtraProperties = orElse(record('ExtraProperties', {}), {});

export const EditionDto = record('EditionDto', {
  displayName: text,
  planId: untyped,
  planName: untyped,
  concurrencyStamp: text,
  id: text,
  extraProperties: ExtraProperties,
});

export const OrganizationDto = record('OrganizationDto', {
  organizationName: text,
  organizationLogoImageId: text,
  organizationLogoThumbId: text,
  certificationStatus: text,
  certificationFlag: integer,
  serviceStatus: integer,
  serviceText: text,
  editionDto: EditionDto,
  id: text,
});
export type OrganizationDto = RecordOf<typeof OrganizationDto>;

export const UserDto = record('UserDto', {
  tenantId: untyped,
  userName: text,
  email: text,
  name: untyped,
  surname: text,
  emailConfirmed: flag,
  phoneNumber: text,
  phoneNumberConfirmed: flag,
  supportTwoFactor: flag,
  twoFactorEnabled: flag,
  isActive: flag,
  lockoutEnabled: flag,
  isLockedOut: flag,
  lockoutEnd: untyped,
  concurrencyStamp: text,
  roleNames: untyped,
  accessFailedCount: integer,
  lastModificationTime: dateTime,
  lastModifierId: text,
  creationTime: dateTime,
  creatorId: untyped,
  id: text,
  extraProperties: ExtraProperties,
});
export type UserDto = RecordOf<typeof UserDto>;

/** The signed-in user with the current organisation. No date is required, so that a null can't block a sign-in. */
export const UserInfoResponseModel = record('UserInfoResponseModel', {
  userDto: required(UserDto),
  organizationDto: OrganizationDto,
  personalProfile: untyped,
  countryRegion: untyped,
  provinceId: untyped,
  cityId: untyped,
  countyId: untyped,
  streetAddress: untyped,
  birthday: dateTime,
  gender: integer,
  certificationTime: dateTime,
  certificationState: integer,
  certificationMode: integer,
  certificationType: integer,
  documentType: integer,
  idCard: untyped,
  certificateFrontImage: untyped,
  certificateBackImage: untyped,
  isInOrganizationUnit: untyped,
});
export type UserInfoResponseModel = RecordOf<typeof UserInfoResponseModel>;

/** The personal details that a user can change. All keys are sent, also the unchanged ones. */
export interface UpdatePersonalinfoRequestModel {
  surname: string;
  personalProfile: string;
  countryRegion: string;
  provinceId: string;
  cityId: string;
  countyId: string;
  streetAddress: string;
}
