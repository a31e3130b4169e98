import { expect, test } from 'vitest';
import { AreasResponseModel } from '#/records/AreasResponseModel';
import { type AreaSelection, areasAt, findAreaByAdcode, resolveAreaIndexes } from './areas';

const area = (id: string, name: string, childList?: object[]) => ({ id, name, childList });
const tree = [
  area('11', '北京市', [area('1101', '市辖区', [area('110101', '东城区'), area('110105', '朝阳区')])]),
  area('44', '广东省', [area('4403', '深圳市', [area('440305', '南山区')]), area('4419', '东莞市')]),
  area('81', '香港特别行政区'),
].map(json => AreasResponseModel.fromJson(json));

test.each<[string, Partial<AreaSelection>, number[]]>([
  ['nothing', {}, [0, 0, 0]],
  ['all levels', { provinceId: '11', cityId: '1101', countyId: '110105' }, [0, 0, 1]],
  ['a city without districts', { provinceId: '44', cityId: '4419', countyId: '' }, [1, 1, 0]],
  ['an unknown province', { provinceId: '99', cityId: '4419', countyId: '440305' }, [0, 0, 0]],
])('the wheels begin with %s', (_, chosen, indexes) => {
  expect(resolveAreaIndexes(tree, chosen)).toEqual(indexes);
});

test.each([
  [[1, 0, 0], '广东省 - 深圳市 - 南山区', '440305'],
  [[1, 1, 0], '广东省 - 东莞市', ''],
  [[2, 0, 0], '香港特别行政区', null],
])('the wheels at %j say %s', (indexes, name, countyId) => {
  expect(areasAt(tree, indexes)).toMatchObject({ name, countyId });
});

test.each([
  [' 440305 ', '广东省 - 深圳市 - 南山区'],
  ['4419', '广东省 - 东莞市'],
  ['81', '香港特别行政区'],
  [' ', undefined],
  ['999999', undefined],
  [undefined, undefined],
])('the code %j is %s', (code, name) => {
  expect(findAreaByAdcode(tree, code)?.name).toBe(name);
});
