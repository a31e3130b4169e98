/*
 * Holds the arithmetic of an opportunity's product lines. A line starts from a product or a saved
 * record, and `withUnits` adds the units to choose from. Each edit then answers the changed
 * fields, which the caller must merge into the line before the next edit. `sentTexts` holds
 * amounts that are sent as texts; an edit that changes such an amount has to drop its text, or the
 * old value would be sent. `sentOpportunityLine` makes the final form.
 */
import { amountOf, over, plus, roundAmountToZero, rounded, times } from '#/core/format/decimal';
import { formatDouble, formatReal } from '#/core/format/formats';
import type { SalesCommodity } from '#/modules/customers/opportunities/records/opportunities';
import type { ProductInfoItem } from '#/modules/customers/products/records/ProductInfoItem';
import { type PriceWarning, priceWarning } from '#/modules/customers/products/rules/priceWarning';
import { referencePrice } from '#/modules/customers/products/rules/referencePrice';
import type { SaleUnit } from '#/modules/customers/products/rules/saleUnits';
import { asNumbers, type SentTexts, withSentTexts } from '#/modules/customers/products/rules/sentTexts';

/** The decimal places of all prices and amounts of an opportunity. */
export const OPPORTUNITY_PLACES = 2;

/**
 * `savedOpportunityLine` copies these keys by name and turns a missing value into an empty text.
 */
const TEXT_KEYS = [
  'skuId',
  'skuCode',
  'skuName',
  'commodityId',
  'commodityName',
  'commodityNo',
  'specification',
  'unitId',
  'unitName',
  'saleUnitId',
  'saleUnitName',
] as const;
type Texts = Record<(typeof TEXT_KEYS)[number], string | null>;

/** A product line while it is filled in. `unitName` is the basic unit until the user chooses one. */
export interface OpportunityLine
  extends Texts,
    PriceWarning,
    SentTexts<'salesPrice' | 'transactionPrice' | 'subtotal' | 'discount'> {
  quantity: number;
  /** The quantity in the basic unit. */
  unitQuantity: number;
  /**
   * How many basic units one counted unit holds: with 100 pieces to a box, a quantity of 1.1 boxes
   * gives a `unitQuantity` of 110.
   */
  convertionFactor: number;
  /** The reference price. */
  salesPrice: number | null;
  /**
   * The price of one counted unit, typed by the user or derived from a typed subtotal.
   */
  transactionPrice: number;
  /**
   * A typed subtotal is kept as it is, so it can differ from quantity times price by the rounding.
   */
  subtotal: number;
  /** The price in percent of the reference price. */
  discount: number | null;
  minimumSalesPrice: unknown;
  maximumSalesPrice: unknown;
  remark: string;
  productUnitConversions?: readonly SaleUnit[];
  /**
   * The unit that is chosen now, one of `productUnitConversions` when `withUnits` sets it.
   */
  productUnitDefault?: SaleUnit;
  /** Only for the screen: the unit of quantity and price, and the basic unit. */
  unitNames: { counted: string | null; basic: string | null };
}
type Changes = Partial<OpportunityLine>;

/** One sales unit of the product, at its reference price. */
export function newOpportunityLine(product: ProductInfoItem, units?: readonly SaleUnit[]): OpportunityLine {
  const { skuId, skuCode, skuName, specification, salesUnitId, salesUnitName, measurementUnitName } = product;
  // A product without a factor counts as sold in its basic unit, with the factor 1.
  const convertionFactor = amountOf(product.salesUnitConvertionFactor ?? 1);
  // Null means that there is no reference price. It must stay apart from 0: null gives no
  // discount, while 0 gives 100.
  const salesPrice = referencePrice(product, OPPORTUNITY_PLACES);
  const priceText = formatDouble(salesPrice);
  const line: OpportunityLine = {
    ...{ skuId, skuCode, skuName, specification },
    commodityId: product.productId,
    commodityName: product.productName,
    commodityNo: product.productCode,
    unitId: product.measurementUnitId,
    unitName: measurementUnitName,
    saleUnitId: salesUnitId,
    saleUnitName: salesUnitName,
    quantity: 1,
    unitQuantity: convertionFactor,
    convertionFactor,
    salesPrice,
    transactionPrice: salesPrice ?? 0,
    subtotal: salesPrice ?? 0,
    discount: salesPrice === null ? null : 100,
    minimumSalesPrice: product.suggestMinimumPrice,
    maximumSalesPrice: product.suggestMaximumPrice,
    remark: '',
    productUnitConversions: product.productUnitConversions,
    unitNames: { counted: salesUnitName ?? measurementUnitName, basic: measurementUnitName },
    sentTexts: {
      ...(salesPrice !== null && { salesPrice: priceText }),
      ...(!!salesPrice && { transactionPrice: priceText, subtotal: priceText }),
    },
  };
  // Units that are passed in replace the product's own list and also set the chosen unit.
  return withUnits(line, units);
}

/**
 * The unit of the quantity and the price.
 * It is the sales unit if the line names the basic unit but its factor is not 1.
 */
export function countedUnitName(line: SalesCommodity, basicName = line.product?.measurementUnitName) {
  const { unitName, saleUnitName, convertionFactor } = line;
  // With the basic unit 个, the factor 100 and the sales unit 盒, this answers 盒. If the sales unit
  // has no name, it falls back to `unitName`.
  return (unitName === basicName && convertionFactor !== 1 && saleUnitName) || unitName;
}

