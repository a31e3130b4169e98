import { CallFailed } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { signedInUser } from '#/core/session/signedInUser';
import { words } from '#/core/words';
import { AreasHandler } from '#/kit/choices/AreasHandler';
import { CompanyNameRow } from '#/kit/choices/CompanyNameRow';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { CustomStatusHandler } from '#/kit/choices/CustomStatusHandler';
import { IndustriesInput } from '#/kit/choices/IndustriesInput';
import { useLoadEarly } from '#/kit/choices/lookUp';
import { PhoneNumbersInput } from '#/kit/contacts/PhoneNumbersInput';
import { ImageUploadWidget } from '#/kit/files/ImageUploadWidget';
import { enumOptions, optionsOf } from '#/kit/filter/enumOptions';
import { pageCall } from '#/kit/form/definition';
import type { FormField, OwnRow, TextKey } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { CustomerDetailPage, type CustomerFormArgs, SelectRoleGroupsPage } from '#/modules/customers/pages';
import { MapSearchPage } from '#/modules/places';
import { push } from '#/stack';
import { SelectRow } from '#/ui/form/SelectRow';
import { MapIcon } from '#/ui/icons';
import { customerPictureStore, customerPictures } from './customerPictures';
import { pickRolePerson } from './pickRolePerson';
import { loadCustomer } from './requests';
import {
  type CustomerValues,
  customerBody,
  newCustomerBody,
  valuesOfCustomer,
  valuesOfNewCustomer,
} from './rules/customerForm';
import { participantsOf } from './rules/participants';
import { showCustomerCategoryPicker } from './showCustomerCategoryPicker';
import { showCustomerTagPicker } from './showCustomerTagPicker';
import { customerViews, MASTER, POOL } from './views';

type Row = FormField<CustomerValues>;
type CodeKey = {
  [Key in keyof CustomerValues]: `${Key}Text` extends keyof CustomerValues
    ? CustomerValues[Key] extends number | null
      ? Key
      : never
    : never;
}[keyof CustomerValues];

const LONG_TEXT_LIMIT = 1000;

const longText = (label: string, key: TextKey<CustomerValues>): Row => ({
  kind: 'text',
  label,
  key,
  limit: LONG_TEXT_LIMIT,
});

const codeRow = (label: string, key: CodeKey, list: string): Row => ({
  kind: 'choice',
  label,
  key,
  textKey: `${key}Text`,
  options: enumOptions(`Ruzazuz.VOZ.CRM.${list}`, { shouldRemove: true }),
});

const personRow = (label: string, title: string, role: 'master' | 'gain'): Row => ({
  kind: 'picked',
  label,
  key: `${role}UserName`,
  async pick(values) {
    const person = await pickRolePerson(title, values[`${role}UserId`], values[`${role}UserName`]);
    return person && { [`${role}UserId`]: person.id, [`${role}UserName`]: person.name };
  },
});

/** Empty if the place lies in no known area, or if the areas can't be loaded. */
async function areaOf(adcode: string | null | undefined): Promise<Partial<CustomerValues>> {
  const area = await AreasHandler.resolveAreaByAdcode(adcode).catch(error => void showError(error));
  return area ? { area } : {};
}

/** The place is chosen on the map. If it lies in a known area, that area is filled in too. */
function AddressRow({ title, value, values, change }: OwnRow<string | null, CustomerValues>) {
  useLoadEarly(AreasHandler.getArea);
  async function pick() {
    const place = await push(MapSearchPage, {
      title: '选择位置',
      fineTuningRange: 0,
      location: { lat: Number(values.latitude) || 0, lng: Number(values.longitude) || 0 },
      address: value,
      keyword: values.searchKeyword || value,
      searchRegion: values.area?.cityName.trim() || values.area?.provinceName,
    });
    if (!place) return;
    // If the user goes back meanwhile, nothing changes. A new address must not stand beside the old area.
    const found = await busyHere(areaOf(place.adcode));
    if (!found) return;
    const { lat, lng, abbrAddress, address, searchKeyword } = place;
    change({
      latitude: lat,
      longitude: lng,
      detailedAddress: abbrAddress || address,
      searchKeyword,
      ...found,
    });
  }
  return <SelectRow title={title} value={value} icon={<MapIcon className="size-18" />} onClick={pick} />;
}

const nameAndPlaceRows: readonly Row[] = [
  { kind: 'text', label: '客户编号', key: 'customerNo', must: '请输入客户编号' },
  {
    kind: 'own',
    label: '客户名称',
    key: 'customerName',
    must: '请输入客户名称',
    draw: row => <CompanyNameRow {...row} value={row.value ?? ''} />,
  },
  { kind: 'own', label: '电话', key: 'phones', draw: PhoneNumbersInput },
  {
    kind: 'picked',
    label: '所在地区',
    key: 'country',
    hint: '请选择国家地区',
    async pick() {
      const country = await CountryRegionHandler.showCountryRegionPicker();
      return country ? { country } : undefined;
    },
  },
  {
    kind: 'picked',
    label: '',
    hint: '请选择省市区',
    text: ({ area }) => area?.name,
    async pick(values) {
      const area = await AreasHandler.showAreasPicker(values.area);
      return area && { area };
    },
  },
  { kind: 'own', label: '详细地址', key: 'detailedAddress', draw: AddressRow },
];

