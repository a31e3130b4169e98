/*
 * Checks what the form sends for a customer. Most cases take a record through `valuesOfCustomer`
 * and straight back through `customerBody`, as if the user saved without touching anything, and
 * expect that nothing is lost or made up on the way. The last case starts from a new customer
 * instead.
 */
import { expect, test } from 'vitest';
import { CustomerDetailResponseModel as Customer } from '#/modules/customers/customer/records/customers';
import { MANAGE, PARTICIPANT, POOL } from '#/modules/customers/customer/views';
import { customerBody, valuesOfCustomer, valuesOfNewCustomer } from './customerForm';

const sentFor = (record: object) => customerBody(valuesOfCustomer(Customer.fromJson(record)), MANAGE);

// 12.3456 differs from its rounded 12.35, so it keeps all its decimals. Zero is a real amount and
// is sent, while null becomes an empty text, which is left out of the body.
test.each([
  [12.3456, '12.3456'],
  [300, '300.00'],
  [0, '0.00'],
  [null, undefined],
])('a capital of %s goes back as %s', (creationMoney, sent) => {
  expect(sentFor({ creationMoney }).creationMoney).toBe(sent);
});

/**
 * An area always goes out with all six keys, empty where the record had nothing.
 */
const noArea = {
  ...{ provinceId: '', cityId: '', countyId: '' },
  ...{ provinceName: '', cityName: '', countyName: '' },
};

test.each([
  [{ provinceId: null, provinceName: '江苏省', cityName: '苏州市', countyName: '姑苏区' }],
  [{ provinceId: '320000', cityId: '320500', countyName: null }],
  [{ countyId: '320508' }],
  [{}],
])('the area %j goes back as it came', area => {
  const { provinceId, cityId, countyId, provinceName, cityName, countyName } = sentFor(area);
  // Drops null values, because the body has '' for them, which `noArea` already supplies.
  const kept = Object.fromEntries(Object.entries(area).filter(([, value]) => value));
  expect({ provinceId, cityId, countyId, provinceName, cityName, countyName }).toEqual({
    ...noArea,
    ...kept,
  });
});

test('a code goes back only with its text, and a position only with its address', () => {
  // Level 2 has no text and must be left out. Source 0 has one and must stay, although 0 is falsy.
  const codes = { customerLevel: 2, customerSource: 0, customerSourceText: '其他' };
  const body = sentFor({ ...codes, longitude: 120.5, latitude: 31.2 });
  expect(body.customerSource).toBe(0);
  for (const key of ['customerLevel', 'longitude', 'latitude']) expect(body).not.toHaveProperty(key);
  expect(sentFor({ detailedAddress: '创业路8号' })).toMatchObject({ longitude: '', latitude: '' });
});

test('blank rows are not sent, and a customer of the pool has no owners', () => {
  const values = {
    ...valuesOfNewCustomer(PARTICIPANT, { userId: 'user-1', userName: '陈建国' }),
    phones: [' ', '139'],
    industries: [{ industryName: '', industryMap: {} }],
  };
  expect(customerBody(values, PARTICIPANT)).toMatchObject({
    customerParticipants: [{ userId: 'user-1', userName: '陈建国' }],
    customerPhones: [{ phoneNumber: '139' }],
    customerIndustrys: [],
    establishmentTime: '',
    provinceId: '',
  });
  // Joins the names of the keys, so that one pattern can search them all.
  expect(Object.keys(customerBody(values, POOL)).join()).not.toMatch(/master|Participants/);
});