export function savedOpportunityLine(saved: SalesCommodity, units?: readonly SaleUnit[]): OpportunityLine {
  // The first unit must be the basic one. The saved product's unit name is used only if the units
  // give none.
  const basic = units?.[0]?.fromUnitName ?? saved.product?.measurementUnitName ?? null;
  // Missing amounts become 0, but a missing reference price or discount stays null. No texts are
  // kept, so the saved amounts are sent as numbers until a unit change adds one for the discount.
  const line: OpportunityLine = {
    ...(Object.fromEntries(TEXT_KEYS.map(key => [key, saved[key] ?? ''])) as Texts),
    quantity: saved.quantity ?? 0,
    unitQuantity: saved.unitQuantity ?? 0,
    convertionFactor: saved.convertionFactor ?? 0,
    salesPrice: saved.salePrice,
    transactionPrice: saved.transactionPrice ?? 0,
    subtotal: saved.subtotal ?? 0,
    discount: saved.discount,
    minimumSalesPrice: saved.minimumSalesPrice,
    maximumSalesPrice: saved.maximumSalesPrice,
    remark: saved.remarks ?? '',
    unitNames: { counted: countedUnitName(saved, basic), basic },
    sentTexts: {},
  };
  return withUnits(line, units);
}

function withUnits(line: OpportunityLine, units?: readonly SaleUnit[]): OpportunityLine {
  if (!units) return line;
  // Units are matched by name. If no name fits, the first unit is taken, and an empty list leaves
  // the choice undefined.
  const current = units.find(unit => unit.fromUnitName === line.unitNames.counted) ?? units[0];
  return { ...line, productUnitConversions: units, productUnitDefault: current };
}

/**
 * A price of 9.88 against 12.35 gives 9.88 × 100 / 12.35 = 80.
 */
const percentOf = (price: number, salesPrice: number | null) => over(times(price, 100), salesPrice);
const discountOf = (price: number, { salesPrice }: OpportunityLine) =>
  rounded(percentOf(price, salesPrice), OPPORTUNITY_PLACES);
const subtotalOf = (quantity: number, price: number) => rounded(times(quantity, price), OPPORTUNITY_PLACES);

/** "100%" for the proposed price, and "90.0%" once a price is typed or saved. */
export function discountText({ discount, sentTexts }: OpportunityLine) {
  if (discount === null) return '0.00%';
  // A text for price or discount marks a value that was calculated, not typed. It is shown without
  // forced decimals: 100 becomes "100%", but a typed price's 80 becomes "80.0%".
  const isProposed = !!(sentTexts.transactionPrice || sentTexts.discount);
  return `${discount && !isProposed ? formatReal(discount) : formatDouble(discount)}%`;
}

/** What changes in a line when the user changes one of its rows. */
export const opportunityLineAfter = {
  /** Quantity, price, subtotal and `unitId` don't change. */
  unit(line: OpportunityLine, unit: SaleUnit): Changes {
    const { fromUnitName = null, salesPrice = null } = unit;
    const convertionFactor = unit.convertionFactor ?? 1;
    // The price stays while its reference changes: 12.35 against a piece at 0.5 is 2470 percent.
    // Without a reference price the result is 0.
    const discount = roundAmountToZero(percentOf(line.transactionPrice, salesPrice), OPPORTUNITY_PLACES);
    // The texts of reference price and discount are dropped, as both get new values. Those of
    // price and subtotal stay, because these amounts don't change.
    const { sentTexts } = asNumbers(line, 'salesPrice', 'discount');
    // The discount gets a text only if the unit has a reference price other than 0; otherwise it
    // is sent as a number.
    return {
      productUnitDefault: unit,
      unitName: fromUnitName,
      unitNames: { ...line.unitNames, counted: fromUnitName },
      convertionFactor,
      unitQuantity: Number(times(convertionFactor, line.quantity)),
      salesPrice,
      discount,
      sentTexts: salesPrice ? { ...sentTexts, discount: formatDouble(discount) } : sentTexts,
    };
  },

  // For 1.1 boxes at 12.35 the subtotal is 13.585, rounded to 13.59. Price and discount stay, so
  // only the subtotal loses its text.
  quantity: (line: OpportunityLine, quantity: number): Changes => ({
    quantity,
    unitQuantity: Number(times(line.convertionFactor, quantity)),
    subtotal: subtotalOf(quantity, line.transactionPrice),
    ...asNumbers(line, 'subtotal'),
  }),

  // The warning is worked out anew against the line's limits. The reference price keeps its text,
  // since a typed price doesn't change it.
  price: (line: OpportunityLine, price: number): Changes => ({
    transactionPrice: price,
    discount: discountOf(price, line),
    subtotal: subtotalOf(line.quantity, price),
    ...priceWarning(price, line.minimumSalesPrice, line.maximumSalesPrice),
    ...asNumbers(line, 'transactionPrice', 'discount', 'subtotal'),
  }),

  subtotal(line: OpportunityLine, subtotal: number): Changes {
    // The discount below uses this rounded price, so the two agree. With a quantity of 0 the price
    // becomes 0.
    const price = rounded(over(subtotal, line.quantity), OPPORTUNITY_PLACES);
    return {
      subtotal,
      transactionPrice: price,
      discount: discountOf(price, line),
      ...asNumbers(line, 'transactionPrice', 'discount', 'subtotal'),
    };
  },
};

/**
 * Adds the lines' subtotals, not quantity times price, so typed subtotals count as typed.
 */
export const expectedTotal = (lines: readonly OpportunityLine[]) =>
  rounded(plus(...lines.map(line => line.subtotal)), OPPORTUNITY_PLACES);

/**
 * `unitNames` is taken out because it serves the screen only; then the kept texts take the place
 * of their numbers.
 */
export const sentOpportunityLine = ({ unitNames: _, ...line }: OpportunityLine) => withSentTexts(line);
