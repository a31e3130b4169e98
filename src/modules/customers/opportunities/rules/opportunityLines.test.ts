/*
 * Checks the amounts of a product line from its creation to the form in which it is sent. The
 * cases apply edits one after another and compare the result, the shown discount and the unit
 * restored from a saved line. Amounts in quotes are expected as texts, the others as numbers.
 */
import { expect, test } from 'vitest';
import { SalesCommodity } from '#/modules/customers/opportunities/records/opportunities';
import { ProductInfoItem } from '#/modules/customers/products/records/ProductInfoItem';
import {
  opportunityLineAfter as after,
  discountText,
  newOpportunityLine,
  type OpportunityLine,
  savedOpportunityLine,
  sentOpportunityLine,
} from './opportunityLines';

/**
 * The basic unit. It comes first in the list of units, because `savedOpportunityLine` reads the
 * basic name from there.
 */
const piece = { fromUnitId: 'piece', fromUnitName: '个', convertionFactor: 1, salesPrice: 0.5 };
/**
 * One box holds 100 pieces, but its price is not 100 times theirs, so a change of unit shows in
 * the discount.
 */
const box = { fromUnitId: 'box', fromUnitName: '盒', convertionFactor: 100, salesPrice: 12.35 };

/**
 * The product is counted in pieces and sold by the box. Its minimum price of 10 lets a lower price
 * raise the warning.
 */
const lineAt = (salesPrice: unknown) =>
  newOpportunityLine(
    ProductInfoItem.fromJson({
      measurementUnitId: 'piece',
      measurementUnitName: '个',
      salesUnitId: 'box',
      salesUnitName: '盒',
      salesUnitConvertionFactor: 100,
      salesPrice,
      suggestMinimumPrice: 10,
    }),
    [piece, box],
  );

// 12.345 is rounded to 12.35. A missing price leaves reference price and discount null, while -1
// becomes 0, whose text is sent for the reference price alone.
test.each([
  [12.345, { salesPrice: '12.35', transactionPrice: '12.35', subtotal: '12.35', discount: 100 }],
  [null, { salesPrice: null, transactionPrice: 0, subtotal: 0, discount: null }],
  [-1, { salesPrice: '0', transactionPrice: 0, subtotal: 0, discount: 100 }],
])('a new line of a product with the price %s', (price, amounts) => {
  const sent = sentOpportunityLine(lineAt(price));
  expect(sent).toMatchObject({ ...amounts, unitName: '个', unitQuantity: 100, productUnitDefault: box });
  expect(Object.keys(sent)).not.toContain('unitNames');
});

type Step = (line: OpportunityLine) => Partial<OpportunityLine>;

test.each<[string, Step[], object]>([
  [
    'a quantity',
    [line => after.quantity(line, 1.1)],
    { unitQuantity: 110, transactionPrice: '12.35', subtotal: 13.59 },
  ],
  [
    'a low price',
    [line => after.price(line, 9.88)],
    { salesPrice: '12.35', transactionPrice: 9.88, discount: 80, subtotal: 9.88, showMinPriceWarning: true },
  ],
  [
    'a subtotal',
    [line => after.quantity(line, 3), line => after.subtotal(line, 100)],
    { transactionPrice: 33.33, subtotal: 100, discount: 269.88 },
  ],
  [
    'a subtotal without a quantity',
    [line => after.quantity(line, 0), line => after.subtotal(line, 100)],
    { transactionPrice: 0, discount: 0 },
  ],
  [
    'another unit',
    [line => after.unit(line, piece)],
    { unitQuantity: 1, saleUnitId: 'box', salesPrice: 0.5, discount: '2470', subtotal: '12.35' },
  ],
  [
    'a unit without a price',
    [line => after.unit(line, piece), line => after.unit(line, { ...box, salesPrice: null })],
    { unitId: 'piece', unitName: '盒', salesPrice: null, discount: 0 },
  ],
])('%s', (_, steps, sent) => {
  const line = lineAt(12.35);
  // Steps answer changes only, so they are merged before the next step reads the line. The merge
  // is shallow: a new `sentTexts` replaces the old one whole.
  for (const step of steps) Object.assign(line, step(line));
  expect(sentOpportunityLine(line)).toMatchObject(sent);
});

// A typed price shows one decimal place, as in 80.0%. Changing the unit afterwards stores a text
// for the discount again, so 9.88 × 100 / 0.5 shows as 1976%.
test.each<[unknown, Step[], string]>([
  [12.35, [], '100%'],
  [12.35, [line => after.price(line, 9.88)], '80.0%'],
  [12.35, [line => after.price(line, 9.88), line => after.unit(line, piece)], '1976%'],
  [null, [], '0.00%'],
])('the discount at the reference price %s', (price, steps, text) => {
  const line = lineAt(price);
  for (const step of steps) Object.assign(line, step(line));
  expect(discountText(line)).toBe(text);
});

// In the first case the line names the piece but has the factor 100, so its quantity counts boxes.
test.each([
  ['个', 100, box],
  ['个', 1, piece],
  ['盒', 100, box],
])('a saved line that names %s with the factor %s', (unitName, convertionFactor, unit) => {
  const saved = SalesCommodity.fromJson({ unitName, convertionFactor, saleUnitName: '盒' });
  expect(savedOpportunityLine(saved, [piece, box])).toMatchObject({
    productUnitDefault: unit,
    unitNames: { counted: unit.fromUnitName, basic: '个' },
  });
});
