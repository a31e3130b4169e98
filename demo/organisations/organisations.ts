import { randomUUID } from 'node:crypto';
import { type Api, type Call, Refusal } from '../Api';
import { sessions } from '../auth/sessions';
import {
  join,
  MANAGER,
  type Organisation,
  type Registration,
  sampleStaff,
  type User,
} from '../people/people';

/** How long the review of a new organisation's licence takes. */
const REVIEW_MS = 20_000;

const [NOT_CERTIFIED, UNDER_REVIEW, CERTIFIED, REFUSED] = [0, 1, 2, 3];
const certificationTexts = ['未认证', '审核中', '已认证', '认证失败'];

/** The reviewer refuses these organisations. */
const isRefused = (name: string) => name.includes('测试');

/** Organisations of the first account that are not in service yet. */
const waiting: [key: string, name: string, certification: number][] = [
  ['ruike', '苏州锐科自动化设备有限公司', NOT_CERTIFIED],
  ['huayuan', '昆山华远精密钣金与表面处理技术研究院有限公司', UNDER_REVIEW],
  ['dingsheng', '太仓鼎盛包装材料厂', REFUSED],
];

/** Founding, certifying, editing and deleting organisations. */
export function organisations(api: Api) {
  const { organisations: all, users } = api.people;
  const { leave } = sessions(api);
  let count = all.length;

  function add(key: string, name: string, registration: Registration, isActive: boolean) {
    const number = count++;
    const ids = { id: `tenant-${key}`, companyOUId: `company-${key}` };
    // The sample data of the other modules is made from the staff.
    const organisation = { ...ids, number, name, isActive, staff: sampleStaff(number), registration };
    all.push(organisation);
    return organisation;
  }

  for (const organisation of all) {
    const manager = users.find(({ id }) =>
      organisation.staff.some(one => one.id === id && one.post === MANAGER),
    );
    if (manager) organisation.registration = sampleRegistration(organisation.name, manager, CERTIFIED);
  }
  for (const [key, name, certification] of waiting)
    add(key, name, sampleRegistration(name, users[0]!, certification), false);

  function managed({ params, session }: Call) {
    const organisation = all.find(({ companyOUId }) => companyOUId === params.id);
    if (!organisation) throw new Refusal(403, '组织不存在或已被删除');
    const { registration } = organisation;
    if (registration?.managerId !== session.userId) throw new Refusal(403, '您不是该组织的管理员');
    return { organisation, registration };
  }

  function changeable(call: Call) {
    const found = managed(call);
    if (found.registration.certification === CERTIFIED) throw new Refusal(403, '已认证的组织不能修改或删除');
    return found;
  }

  api.get(
    '/api/identity/users/my-organization-list',
    ({ session }) => session.user.organisations.map(({ organisation }) => organisationRow(organisation)),
    'host',
  );
  api.get(
    '/api/identity/users/my-master-organization-list',
    ({ session }) => all.filter(one => one.registration?.managerId === session.userId).map(organisationRow),
    'host',
  );

  api.get(
    '/api/application/my-organization/:id',
    call => {
      const { organisation, registration } = managed(call);
      return { ...registration.form, corporationDto: [], attachDataDto: organisationRow(organisation) };
    },
    'host',
  );

  api.post(
    '/api/application/my-organization/create',
    ({ body: form, session: { user } }) => {
      if (user.certificationState !== 2) throw new Refusal(403, '请先完成实名认证');
      checkForm(form);
      const name = form.baseInfoDto.organizationName;
      if (all.some(one => one.name === name)) throw new Refusal(403, '组织名称已存在');
      if (form.certificationMode === 0 && !form.licenseDto) throw new Refusal(403, '请上传营业执照');

      const certification = form.licenseDto ? UNDER_REVIEW : NOT_CERTIFIED;
      const registration = { managerId: user.id, certification, form };
      join(user, add(randomUUID(), name, registration, true), MANAGER);
      if (form.licenseDto)
        setTimeout(() => {
          if (registration.certification === UNDER_REVIEW)
            registration.certification = isRefused(name) ? REFUSED : CERTIFIED;
        }, REVIEW_MS).unref();
    },
    'host',
  );

  // With a licence, the organisation is certified or refused at once.
  api.put(
    '/api/application/update-organization/:id',
    call => {
      const { organisation, registration } = changeable(call);
      const form = call.body;
      checkForm(form);
      if (form.licenseDto && isRefused(organisation.name)) throw new Refusal(403, '组织名称与营业执照不一致');
      if (form.licenseDto) registration.certification = CERTIFIED;
      registration.form = { ...registration.form, ...form };
    },
    'host',
  );

  api.delete(
    '/api/application/delete-myorganization/:id',
    call => {
      const { organisation } = changeable(call);
      for (const { phone } of users) leave(phone, organisation.id);
      all.splice(all.indexOf(organisation), 1);
    },
    'host',
  );
}

