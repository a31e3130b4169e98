import { amountOf } from '#/core/format/decimal';

/** The highest price of a product that has no limit of its own. */
const MAX_PRICE = 999_999_999.99;

/** A line gets these keys when its price is typed. */
export interface PriceWarning {
  showMinPriceWarning?: boolean;
  showMaxPriceWarning?: boolean;
}

export const priceWarning = (price: number, lowest: unknown, highest: unknown): PriceWarning => ({
  showMinPriceWarning: price < amountOf(lowest),
  showMaxPriceWarning: price > amountOf(highest ?? MAX_PRICE),
});
