import { expect, test } from 'vitest';
import { VisitrecordDetailResponseModel } from '#/modules/customers/activity/records/activities';
import type { Fix } from '#/phone/location';
import {
  followUpBody,
  followUpValues,
  type VisitValues,
  visitBody,
  visitValues,
  withNewContact,
} from './activityForm';

const fix = { lng: 120.5, lat: 31.25, address: '创业路8号' } as Fix;
const place = { longitude: '120.501000', latitude: '31.251000', address: '创业路10号' };

test.each<[string, Partial<VisitValues>, string[]]>([
  ['before the first position', {}, ['0', '0', '未知']],
  ['without the permission', { noFix: 'refused' }, ['0', '0', '未开启定位权限']],
  ['after a failure', { noFix: 'failed' }, ['0', '0', '定位失败']],
  ['after a failure that followed a position', { fix, noFix: 'failed' }, ['120.5', '31.25', '创业路8号']],
  ['with a position that has no address', { fix: { ...fix, address: '' } }, ['120.5', '31.25', '解析失败']],
  ['with a place from the map', { fix, place }, Object.values(place)],
])('the place of a new visit %s', (_, values, sent) => {
  const { longitude, latitude, address } = visitBody({ ...visitValues({}), ...values });
  expect([longitude, latitude, address]).toEqual(sent);
});

test.each([
  ['the same customer', 'c1', [], ['new']],
  ['another customer', 'c2', [], []],
  ['the same customer, who has it already', 'c1', ['new', 'old'], ['old', 'new']],
])('a contact that is saved late, with %s', (_, customerId, ids, joined) => {
  const contactOf = (userId: string) => ({ userId, userName: userId });
  const before = { ...followUpValues({}), customerId, contacts: ids.map(contactOf) };
  const now = { ...before, newContact: { ofCustomer: 'c1', ...contactOf('new') } };
  const { followUpLogContactss } = followUpBody({ ...now, ...withNewContact(now, before) });
  expect(followUpLogContactss).toEqual(joined.map(contactOf));
});

test('an edited visit keeps its place and time, and leaves out the links that it does not have', () => {
  const detail = VisitrecordDetailResponseModel.fromJson({
    longitude: 0,
    latitude: 0,
    address: '定位失败',
    visitDateTime: '2026-05-01T08:30:00+08:00',
    businessType: 0,
    correlationId: '',
  });
  const body = visitBody(visitValues({ detail }));
  expect(body).toMatchObject({
    longitude: '0',
    latitude: '0',
    address: '定位失败',
    visitDateTime: '2026-05-01T08:30:00+08:00',
    correlationType: 0,
    type: '',
  });
  for (const key of ['businessType', 'businessId', 'correlationId', 'pictureCollection'])
    expect(body).not.toHaveProperty(key);
});
