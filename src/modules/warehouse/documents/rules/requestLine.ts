import { type Amount, plus, rounded, times } from '#/core/format/decimal';
import { only, words } from '#/core/words';
import { lineMeasure, type ProductAndSkuItem } from '#/modules/stock';

/** A unit in which a line can be counted, and how many basic units it holds. */
export interface LineUnit {
  fromUnitId: string | null;
  fromUnitName: string | null;
  convertionFactor: number | null;
}

/** A line of an apply that is made in this app: any product, in any of its units. Each kind adds its quantity. */
export interface RequestLine {
  auxiliaryUnitId: string | null;
  auxiliaryUnitName: string | null;
  basicUnitId: string | null;
  basicUnitName: string | null;
  conversionRate: number | null;
  basicUnitQuantity: number | null;
  productUnitConversions: readonly LineUnit[];
}

/** The line for a product of the catalogue. It is counted in the basic unit and has no quantity yet. */
export function lineOfProduct(product: ProductAndSkuItem) {
  const { measurementUnitId: unitId, measurementUnitName: unitName, length, width, height } = product;
  const basicUnit: LineUnit = { fromUnitId: unitId, fromUnitName: unitName, convertionFactor: 1 };
  return {
    ...only(product, words('productId productCode productName barcode specification')),
    ...only(product, words('brandId brandName skuId skuCode productFeature')),
    productCategoryId: product.categoryId,
    productCategory: product.categoryName,
    auxiliaryAttributeId: product.skuId,
    auxiliaryAttributeName: product.skuName,
    isGift: false,
    auxiliaryUnitId: unitId,
    auxiliaryUnitName: unitName,
    basicUnitId: unitId,
    basicUnitName: unitName,
    conversionRate: 1 as number | null,
    basicUnitQuantity: null as number | null,
    remark: '',
    volume: rounded(times(times(length, width), height), 4),
    weight: product.weight ?? 0,
    productUnitConversions: [...product.productUnitConversions, basicUnit],
  };
}
export type CatalogueLine = ReturnType<typeof lineOfProduct>;

/** A quantity in basic units, not rounded. A missing rate counts as 1. Null while there is no quantity. */
export const exactBasicQuantity = (quantity: number | null, rate: number | null) =>
  quantity === null ? null : Number(times(quantity, rate || 1));

type CountedLine = Partial<Omit<RequestLine, 'basicUnitQuantity'>>;

/** The units to choose from, each once: those of the product, the basic one, and that of a saved line. */
export function unitsOfLine(line: CountedLine): readonly LineUnit[] {
  const { productUnitConversions: units = [], basicUnitId = null, basicUnitName = null } = line;
  const basic = { fromUnitId: basicUnitId, fromUnitName: basicUnitName, convertionFactor: 1 };
  const current = {
    fromUnitId: line.auxiliaryUnitId ?? basicUnitId,
    fromUnitName: line.auxiliaryUnitName ?? basicUnitName,
    convertionFactor: line.conversionRate ?? 1,
  };
  const isMissing = ({ fromUnitId }: LineUnit) => !units.some(unit => unit.fromUnitId === fromUnitId);
  const added = current.fromUnitId === basicUnitId ? [basic] : [current, basic];
  const isFirst = ({ fromUnitId }: LineUnit, index: number) =>
    units.findIndex(unit => unit.fromUnitId === fromUnitId) === index;
  return [...added.filter(isMissing), ...units.filter(isFirst)];
}

/** The values of a line for the chosen unit. If the product lists the unit twice, the first entry is used. */
export function countedIn(line: RequestLine, chosen: LineUnit) {
  const unit =
    line.productUnitConversions.find(({ fromUnitId }) => fromUnitId === chosen.fromUnitId) ?? chosen;
  return {
    auxiliaryUnitId: unit.fromUnitId,
    auxiliaryUnitName: unit.fromUnitName,
    conversionRate: unit.convertionFactor,
  };
}

/** Volume, weight and cost are those of one basic unit. */
export type MeasuredLine = Record<'basicUnitQuantity' | 'volume' | 'weight' | 'monetaryCost', number | null>;

/** The sums of some lines. Volume and weight are rounded for each line, the cost only at the end. */
export function sumsOfLines(lines: readonly MeasuredLine[]) {
  const sum = (of: (line: MeasuredLine) => Amount) => rounded(plus(...lines.map(of)), 4);
  return {
    quantity: sum(line => line.basicUnitQuantity),
    volume: sum(line => lineMeasure(line.basicUnitQuantity, line.volume)),
    weight: sum(line => lineMeasure(line.basicUnitQuantity, line.weight)),
    cost: sum(line => times(line.basicUnitQuantity, line.monetaryCost)),
  };
}