function checkForm({ baseInfoDto, businessInfoDto, contactsInfoDto, licenseDto }: Registration['form']) {
  if (!baseInfoDto?.organizationName?.trim() || !baseInfoDto.organizationType || !businessInfoDto?.firstLevel)
    throw new Refusal(400, '组织信息不完整');
  if (!/\d{7}/.test(contactsInfoDto?.contactsTel ?? '')) throw new Refusal(403, '联系电话格式不正确');
  if (licenseDto?.licenseTermType === 1 && new Date(licenseDto.termEndDate) < new Date())
    throw new Refusal(403, '营业执照已过期');
}

/** An organisation as the lists and the user record hold it. */
export function organisationRow({ name, companyOUId, isActive, registration }: Organisation) {
  const base = registration?.form.baseInfoDto;
  const certificationFlag = registration?.certification ?? CERTIFIED;
  const edition = certificationFlag === CERTIFIED ? ['专业版', 'edition-pro'] : ['试用版', 'edition-trial'];
  return {
    organizationName: name,
    organizationLogoImageId: base?.organizationLogoImageId ?? null,
    organizationLogoThumbId: base?.organizationLogoThumbId ?? null,
    certificationStatus: certificationTexts[certificationFlag],
    certificationFlag,
    serviceStatus: isActive ? 1 : 0,
    serviceText: isActive ? '服务中' : '未开通',
    editionDto: isActive
      ? { displayName: edition[0], planId: null, planName: null, id: edition[1], extraProperties: {} }
      : null,
    id: companyOUId,
  };
}

function sampleRegistration(name: string, manager: User, certification: number): Registration {
  const address = '江苏省苏州市吴中区东吴南路168号';
  const hasLicence = certification !== NOT_CERTIFIED;
  const logo = {
    organizationLogoImageId: `sample-${name.slice(2, 6)}.svg`,
    organizationLogoThumbId: `sample-${name.slice(2, 4)}.svg`,
  };
  const form = {
    baseInfoDto: {
      organizationType: 1,
      organizationName: name,
      organizationSize: 3,
      country: '中国',
      organizationAreaDto: { provinceId: '320000', cityId: '320500' },
      organizationAddress: address,
      ...(!hasLicence && logo),
    },
    licenseDto: hasLicence
      ? { legalRepresentative: manager.name, licenseName: name, licenseAddress: address, licenseTermType: 0 }
      : null,
    businessInfoDto: { firstLevel: 'A1', secondLevel: 'A11', mainBusiness: '精密零部件加工', website: null },
    contactsInfoDto: {
      contactsName: manager.name,
      contactsTel: manager.phone,
      fax: null,
      contactsAddress: address,
    },
  };
  return { managerId: manager.id, certification, form };
}

/** What is read from the photo of a licence. Words in the file's name choose another result. */
export function licenceReading(fileName: string) {
  if (/模糊|blurred/.test(fileName)) throw new Refusal(403, '无法识别营业执照，请重新拍摄');
  const isEndless = /长期|endless/.test(fileName);
  const end = /过期|expired/.test(fileName) ? '2021-03-17' : '2046-03-17';
  return {
    registrationNumber: '91320506MA1N7T8K3X',
    name: '苏州锐科自动化设备有限公司',
    type: '有限责任公司',
    address: '江苏省苏州市吴中区东吴南路168号',
    legalRepresentative: '沈国平',
    foundDate: '2016-03-18',
    businessTerm: `2016-03-18至${isEndless ? '长期' : end}`,
    termType: isEndless ? 0 : 1,
    termDate: { termStartDate: '2016-03-18T00:00:00', termEndDate: isEndless ? null : `${end}T00:00:00` },
    area: { provinceId: '320000', cityId: '320500', countyId: '320506' },
  };
}
