import { expect, test } from 'vitest';
import { AreasResponseModel } from './AreasResponseModel';
import { AppHistoryVersionListResponseModel } from './appVersions';
import { CommonEnumResponseModel } from './CommonEnumResponseModel';
import { dateTime, listOf, orElse, real, record, required, text } from './codec';
import { DepartmentScopeResponseModel } from './departments';
import { asText, lenient, readableOf, rowsOf, wholePart } from './lenient';

const Line = record('Line', { number: required(real), batchNo: listOf(text) });
const Order = record('Order', { id: text, products: listOf(Line), remark: text });

test('what is missing reads as null or an empty list, and every key is written in its order', () => {
  const order = Order.fromJson({ remark: null, unknown: 1 });
  expect(order).toEqual({ id: null, products: [], remark: null });
  expect(JSON.stringify(Order.toJson(order))).toBe('{"id":null,"products":[],"remark":null}');
  expect(JSON.stringify(Order.fromJson({ remark: 'r', id: 'o' }))).toBe(
    '{"id":"o","products":[],"remark":"r"}',
  );
});

test('one value that does not fit fails the whole reading, and the message names its place', () => {
  const cases: [{ fromJson(json: unknown): unknown }, unknown, string][] = [
    [
      Order,
      { products: [{ number: 1 }, { number: '2' }] },
      'Order.products[1].number: expected a number, got text',
    ],
    [Order, { products: [{}] }, 'Order.products[0].number: expected a value, got nothing'],
    [
      Order,
      { products: [{ number: 1, batchNo: ['a', null] }] },
      'Order.products[0].batchNo[1]: expected text, got nothing',
    ],
    [Order, { products: {} }, 'Order.products: expected a list, got an object'],
    [Order, [], 'Order: expected an object, got a list'],
    [
      listOf(CommonEnumResponseModel),
      [{}, { value: 2.5 }],
      'CommonEnumResponseModel[1].value: expected an integer, got a fraction',
    ],
    [listOf(CommonEnumResponseModel), 'secret', 'JSON: expected a list, got text'],
    [
      record('Todos', { items: required(listOf(Line)) }),
      { totalCount: 1 },
      'Todos.items: expected a value, got nothing',
    ],
  ];
  for (const [kind, json, message] of cases)
    expect(() => kind.fromJson(json)).toThrow(expect.objectContaining({ message }));
});

test('date-times keep their local or UTC form, to the microsecond', () => {
  const forms = {
    '2024-05-01': '2024-05-01T00:00:00.000',
    '20240501T0708': '2024-05-01T07:08:00.000',
    '2024-05-06 07:08:09': '2024-05-06T07:08:09.000',
    '2024-05-06T07:08:09': '2024-05-06T07:08:09.000',
    '2024-05-06T07:08:09.5': '2024-05-06T07:08:09.500',
    '2024-05-06T07:08:09,1230004': '2024-05-06T07:08:09.123',
    '2024-05-06T07:08:09.1234567': '2024-05-06T07:08:09.123456',
    '2024-05-06T07:08:09Z': '2024-05-06T07:08:09.000Z',
    '2024-05-06T07:08:09.25+08:00': '2024-05-05T23:08:09.250Z',
  };
  for (const [sent, held] of Object.entries(forms)) expect(dateTime.fromJson(sent), sent).toBe(held);
  for (const sent of ['', '2024/05/01', '2024-13-01', '2024-05-06T25:00:00', 'yesterday', 20240501])
    expect(() => dateTime.fromJson(sent), String(sent)).toThrow('expected');
});

test('a date-only key is written without its time, and as null when it is unset', () => {
  const written = (releaseTimeText: string | null) =>
    AppHistoryVersionListResponseModel.toJson(
      AppHistoryVersionListResponseModel.fromJson({ releaseTimeText }),
    ).releaseTimeText;
  expect([written('2024-03-05T10:20:30'), written(null)]).toEqual(['2024-03-05', null]);
});

test('a tree is read and written to its full depth', () => {
  const sent = { name: '浙江', childList: [{ name: '杭州', childList: [{ name: '西湖区' }] }] };
  const province = AreasResponseModel.fromJson(sent);
  expect(province.childList?.[0]?.childList?.[0]).toMatchObject({ name: '西湖区', childList: null });
  expect(AreasResponseModel.toJson(province)).toEqual(province);
  expect(() => AreasResponseModel.fromJson({ childList: [{ childList: [{}, 5] }] })).toThrow(
    'AreasResponseModel.childList[0].childList[1]: expected an object, got a whole number',
  );
});

test('keys with a default, a second name, or no place in the JSON while unset', () => {
  const Comment = record('Comment', {
    visitRecordId: { ...text, omitUnset: true },
    typeText: { ...text, otherKey: 'typeName' },
    content: orElse(text, ''),
  });
  const comment = Comment.fromJson({ typeText: null, typeName: '拜访' });
  expect(comment).toEqual({ visitRecordId: null, typeText: '拜访', content: '' });
  expect(JSON.stringify(Comment.toJson(comment))).toBe('{"typeText":"拜访","content":""}');
});

test('lenient kinds take what they can', () => {
  expect(lenient(dateTime).fromJson('soon')).toBe(null);
  expect([asText.fromJson(4), asText.fromJson(true), asText.fromJson({ a: 1 })]).toEqual([
    '4',
    'true',
    '{"a":1}',
  ]);
  expect([wholePart.fromJson(1.9), wholePart.fromJson(-1.9)]).toEqual([1, -1]);
  const rows = [{ displayName: '质检' }, 'text', null, { displayName: 5 }];
  const names = readableOf(DepartmentScopeResponseModel)
    .fromJson(rows)
    .map(row => row.displayName);
  expect(names).toEqual(['质检']);
  expect(rowsOf(Order).fromJson([{ id: 'o' }, 'text', null, []])).toHaveLength(1);
  expect(rowsOf(Order).fromJson('text')).toEqual([]);
});
