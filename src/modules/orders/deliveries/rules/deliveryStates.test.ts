import { expect, test } from 'vitest';
import { deliveryTabs, nextDeliveryStep } from './deliveryStates';

test.each([
  [0, 0, 0, 3, 'review'],
  [null, null, null, null, 'review'],
  [1, 0, 0, 3, undefined],
  [2, 2, 0, 3, undefined],
  [3, null, 0, 0, 'unreview'],
  [3, 1, 0, 3, undefined],
  [3, 2, 0, 3, 'sign'],
  [3, 2, null, 3, 'sign'],
  [3, 2, 1, 3, undefined],
  [3, 2, 0, 1, undefined],
])(
  'approval %s, outbound %s, receipt %s, method %s: %s',
  (approvalStatus, outboundStatus, receiveStatus, deliveryMethod, step) =>
    expect(nextDeliveryStep({ approvalStatus, outboundStatus, receiveStatus, deliveryMethod })).toBe(step),
);

test.each([
  [
    [1, 2, 3],
    [3, 1, 2, null],
  ],
  [
    [2, 0],
    [2, 0, null],
  ],
  [
    [1, 3, 3],
    [3, 1, 3, null],
  ],
  [[], []],
])('the methods %j give the tabs %j', (methods, tabs) =>
  expect(deliveryTabs(methods.map(value => ({ value, label: '' }))).map(({ value }) => value)).toEqual(tabs),
);
