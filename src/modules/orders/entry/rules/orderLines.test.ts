import { expect, test } from 'vitest';
import { ProductInfoItem } from '#/modules/customers';
import type { OrderCurrency } from '#/modules/orders/entry/records/orderSettings';
import { newOrderLine, type OrderLine, orderLineAfter, orderTotal, sentOrderLine } from './orderLines';

const yuan: OrderCurrency = {
  id: 'CNY',
  exchangeRate: 1,
  exchangeRateConversionType: 0,
  unitPriceDecimalPlaces: 2,
  amountPriceDecimalPlaces: 2,
};
const taxRates = { physicalItemTaxRate: 13, virtualItemTaxRate: 6, serviceItemTaxRate: null };
const piece = { fromUnitId: 'piece', fromUnitName: '个', convertionFactor: 1, salesPrice: 1.25 };
const box = { fromUnitId: 'box', fromUnitName: '盒', convertionFactor: 100, salesPrice: 100 };

function lineOf(keys: object, currency = yuan) {
  const product = ProductInfoItem.fromJson({
    productType: 1,
    salesUnitId: 'box',
    salesUnitName: '盒',
    salesUnitConvertionFactor: 100,
    salesPrice: 100,
    suggestMinimumPrice: 95,
    remark: '产品的备注',
    ...keys,
  });
  return newOrderLine(product, { currency, taxRates, expectedDeliveryDate: '2026-05-01' }, [piece, box]);
}

test('a line is sent with all keys of its product, and with no key of the form', () => {
  const sent = sentOrderLine(lineOf({}), yuan);
  const ofProduct = Object.keys(ProductInfoItem.fields);
  const added = `unitId unitName quantity basicUnitId basicUnitName basicUnitQuantity currencyId currencyName
    currencyExchangeRate exchangeRateConversionType taxRate expectedDeliveryDate transactionPrice subtotal
    localCurrencyTransactionPrice localCurrencySubtotal discount discountAmount taxAmount productUnitDefault`;
  expect(ofProduct).toHaveLength(54);
  expect(Object.keys(sent).sort()).toEqual([...ofProduct, ...added.split(/\s+/)].sort());
  expect(sent).toMatchObject({
    remark: '',
    productUnitDefault: box,
    expectedDeliveryDate: '2026-05-01T00:00:00',
  });
});

const withoutPrice = {
  transactionPrice: 0,
  subtotal: 0,
  discount: '0',
  discountAmount: '0',
  taxAmount: '0.00',
};

test.each<[object, OrderCurrency, object]>([
  [
    { salesPrice: 12.5 },
    {},
    {
      salesPrice: '12.5',
      transactionPrice: '12.5',
      subtotal: '12.5',
      localCurrencyTransactionPrice: '12.50',
      localCurrencySubtotal: '12.50',
      discount: 100,
      discountAmount: '0.00',
      taxAmount: '1.44',
    },
  ],
  [{ salesPrice: '10.005' }, {}, { salesPrice: '10.01', subtotal: '10.01' }],
  [{ salesPrice: 1.115 }, { unitPriceDecimalPlaces: 4 }, { transactionPrice: '1.115', subtotal: '1.12' }],
  [{ salesPrice: 0.2 }, { unitPriceDecimalPlaces: 0 }, { salesPrice: '1' }],
  [{ salesPrice: 12.5 }, { unitPriceDecimalPlaces: undefined }, { salesPrice: '12.5' }],
  [{ salesPrice: null }, {}, { salesPrice: null, ...withoutPrice }],
  [{ salesPrice: ' ' }, {}, { salesPrice: null, ...withoutPrice }],
  [{ salesPrice: -3 }, {}, { salesPrice: '0', ...withoutPrice }],
  [{ salesPrice: 'abc' }, {}, { salesPrice: '0', ...withoutPrice }],
  [{ salesPrice: 10 }, { exchangeRate: 7.2 }, { transactionPrice: '72' }],
  [{ productType: '2' }, {}, { taxRate: 6 }],
  [{ productType: 0 }, {}, { taxRate: null, taxAmount: '0.00' }],
  [{ salesUnitConvertionFactor: null }, {}, { salesUnitConvertionFactor: 1, basicUnitQuantity: 1 }],
])('a new line of %j in the currency %j', (product, keys, sent) => {
  const currency = { ...yuan, ...keys };
  expect(sentOrderLine(lineOf(product, currency), currency)).toMatchObject(sent);
});

type After = ReturnType<typeof orderLineAfter>;
/** What the user enters, in this order. */
type Inputs = { [Row in keyof After]?: Parameters<After[Row]>[1] };

function changed(inputs: Inputs, currency = yuan) {
  const line = lineOf({}, currency);
  for (const [row, value] of Object.entries(inputs))
    Object.assign(line, orderLineAfter(currency)[row as keyof After](line, value as never));
  return line;
}

test.each<[Inputs, OrderCurrency, object]>([
  [{ quantity: 1.1 }, {}, { basicUnitQuantity: 110, transactionPrice: '100', subtotal: 110 }],
  [{ quantity: 0 }, {}, { subtotal: 0, localCurrencySubtotal: '0.00' }],
  [{ quantity: 7, price: 1.115 }, {}, { transactionPrice: 1.115, subtotal: 7.81 }],
  [
    { quantity: 2, price: 90 },
    {},
    { salesPrice: '100', discount: 90, discountAmount: '20.00', showMinPriceWarning: true },
  ],
  [{ price: 113 }, {}, { taxAmount: '13.00', discountAmount: '-13.00', showMinPriceWarning: false }],
  [{ price: 106, taxRate: 6 }, {}, { taxAmount: '6.00' }],
  [{ taxRate: 0 }, {}, { taxAmount: '0.00', subtotal: '100' }],
  [{ price: 10 }, { exchangeRate: 7.2 }, { localCurrencyTransactionPrice: '72.00', discount: 72 }],
  [{ price: 10 }, { exchangeRate: 7.2, exchangeRateConversionType: 1 }, { localCurrencySubtotal: '1.39' }],
  [
    { price: 10 },
    { exchangeRate: 0.5, exchangeRateConversionType: null },
    { localCurrencySubtotal: '20.00' },
  ],
  [
    { quantity: 3, unit: piece },
    {},
    { unitId: 'box', unitName: '个', basicUnitQuantity: 3, salesPrice: 1.25, transactionPrice: '100' },
  ],
  [{ unit: { ...piece, salesPrice: null } }, {}, { salesPrice: null, discount: '0', discountAmount: '0' }],
  [
    { gift: true, quantity: 2 },
    {},
    {
      isGift: true,
      transactionPrice: 0,
      subtotal: 0,
      discount: 0,
      discountAmount: '200.00',
      taxAmount: '0.00',
    },
  ],
  [{ gift: false }, {}, { isGift: false, transactionPrice: '100', subtotal: '100' }],
])('%j in the currency %j', (inputs, keys, sent) => {
  const currency = { ...yuan, ...keys };
  expect(sentOrderLine(changed(inputs, currency), currency)).toMatchObject(sent);
});

test('the total is exact, also if the currency does not say how it is rounded', () => {
  const lines: OrderLine[] = [changed({ price: 1.1 }), changed({ price: 2.2 }), changed({ gift: true })];
  expect(orderTotal(lines, yuan)).toBe(3.3);
  expect(orderTotal(lines, {})).toBe(3.3);
});
