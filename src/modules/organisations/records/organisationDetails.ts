import { dateTime, flag, integer, listOf, type RecordOf, record, text } from '#/records/codec';

const OrganizationAreaDto = record('OrganizationAreaDto', {
  provinceId: text,
  cityId: text,
  countyId: text,
});

const BaseInfoDto = record('BaseInfoDto', {
  organizationType: integer,
  organizationName: text,
  organizationSize: integer,
  country: text,
  organizationAreaDto: OrganizationAreaDto,
  organizationAddress: text,
  id: text,
  organizationLogoImageId: text,
  organizationLogoThumbId: text,
});

const LicenseDto = record('LicenseDto', {
  uscCode: text,
  legalRepresentative: text,
  licenseName: text,
  licenseAddress: text,
  /** 0 without end, 1 for a fixed term. */
  licenseTermType: integer,
  licenseLogoImageId: text,
  licenseLogoThumbId: text,
});

const CorporationDto = record('CorporationDto', {
  corporationName: text,
  documentType: integer,
  identificationNo: text,
  gender: integer,
  nationCore: text,
  birthDate: dateTime,
  address: text,
  identificationJustImageId: text,
  identificationJustThumbId: text,
  identificationBackImageId: text,
  identificationBackThumbId: text,
  phoneNumber: text,
  isBeneficiary: flag,
});

const CorporateAccountInfoDto = record('CorporateAccountInfoDto', {
  corporateAccountName: text,
  depositBank: text,
  accountSubBranch: text,
  bankCardNo: text,
});

const BusinessInfoDto = record('BusinessInfoDto', {
  firstLevel: text,
  secondLevel: text,
  mainBusiness: text,
  website: text,
});

const ContactsInfoDto = record('ContactsInfoDto', {
  contactsName: text,
  contactsTel: text,
  fax: text,
  contactsAddress: text,
});

export const AttachDataDto = record('AttachDataDto', {
  certificationStatus: text,
  /** 2: certified. */
  certificationFlag: integer,
  /** 0: no edition is in service, and `serviceText` says so; otherwise `editionDto` names it. */
  serviceStatus: integer,
  serviceText: text,
  editionDto: record('EditionDto', {
    id: text,
    displayName: text,
    planId: text,
    planName: text,
    concurrencyStamp: text,
  }),
});
export type AttachDataDto = RecordOf<typeof AttachDataDto>;

/** All about one organisation. Its contact and its area are sent back as they are when it is changed. */
export const OrganizationDetailResponseModel = record('OrganizationDetailResponseModel', {
  baseInfoDto: BaseInfoDto,
  licenseDto: LicenseDto,
  corporationDto: listOf(CorporationDto),
  corporateAccountInfoDto: CorporateAccountInfoDto,
  businessInfoDto: BusinessInfoDto,
  contactsInfoDto: ContactsInfoDto,
  attachDataDto: AttachDataDto,
});
export type OrganizationDetailResponseModel = RecordOf<typeof OrganizationDetailResponseModel>;
