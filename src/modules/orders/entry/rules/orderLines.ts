import {
  type Amount,
  amountOf,
  fixed,
  minus,
  over,
  plus,
  roundAmountToZero,
  rounded,
  times,
} from '#/core/format/decimal';
import { formatDouble } from '#/core/format/formats';
import {
  asNumbers,
  type PriceWarning,
  type ProductInfoItem,
  priceWarning,
  referencePrice,
  type SaleUnit,
  type SentTexts,
  withSentTexts,
} from '#/modules/customers';
import type { OrderCurrency, TaxRates } from '#/modules/orders/entry/records/orderSettings';

const DISCOUNT_PLACES = 2;

/** For a currency that does not say how it is rounded. */
const MOST_PLACES = 4;

export const pricePlacesOf = (currency: OrderCurrency) => currency.unitPriceDecimalPlaces ?? MOST_PLACES;
export const amountPlacesOf = (currency: OrderCurrency) => currency.amountPriceDecimalPlaces ?? MOST_PLACES;

/** Type 0 multiplies by the exchange rate, all others divide. Payment plans have another rule. */
const inBaseCurrency = (amount: Amount, { exchangeRate, exchangeRateConversionType }: OrderCurrency) =>
  exchangeRateConversionType === 0 ? times(amount, exchangeRate) : over(amount, exchangeRate);

/** What the user decides about a line. Prices include tax. */
interface Terms {
  quantity: number;
  /** The reference price. */
  salesPrice: number | null;
  transactionPrice: number;
  subtotal: number;
  /** In percent. */
  taxRate: number | null;
}

/** What follows from the terms, in the base currency. */
interface Figures {
  localCurrencyTransactionPrice: string;
  localCurrencySubtotal: string;
  /** The price in percent of the reference price. */
  discount: number | '0';
  discountAmount: string;
  taxAmount: string;
}

/** A product line of a new order, with all keys of its product. */
export interface OrderLine
  extends Omit<ProductInfoItem, 'productUnitConversions' | 'salesPrice'>,
    Terms,
    Figures,
    PriceWarning,
    SentTexts<'salesPrice' | 'transactionPrice' | 'subtotal'> {
  /** Stays the sales unit, also after another unit is chosen. */
  unitId: string | null;
  /** The unit of the quantity and the price. */
  unitName: string | null;
  salesUnitConvertionFactor: number;
  basicUnitId: string | null;
  basicUnitName: string | null;
  basicUnitQuantity: number;
  productUnitConversions: readonly SaleUnit[];
  productUnitDefault?: SaleUnit;
  isGift?: boolean;
  /** A day: "2026-05-01". */
  expectedDeliveryDate: string | null;
}
type Changes = Partial<OrderLine>;

/** The tax that is contained in an amount. */
const taxIn = (amount: Amount, taxRate: number | null, currency: OrderCurrency) =>
  fixed(over(times(amount, taxRate), plus(100, taxRate)), amountPlacesOf(currency));

function figuresOf(terms: Terms, currency: OrderCurrency): Figures {
  const { quantity, salesPrice, transactionPrice, subtotal, taxRate } = terms;
  const places = amountPlacesOf(currency);
  const localPrice = fixed(inBaseCurrency(transactionPrice, currency), pricePlacesOf(currency));
  const localSubtotal = inBaseCurrency(subtotal, currency);
  return {
    localCurrencyTransactionPrice: localPrice,
    localCurrencySubtotal: fixed(localSubtotal, places),
    discount: salesPrice ? rounded(over(times(localPrice, 100), salesPrice), DISCOUNT_PLACES) : '0',
    discountAmount: salesPrice ? fixed(minus(times(salesPrice, quantity), localSubtotal), places) : '0',
    taxAmount: taxIn(localSubtotal, taxRate, currency),
  };
}

function taxRateOf({ productType }: ProductInfoItem, rates: TaxRates | undefined) {
  const byType = {
    1: rates?.physicalItemTaxRate,
    2: rates?.virtualItemTaxRate,
    3: rates?.serviceItemTaxRate,
  };
  return byType[productType as keyof typeof byType] ?? null;
}

interface OrderOfLine {
  currency: OrderCurrency;
  taxRates: TaxRates | undefined;
  expectedDeliveryDate: string | null;
}

