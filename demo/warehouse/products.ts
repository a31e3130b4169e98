/*
 * Builds the sample goods once at load and turns any of them into the flat keys that replies
 * carry. Short entries are expanded into SKUs, one for each size or a single one where there are
 * no sizes, and that list is then indexed by id. Lookups by id and by code both go through this
 * index and hand out the same shared objects, so a caller that changed one would change it for
 * everybody. The key builders derive their result from the SKU and the unit passed in and keep no
 * state.
 */
import { textOf } from '../common/enums';

export interface Unit {
  id: string;
  name: string;
  /** How many basic units it holds. */
  rate: number;
  decimals: number;
}

/**
 * What sets a product apart from plain goods. A trait left out counts as no, so an entry names
 * just what applies to it.
 */
interface Traits {
  hasBatches?: boolean;
  hasSerials?: boolean;
  /** Unit 1 is days, 2 months. */
  shelfLife?: { period: number; unit: 1 | 2 };
  /** The unit that it is bought and sold in, where that is not the basic one. */
  pack?: [name: string, rate: number];
  /** A pack weighs a little more or less each time. */
  isFloating?: boolean;
  /** One SKU for each. */
  sizes?: string[];
}

export interface Sku extends Traits {
  id: string;
  code: string;
  productId: string;
  productCode: string;
  name: string;
  specification: string;
  size: string | null;
  barcode: string;
  /** Its place in lists. */
  rank: number;
  /**
   * For one basic unit, also where the product is sold in packs: P005 costs 0.35 a piece, which
   * makes 35 for a box of 100.
   */
  cost: number;
  basicUnit: Unit;
  /** The usual unit comes first, the basic one last. */
  units: Unit[];
}

type Entry = [code: string, name: string, specification: string, unit: string, cost: number, traits?: Traits];

/**
 * `as const` keeps 2 as a literal type. Widened to a number, it would no longer fit `unit: 1 | 2`.
 */
const year = { period: 12, unit: 2 } as const;
const entries: Entry[] = [
  ['P001', '深沟球轴承', '6204-2RS', '个', 8.5],
  ['P002', '不锈钢板', '304 2.0×1220×2440', '张', 620, { hasBatches: true }],
  ['P003', '水溶性切削液', '18L', '桶', 260, { hasBatches: true, shelfLife: year }],
  ['P004', '伺服电机', '750W 带刹车', '台', 1380, { hasSerials: true }],
  ['P005', '内六角螺钉', 'M8×30 12.9级', '个', 0.35, { pack: ['盒', 100] }],
  ['P006', '45号圆钢', 'Φ40×1270', '千克', 5.2, { pack: ['根', 12.5], isFloating: true }],
  ['P007', '防静电工作服', '长袖', '件', 68, { sizes: ['M', 'L', 'XL'] }],
  ['P008', '锂电池组', '48V 20Ah', '组', 890, { hasBatches: true, hasSerials: true, shelfLife: year }],
  ['P009', '螺纹密封胶', '50ml', '支', 32, { shelfLife: { period: 180, unit: 1 } }],
  [
    'P010',
    '高精度双螺母预压式滚珠丝杠副（含两端支撑座与防尘罩）',
    'SFU2005-1500-C5 两端按图加工',
    '套',
    2150,
  ],
  ['P011', '弹性联轴器', 'D40 L66', '个', 45],
  ['P012', '紫铜排', 'T2 5×40', '米', 128, { hasBatches: true }],
  // Enough plain goods for a very long document.
  ...Array.from({ length: 200 }, (_, index): Entry => {
    // The last digit of the index picks the diameter and the rest the length, so no two of the 200
    // sizes are alike. Index 13 gives 4 + 3 × 2 = 10 and 10 + 1 × 5 = 15, hence M10×15 with the
    // code B014.
    const size = `M${4 + (index % 10) * 2}×${10 + Math.floor(index / 10) * 5}`;
    return [`B${String(index + 1).padStart(3, '0')}`, `六角螺栓 ${size}`, `${size} 8.8级`, '个', 0.6];
  }),
];

/**
 * The id comes from the name alone, so a unit has the same id in every product, whatever its rate
 * there.
 */
const unitOf = (name: string, rate: number): Unit => ({
  id: `unit-${Buffer.from(name).toString('hex')}`,
  name,
  rate,
  decimals: name === '千克' ? 3 : 2,
});

/**
 * Barcode and rank depend on the position of an entry, so inserting one shifts both for all that
 * follow. The bolts have to stay last, because the seeding takes them from the end of this list.
 */
export const skus = entries.flatMap(([productCode, name, specification, unit, cost, traits = {}], index) => {
  const basicUnit = unitOf(unit, 1);
  // Without sizes the single null gives one SKU whose code is the product code. P007 has index 6
  // and its size L is the second, which gives the code P007-L, the rank 61 and the barcode
  // 6900000001007. Both numbers leave one digit for the size, so a product can have ten sizes at
  // most.
  return (traits.sizes ?? [null]).map((size, sizeIndex): Sku => {
    const code = size ? `${productCode}-${size}` : productCode;
    return {
      ...traits,
      id: `sku-${code}`,
      code,
      productId: `product-${productCode}`,
      productCode,
      name,
      specification,
      size,
      barcode: `690000000${sizeIndex}${String(index + 1).padStart(3, '0')}`,
      rank: index * 10 + sizeIndex,
      cost,
      basicUnit,
      units: traits.pack ? [unitOf(...traits.pack), basicUnit] : [basicUnit],
    };
  });
});

