import { bench, describe } from 'vitest';
import { dateTime, flag, integer, listOf, real, record, text, untyped } from './codec';

// Pages of documents are the largest answers that a phone reads: headers with lines, mostly short texts.
const fields = <Kind>(name: string, kind: Kind, count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`${name}${index}`, kind]));

const Tag = record('Tag', { id: text, tagName: text, ...fields('tagText', text, 4) });
const Line = record('Line', {
  ...fields('productText', text, 30),
  ...fields('quantity', real, 7),
  ...fields('status', integer, 5),
  ...fields('isManaged', flag, 3),
  ...fields('detail', untyped, 3),
  ...fields('deliveryTime', dateTime, 3),
  tags: listOf(Tag),
});
const Order = record('Order', {
  ...fields('orderText', text, 24),
  ...fields('amount', real, 5),
  ...fields('state', integer, 5),
  ...fields('creationTime', dateTime, 4),
  products: listOf(Line),
});

const times = <Item>(count: number, make: (index: number) => Item) =>
  Array.from({ length: count }, (_, index) => make(index));
const sample = (name: string, index: number) => {
  if (/^(quantity|amount)/.test(name)) return index * 1.25;
  if (/^(status|state)/.test(name)) return index % 7;
  if (/^isManaged/.test(name)) return index % 2 === 0;
  if (/Time/.test(name)) return '2024-05-06T07:08:09.1234567';
  return index % 5 === 0 ? null : `${name} 产品 ${index}`;
};
const filled = (record: { fields: object }, index: number) =>
  Object.fromEntries(Object.keys(record.fields).map((name, key) => [name, sample(name, index + key)]));

// In pages of ten, as lists ask for them.
const pages = times(1_000, page =>
  times(10, order => ({
    ...filled(Order, page + order),
    products: times(3, line => ({ ...filled(Line, order + line), tags: [filled(Tag, line)] })),
  })),
);
const texts = pages.map(page => JSON.stringify(page));
const records = pages.map(page => listOf(Order).fromJson(page));

describe('reading 10,000 orders', () => {
  bench('JSON.parse alone', () => texts.forEach(text => void JSON.parse(text)));
  bench('as records', () => texts.forEach(text => void listOf(Order).fromJson(JSON.parse(text))));
});

describe('writing 10,000 orders', () => {
  bench('JSON.stringify alone', () => records.forEach(page => void JSON.stringify(page)));
  bench('as records', () => records.forEach(page => void JSON.stringify(listOf(Order).toJson(page))));
});