/** One sales unit of the product, at its reference price. Without `units` no other unit can be chosen. */
export function newOrderLine(
  product: ProductInfoItem,
  { currency, taxRates, expectedDeliveryDate }: OrderOfLine,
  units?: readonly SaleUnit[],
): OrderLine {
  const salesPrice = referencePrice(product, pricePlacesOf(currency));
  const price = inBaseCurrency(salesPrice, currency);
  const terms: Terms = {
    quantity: 1,
    salesPrice,
    transactionPrice: roundAmountToZero(price, pricePlacesOf(currency)),
    subtotal: roundAmountToZero(price, amountPlacesOf(currency)),
    taxRate: taxRateOf(product, taxRates),
  };
  const factor = amountOf(product.salesUnitConvertionFactor ?? 1);
  return {
    ...product,
    ...terms,
    ...figuresOf(terms, currency),
    remark: '',
    unitId: product.salesUnitId,
    unitName: product.salesUnitName,
    salesUnitConvertionFactor: factor,
    basicUnitId: product.measurementUnitId,
    basicUnitName: product.measurementUnitName,
    basicUnitQuantity: factor,
    ...(units && {
      productUnitConversions: units,
      productUnitDefault: units.find(unit => unit.fromUnitId === product.salesUnitId) ?? units[0],
    }),
    expectedDeliveryDate,
    sentTexts: {
      ...(salesPrice !== null && { salesPrice: formatDouble(salesPrice) }),
      ...(!!salesPrice && {
        transactionPrice: formatDouble(terms.transactionPrice),
        subtotal: formatDouble(terms.subtotal),
      }),
    },
  };
}

/** What changes in a line when the user changes one of its rows. */
export function orderLineAfter(currency: OrderCurrency) {
  const subtotalOf = (quantity: number, price: number) =>
    rounded(times(quantity, price), amountPlacesOf(currency));
  const withFigures = (line: OrderLine, changes: Changes): Changes => ({
    ...changes,
    ...figuresOf({ ...line, ...changes }, currency),
  });
  return {
    quantity: (line: OrderLine, quantity: number) =>
      withFigures(line, {
        quantity,
        basicUnitQuantity: Number(times(line.salesUnitConvertionFactor, quantity)),
        subtotal: subtotalOf(quantity, line.transactionPrice),
        ...asNumbers(line, 'subtotal'),
      }),

    /** Quantity, price and subtotal stay. */
    unit: (line: OrderLine, unit: SaleUnit) =>
      withFigures(line, {
        productUnitDefault: unit,
        unitName: unit.fromUnitName ?? null,
        salesUnitConvertionFactor: unit.convertionFactor ?? 1,
        basicUnitQuantity: Number(times(unit.convertionFactor ?? 1, line.quantity)),
        salesPrice: unit.salesPrice ?? null,
        ...asNumbers(line, 'salesPrice'),
      }),

    price: (line: OrderLine, price: number) =>
      withFigures(line, {
        transactionPrice: price,
        subtotal: subtotalOf(line.quantity, price),
        ...priceWarning(price, line.suggestMinimumPrice, line.suggestMaximumPrice),
        ...asNumbers(line, 'transactionPrice', 'subtotal'),
      }),

    taxRate: (line: OrderLine, taxRate: number): Changes => ({
      taxRate,
      taxAmount: taxIn(line.localCurrencySubtotal, taxRate, currency),
    }),

    /** When a line is no longer a gift, its price is 0 until the user types one. */
    gift: (line: OrderLine, isGift: boolean) =>
      withFigures(line, {
        isGift,
        ...(isGift && {
          transactionPrice: 0,
          subtotal: 0,
          ...asNumbers(line, 'transactionPrice', 'subtotal'),
        }),
      }),
  };
}

export const orderTotal = (lines: readonly OrderLine[], currency: OrderCurrency) =>
  rounded(plus(...lines.map(line => line.subtotal)), amountPlacesOf(currency));

export const localOrderTotal = (lines: readonly OrderLine[], currency: OrderCurrency) =>
  rounded(plus(...lines.map(line => line.localCurrencySubtotal)), amountPlacesOf(currency));

/** The keys with which the order and each of its lines name their currency. */
export const currencyKeysOf = (currency: OrderCurrency) => ({
  currencyId: currency.id ?? null,
  currencyName: currency.name ?? null,
  currencyExchangeRate: currency.exchangeRate ?? null,
  exchangeRateConversionType: currency.exchangeRateConversionType ?? null,
});

export const sentOrderLine = (line: OrderLine, currency: OrderCurrency) => ({
  ...withSentTexts(line),
  ...currencyKeysOf(currency),
  expectedDeliveryDate: `${line.expectedDeliveryDate}T00:00:00`,
});
