import { type AreaSelection, areaBody, areaIn } from '#/kit/choices/areas';
import type { IndustryRow } from '#/kit/choices/IndustriesInput';
import { industryRow } from '#/kit/choices/industries';
import type { FormBody } from '#/kit/form/fields';
import { withoutBlanks } from '#/kit/list/filters';
import {
  CustomerDetailResponseModel as Customer,
  type OfferedTag,
} from '#/modules/customers/customer/records/customers';
import { MASTER, PARTICIPANT, POOL } from '#/modules/customers/customer/views';
import type { CustomerBusinessType } from '#/modules/customers/pages';

/** A tag of the record has only its id and name. One from the picker has more. */
export type HeldTag = Partial<OfferedTag> & { tagId?: string | null };

/** The customer's record, with some values in the shape that the form needs. */
export type CustomerValues = Omit<Customer, 'creationMoney' | 'longitude' | 'latitude'> & {
  creationMoney: string;
  longitude: string;
  latitude: string;
  /** What was last searched for on the map. */
  searchKeyword: string;
  area: AreaSelection | undefined;
  phones: readonly string[];
  industries: readonly IndustryRow[];
  tags: readonly HeldTag[];
};

export const valuesOfCustomer = (customer: Customer): CustomerValues => ({
  ...customer,
  creationMoney: capitalText(customer.creationMoney),
  longitude: String(customer.longitude ?? ''),
  latitude: String(customer.latitude ?? ''),
  establishmentTime: customer.establishmentTimeText,
  searchKeyword: '',
  area: areaIn(customer),
  phones: customer.customerPhones.map(({ phoneNumber }) => phoneNumber ?? ''),
  industries: customer.customerIndustrys.map(industryRow),
  tags: customer.customerTags.map(({ tagId, tag }) => ({ id: tagId, tagName: tag })),
});

/** Two decimals, or more if the amount has more. */
function capitalText(amount: number | null) {
  if (amount === null) return '';
  return Number(amount.toFixed(2)) === amount ? amount.toFixed(2) : String(amount);
}

/** The user is set as the one who gained the customer. In 负责 they are also in charge, in 参与 a participant. */
export function valuesOfNewCustomer(
  businessType: CustomerBusinessType,
  user: { userId: string | null; userName: string | null },
): CustomerValues {
  const [userId, userName] = [user.userId ?? '', user.userName ?? ''];
  return {
    ...valuesOfCustomer(Customer.fromJson({})),
    country: '中国',
    gainUserId: userId,
    gainUserName: userName,
    ...(businessType === MASTER && { masterUserId: userId, masterUserName: userName }),
    ...(businessType === PARTICIPANT && { customerParticipants: [{ userId, userName }] }),
  };
}

/** These are sent only if they have a value. */
const optionalKeys = [
  'customerNo',
  'customerName',
  'categoryId',
  'briefIntroduction',
  'mainProducts',
  'country',
  'detailedAddress',
  'businessQualificationCertificate',
  'legalPerson',
  'creationMoney',
  'customerWebsite',
  'remark',
  'organizationChart',
  'processRequirements',
  'businessLicense',
] as const;

/** A code is sent only if it has a text. The record has 0 without a text where nothing was chosen. */
const codeKeys = [
  'customerLevel',
  'manageStatus',
  'customerType',
  'customerNature',
  'customerSource',
  'personnelScale',
] as const;

/** What an update sends. */
export function customerBody(values: CustomerValues, businessType: CustomerBusinessType): FormBody {
  const { longitude, latitude, gainUserId, gainUserName } = values;
  const { masterUserId, masterUserName, customerParticipants } = values;
  const keys = [...optionalKeys, ...codeKeys.filter(key => values[`${key}Text`])];
  return {
    ...withoutBlanks(Object.fromEntries(keys.map(key => [key, values[key]]))),
    ...(values.customerStateText && { customerStateId: values.customerStateId }),
    ...areaBody(values.area),
    ...(values.detailedAddress && { longitude, latitude }),
    establishmentTime: values.establishmentTime ?? '',
    gainUserId,
    gainUserName,
    ...(businessType !== POOL && { masterUserId, masterUserName, customerParticipants }),
    customerIndustrys: values.industries
      .map(({ industryMap }) => industryMap)
      .filter(levels => Object.keys(levels).length),
    customerPhones: values.phones.flatMap(phone => (phone.trim() ? [{ phoneNumber: phone.trim() }] : [])),
    customerTags: values.tags,
  };
}

/** For a new customer the server wants the tags under other keys. */
export const newCustomerBody = (values: CustomerValues, businessType: CustomerBusinessType) => ({
  customer: {
    ...customerBody(values, businessType),
    customerTags: values.tags.map(({ id, tagName }) => ({ tagId: id, tag: tagName })),
    isAllowEditTaxRate: true,
  },
});