const ownerRows: readonly Row[] = [
  { ...personRow('负责人', '选择负责人', 'master'), hasStar: true },
  {
    kind: 'picked',
    label: '参与人',
    text: ({ customerParticipants }) => customerParticipants.map(({ userName }) => userName).join(),
    async pick(values) {
      const chosen = participantsOf(values);
      const people = await push(SelectRoleGroupsPage, {
        title: '添加参与人',
        multiSelect: true,
        chosen,
        participants: chosen,
      });
      return (
        people && { customerParticipants: people.map(({ id, name }) => ({ userId: id, userName: name })) }
      );
    },
  },
];

const kindRows: readonly Row[] = [
  {
    kind: 'choice',
    label: '客户状态',
    key: 'customerStateId',
    textKey: 'customerStateText',
    options: optionsOf(CustomStatusHandler.getCustomStatus, 'id', 'stateName'),
  },
  codeRow('客户级别', 'customerLevel', 'Customer.CustomerLevelEnum'),
  {
    kind: 'picked',
    label: '客户行业',
    key: 'customerCategoryName',
    async pick() {
      const category = await showCustomerCategoryPicker();
      return category && { categoryId: category.id, customerCategoryName: category.categoryName };
    },
  },
  {
    kind: 'picked',
    label: '客户标签',
    text: ({ tags }) => tags.map(({ tagName }) => tagName).join(' - '),
    async pick(values) {
      const tags = await showCustomerTagPicker(values.tags);
      return tags && { tags };
    },
  },
  { kind: 'own', label: '行业', key: 'industries', draw: IndustriesInput },
  longText('客户简介', 'briefIntroduction'),
  longText('主营产品', 'mainProducts'),
];

const otherRows: readonly Row[] = [
  personRow('获取人', '选择人员', 'gain'),
  codeRow('来源方式', 'customerSource', 'Customer.CustomerSourceEnum'),
  codeRow('客户类型', 'customerType', 'Customer.CustomerTypeEnum'),
  codeRow('客户性质', 'customerNature', 'Customer.CustomerNatureEnum'),
  codeRow('人员规模', 'personnelScale', 'Customer.PersonnelScaleEnum'),
  codeRow('经营状态', 'manageStatus', 'Clues.ManageStatusEnum'),
  { kind: 'text', label: '营业资格证', key: 'businessQualificationCertificate' },
  { kind: 'text', label: '法人代表', key: 'legalPerson' },
  { kind: 'text', label: '注册资本（万元）', key: 'creationMoney' },
  { kind: 'date', label: '成立日期', key: 'establishmentTime' },
  longText('客户网址', 'customerWebsite'),
  longText('备注', 'remark'),
  ...customerPictures.map(
    ([label, key]): Row => ({
      kind: 'own',
      label,
      key,
      draw: ({ value, onChange }: OwnRow<string | null, CustomerValues>) => (
        <ImageUploadWidget
          title={label}
          value={value}
          onChange={onChange}
          most={1}
          store={customerPictureStore}
        />
      ),
    }),
  ),
];

export default formPage<CustomerValues, CustomerFormArgs, string>({
  title: ({ detail }) => (detail ? '编辑客户' : '新增客户'),
  // The page beneath may show an old record. Saving that would undo what others have changed since.
  load: async ({ detail, businessType = MASTER }, signal) =>
    detail ? { detail: await loadCustomer(businessType, detail.id, signal) } : {},
  start: ({ detail, businessType = MASTER }) =>
    detail ? valuesOfCustomer(detail) : valuesOfNewCustomer(businessType, signedInUser()),
  number: { business: 'CRM-KH', key: 'customerNo', isNew: ({ detail }) => !detail },
  sections: [
    {
      title: '基本信息',
      fields: (_, { businessType }) => [
        ...nameAndPlaceRows,
        ...(businessType === POOL ? [] : ownerRows),
        ...kindRows,
      ],
    },
    { title: '联系信息', tab: '其它信息', fields: otherRows },
  ],
  checks: [
    ({ gainUserId, gainUserName }) => (gainUserId === null || gainUserName === null) && '请选择获取人',
    ({ masterUserId, masterUserName }, { businessType }) =>
      businessType !== POOL && !(masterUserId && masterUserName) && '请选择负责人',
  ],
  noticeKind: 'toast',
  keepsOthersChanges: { together: [words('country area detailedAddress longitude latitude')] },
  async send({ values }, { detail, businessType = MASTER }) {
    const { base } = customerViews[businessType];
    if (detail) {
      await XHttp.put(base + path`/update/${detail.id}`, customerBody(values, businessType));
      return detail.id ?? '';
    }
    const id = await XHttp.postString(`${base}/create-info`, newCustomerBody(values, businessType));
    if (!id) throw new CallFailed('empty');
    return id;
  },
  done: ({ detail }) => (detail ? '编辑成功' : '提交成功'),
  next: (id, { detail, businessType = MASTER }) =>
    detail ? undefined : pageCall(CustomerDetailPage, { id, businessType }),
});