const skusById = new Map(skus.map(sku => [sku.id, sku]));
export const skuById = (id: unknown) => skusById.get(String(id));
/**
 * The `!` hides a miss from the type checker, so the code must be that of an SKU. P007 finds
 * nothing, as its SKUs are P007-M, P007-L and P007-XL.
 */
export const skuOf = (code: string) => skuById(`sku-${code}`)!;

/** An empty text is found in everything. */
export const contains = (words: unknown, ...texts: unknown[]) =>
  texts
    .join('\n')
    .toLowerCase()
    .includes(
      String(words ?? '')
        .trim()
        .toLowerCase(),
    );

export const isFoundBy = (sku: Sku, words: unknown) =>
  contains(words, sku.name, sku.code, sku.specification, sku.barcode);

/** What lines and rows of stock tell of a product that is counted in this unit. */
export function productKeys(sku: Sku, unit = sku.basicUnit) {
  const { productId, basicUnit, shelfLife, size } = sku;
  // Undefined for goods without a shelf life. The same object is used at the top level and in
  // `productFeature`.
  const productShelfLife = shelfLife && {
    productId,
    timeUnit: shelfLife.unit,
    shelfLifePeriod: shelfLife.period,
    warningDay: 30,
    expirationCalculationMethod: 1,
    expirationCalculationMethodText: '生产日期+保质期-1天',
    updateExpirationMethod: 1,
    updateExpirationMethodText: '按生产日期更新',
  };
  const sizeAttribute = {
    attributeGroupName: '尺码',
    attributeValueId: `size-${size}`,
    attributeValueName: size,
  };
  // The auxiliary unit is the one passed in, and the basic one by default, with a rate of 1. For
  // P005 in boxes the rate is 100 and its text `1盒=100个`. The size keys are null for goods without
  // sizes, since `size &&` passes the null on.
  return {
    productId,
    productCode: sku.productCode,
    productName: sku.name,
    mnemonicCode: sku.productCode,
    barcode: sku.barcode,
    specification: sku.specification,
    productCategoryId: 'category-materials',
    productCategory: '生产物料',
    brandId: 'brand-own',
    brandName: '恒精',
    auxiliaryAttributeId: size && `size-${size}`,
    auxiliaryAttributeName: size && `尺码:${size}`,
    skuId: sku.id,
    skuCode: sku.code,
    skuName: size && `尺码:${size}`,
    basicUnitId: basicUnit.id,
    basicUnitName: basicUnit.name,
    auxiliaryUnitId: unit.id,
    auxiliaryUnitName: unit.name,
    conversionRate: unit.rate,
    conversionRateText: `1${unit.name}=${unit.rate}${basicUnit.name}`,
    volume: 0.002,
    weight: 0.25,
    referenceCostPrice: sku.cost,
    unitMonetaryCost: sku.cost,
    laborCosts: 0,
    otherCosts: 0,
    productShelfLife,
    productSkus: [{ porductId: productId, porductName: sku.name, skuId: sku.id, skuCode: sku.code }],
    productUnitConversions: sku.units.map(one => ({
      fromUnitId: one.id,
      fromUnitName: one.name,
      fromUnitDecimalPlaces: one.decimals,
      toUnitId: basicUnit.id,
      toUnitName: basicUnit.name,
      toUnitDecimalPlaces: basicUnit.decimals,
      convertionFactor: one.rate,
    })),
    productFeature: {
      isBatchManagementEnabled: !!sku.hasBatches,
      isSerialNumberManagementEnabled: !!sku.hasSerials,
      isShelfLifeManagementEnabled: !!shelfLife,
      isAuxiliaryAttributeEnabled: !!size,
      isWarehouseArea: true,
      isSaleableEnabled: true,
      isPurchasableEnabled: true,
      productShelfLife,
      productAttributes: size ? [sizeAttribute] : [],
    },
  };
}

/**
 * The period is given as text here, while `productKeys` has it as a number.
 */
export const shelfLifeKeys = ({ shelfLife }: Sku) => ({
  qualityGuaranteePeriod: shelfLife ? String(shelfLife.period) : null,
  qualityGuaranteePeriodUnit: shelfLife ? textOf('PDC.Common.TimeUnit', shelfLife.unit) : null,
});

/** A row of the catalogue. */
export function catalogueRow(sku: Sku) {
  const keys = productKeys(sku);
  const uses = ['measurement', 'inventory', 'production', 'purchase', 'sales', 'outsource'];
  return {
    ...keys,
    ...Object.fromEntries(
      uses.flatMap((use, index) => {
        // The first three uses count in the basic unit and the other three in the usual one: P005
        // is kept in stock by the piece but bought and sold by the box.
        const unit = index < 3 ? sku.basicUnit : sku.units[0]!;
        return [
          [`${use}UnitId`, unit.id],
          [`${use}UnitName`, unit.name],
        ];
      }),
    ),
    categoryId: keys.productCategoryId,
    categoryName: keys.productCategory,
    productType: 0,
    productTypeText: '原材料',
    productEnabled: true,
    skuEnabled: true,
    length: 0.2,
    width: 0.1,
    height: 0.1,
    skuCosts: [{ skuId: sku.id, skuCode: sku.code, referenceCostPrice: sku.cost }],
  };
}
