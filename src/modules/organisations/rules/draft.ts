import type { OrganizationWizardArgs } from '#/modules/organisations/pages';
import { OcrBusinessbicenseResponseModel } from '#/modules/organisations/records/OcrBusinessbicenseResponseModel';
import type { OrganizationDetailResponseModel } from '#/modules/organisations/records/organisationDetails';

/** All that is typed and chosen in the wizard. It is only kept in memory, and ends with the wizard. */
export function startDraft(args: OrganizationWizardArgs) {
  const { baseInfoDto: base, businessInfoDto: business, contactsInfoDto: contact } = args.detail ?? {};
  return {
    logoImageId: base?.organizationLogoImageId ?? '',
    logoThumbId: base?.organizationLogoThumbId ?? '',
    organizationName: base?.organizationName ?? '',
    organizationType: base?.organizationType ?? 0,
    typeText: args.detail ? args.typeText : '',
    organizationSize: base?.organizationSize ?? 0,
    sizeText: args.detail ? args.sizeText : '',
    country: args.detail ? (base?.country ?? '') : '中国',
    organizationAddress: base?.organizationAddress ?? '',
    firstLevel: business?.firstLevel ?? '',
    secondLevel: business?.secondLevel ?? '',
    industryName: '',
    mainBusiness: business?.mainBusiness ?? '',
    website: business?.website ?? '',
    certificationMode: 0,
    certificationModeName: '立即认证',
    licence: null as Licence | null,
    useLoginInfo: false,
    contactsName: contact?.contactsName ?? '',
    contactsTel: contact?.contactsTel ?? '',
    fax: contact?.fax ?? '',
    contactsAddress: contact?.contactsAddress ?? '',
  };
}
export type OrganisationDraft = ReturnType<typeof startDraft>;

/** What the server read from a licence. The record rewrites dates, but they must be sent back as they came. */
export function readLicence(reply: Record<string, unknown>) {
  const { termStartDate = null, termEndDate = null }: Record<string, unknown> = Object(reply.termDate);
  return { ...OcrBusinessbicenseResponseModel.fromJson(reply), rawDates: { termStartDate, termEndDate } };
}
type Licence = ReturnType<typeof readLicence>;

export type WizardStep = 'basics' | 'licence' | 'contact';

const CERTIFY_LATER = 1;

/** The steps that the user goes through. */
export function wizardPath(mode: OrganizationWizardArgs['mode'], draft: OrganisationDraft): WizardStep[] {
  if (mode === 3) return ['basics', 'licence'];
  if (mode === 4 || draft.certificationMode === CERTIFY_LATER) return ['basics', 'contact'];
  return ['basics', 'licence', 'contact'];
}

/** What is sent. Certifying sends the stored contact back, and editing the stored area. */
export function organisationBody(draft: OrganisationDraft, { mode, detail }: OrganizationWizardArgs) {
  const { organizationType, organizationName, organizationSize, country, organizationAddress } = draft;
  const { firstLevel, secondLevel, mainBusiness, website } = draft;
  const { contactsName, contactsTel, fax, contactsAddress } = draft;
  const licence = wizardPath(mode, draft).includes('licence') ? draft.licence : null;
  return {
    baseInfoDto: {
      organizationType,
      organizationName,
      organizationSize,
      country,
      organizationAddress,
      ...(draft.logoImageId && { organizationLogoImageId: draft.logoImageId }),
      ...(draft.logoThumbId && { organizationLogoThumbId: draft.logoThumbId }),
      organizationAreaDto: mode === 4 ? storedArea(detail) : licence && areaBody(licence),
    },
    certificationMode: draft.certificationMode,
    businessInfoDto: { firstLevel, secondLevel, mainBusiness, website },
    ...(mode !== 4 && { licenseDto: licence && licenceBody(licence) }),
    contactsInfoDto:
      mode === 3 ? detail.contactsInfoDto : { contactsName, contactsTel, fax, contactsAddress },
  };
}

/** The county is sent back only if the server has sent one. */
function storedArea({ baseInfoDto }: OrganizationDetailResponseModel) {
  if (!baseInfoDto?.organizationAreaDto) return null;
  const { provinceId, cityId, countyId } = baseInfoDto.organizationAreaDto;
  return { provinceId, cityId, ...(countyId && { countyId }) };
}

const areaBody = ({ area }: Licence) => ({
  provinceId: area?.provinceId ?? '',
  cityId: area?.cityId ?? '',
  countyId: area?.countyId ?? '',
});

const licenceBody = (licence: Licence) => ({
  uscCode: licence.registrationNumber,
  legalRepresentative: licence.legalRepresentative,
  licenseName: licence.name,
  licenseAddress: licence.address,
  licenseTermType: licence.termType,
  ...licence.rawDates,
  licenseLogoImageId: licence.imageId,
  licenseLogoThumbId: licence.thumbId,
});
