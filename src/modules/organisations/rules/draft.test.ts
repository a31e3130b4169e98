import { expect, test } from 'vitest';
import type { OrganizationWizardArgs } from '#/modules/organisations/pages';
import { OrganizationDetailResponseModel } from '#/modules/organisations/records/organisationDetails';
import { type OrganisationDraft, organisationBody, readLicence, startDraft } from './draft';

const sent = (args: OrganizationWizardArgs, changes: Partial<OrganisationDraft> = {}) =>
  JSON.parse(JSON.stringify(organisationBody({ ...startDraft(args), ...changes }, args)));

const stored = (mode: 3 | 4, json: object): OrganizationWizardArgs => ({
  mode,
  id: '7',
  sizeText: '',
  typeText: '',
  detail: OrganizationDetailResponseModel.fromJson(json),
});

const termDate = { termStartDate: '2016-03-18T00:00:00+08:00', termEndDate: '2046-03-17' };
const licence = readLicence({ imageId: 'a', termType: 1, termDate, area: { cityId: '320500' } });

test('the dates of a licence are sent as they came, and what was not read as null or empty', () => {
  const body = sent({ mode: 2 }, { licence });
  expect(body.licenseDto).toMatchObject({ ...termDate, uscCode: null, licenseLogoImageId: 'a' });
  expect(body.baseInfoDto.organizationAreaDto).toEqual({ provinceId: '', cityId: '320500', countyId: '' });
  expect(sent({ mode: 2 }, { licence: readLicence({ imageId: 'a' }) }).licenseDto).toMatchObject({
    licenseTermType: null,
    termStartDate: null,
    termEndDate: null,
  });
});

test('a licence is not sent if the user went back and chose to certify later', () => {
  expect(sent({ mode: 1 }, { licence, certificationMode: 1 })).toMatchObject({
    certificationMode: 1,
    licenseDto: null,
    baseInfoDto: { organizationAreaDto: null },
  });
});

test.each([
  null,
  { provinceId: '330000', cityId: '330200' },
  { provinceId: '330000', cityId: '330200', countyId: '330212' },
])('editing sends the stored area and no licence: %j', organizationAreaDto => {
  const body = sent(stored(4, { baseInfoDto: { organizationAreaDto } }));
  expect(body.baseInfoDto.organizationAreaDto).toEqual(organizationAreaDto);
  expect(body).not.toHaveProperty('licenseDto');
});

test.each([null, { contactsName: '林', contactsTel: '1', fax: null, contactsAddress: null }])(
  'certifying sends the stored contact unchanged: %j',
  contactsInfoDto => {
    expect(sent(stored(3, { contactsInfoDto }), { licence }).contactsInfoDto).toEqual(contactsInfoDto);
  },
);

test.each([
  { organizationLogoImageId: 'large', organizationLogoThumbId: 'small' },
  { organizationLogoImageId: 'large' },
  {},
])('a logo that was not touched keeps its ids: %j', logo => {
  const entries = Object.entries(sent(stored(4, { baseInfoDto: logo })).baseInfoDto);
  expect(Object.fromEntries(entries.filter(([key]) => key.includes('Logo')))).toEqual(logo);
});
