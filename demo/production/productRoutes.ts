/*
 * Answers the product details request from the catalogue of SKUs. The route gathers the SKUs that
 * share the requested product id, refuses if there are none, and hands them to detailOf. That
 * function takes the common fields from the first SKU and goes through the whole group for
 * attributes, sizes and barcodes. Pictures and attachments are made up from the product code and a
 * fixed table.
 */
import { textOf } from '../common/enums';
import { daysAgo } from '../moments';
import { tags } from '../warehouse/partners';
import { catalogueRow, type Sku, skus } from '../warehouse/products';
import { refuse } from '../warehouse/Store';
import type { Router } from './router';

/** The name, the type, the size in bytes, and the modules that it is for. */
const attachments: [string, number, number, string | null][] = [
  ['零件图.pdf', 3, 1_572_864, 'MES'],
  ['外观限度样板.png', 1, 86_016, 'MES,WMS'],
  ['检验规范.pdf', 2, 245_760, null],
  ['装配注意事项.txt', 9, 1536, 'MES'],
  ['报价说明.pdf', 9, 40_960, 'CRM'],
];

/**
 * The result is a list in both cases, so that flatMap over the variants simply skips those without
 * a size.
 */
const attributesOf = ({ size }: Sku) =>
  size
    ? [{ attributeCategoryId: 'attribute-size', attributeCategoryName: '尺码', attributeValueName: size }]
    : [];

/** A product has one SKU for each size. The plain bolts have no pictures and no files. */
function detailOf(variants: Sku[], base: string, author: string) {
  // The first variant speaks for the product in all fields that do not depend on size, so the list
  // must not be empty.
  const sku = variants[0]!;
  const { basicUnit, shelfLife } = sku;
  const row = catalogueRow(sku);
  const isDocumented = !sku.code.startsWith('B');
  // The units are compared by identity: a SKU whose first unit is the basicUnit object itself
  // counts as having a single unit, and gets null for productMultiUnit.
  const pack = sku.units[0]!;
  // The parameters fit a map callback, so sort becomes the position in the list. The name is
  // encoded because it can hold Chinese characters, as in the product code followed by 正面.
  const picture = (name: string, sort: number) => ({
    imageUrl: `${base}api/mes-blob/get-picture/${encodeURIComponent(`sample-${name}.svg`)}`,
    sort,
  });
  // A barcode appears in one of two places: under productBarcodes if the first SKU has no size, or
  // under skuBarcodes for each variant with a size. Attachments are dated by position, the first
  // 60 days ago and the fifth 64 days ago.
  return {
    productBasicInfo: {
      id: sku.productId,
      code: sku.productCode,
      name: sku.name,
      specification: sku.specification,
      barcode: sku.barcode,
      mnemonicCode: row.mnemonicCode,
      categoryId: row.categoryId,
      categoryName: row.categoryName,
      brandId: row.brandId,
      brandName: row.brandName,
      type: row.productType,
      typeText: row.productTypeText,
      tags: isDocumented ? tags.slice(2, 4) : [],
      measurementUnitId: basicUnit.id,
      measurementUnitName: basicUnit.name,
      isMultiUnitEnabled: pack !== basicUnit,
      origin: isDocumented ? '江苏苏州' : null,
      description: isDocumented ? '按企业标准生产和验收，存放于干燥通风处，搬运时避免磕碰。' : null,
      remark: null,
      weight: row.weight,
      length: row.length,
      width: row.width,
      height: row.height,
      // Ten pieces in 60 minutes.
      standardCapacity: isDocumented ? 10 : null,
      standardCapacityTime: isDocumented ? 60 : null,
      standardCapacityTimeUnit: isDocumented ? 1 : null,
    },
    productMultiUnit:
      pack === basicUnit
        ? null
        : {
            purchaseUnitName: pack.name,
            salesUnitName: pack.name,
            outsourceUnitName: pack.name,
            inventoryUnitName: basicUnit.name,
            reportingUnitName: basicUnit.name,
            productionUnitName: basicUnit.name,
          },
    productUnitConversions: row.productUnitConversions.slice(0, -1),
    productFeature: {
      ...row.productFeature,
      isCanSelfMadeEnabled: isDocumented,
      productAttributes: variants.flatMap(attributesOf),
      productShelfLife: shelfLife
        ? { ...row.productShelfLife, timeUnitText: textOf('PDC.Common.TimeUnit', shelfLife.unit) }
        : null,
    },
    productBarcodes: sku.size ? [] : [{ unitName: basicUnit.name, barcode: sku.barcode, remark: null }],
    productImages: isDocumented ? [`${sku.productCode}正面`, `${sku.productCode}侧面`].map(picture) : [],
    productAttachments: (isDocumented ? attachments : []).map(
      ([attachmentName, type, size, moduleType], sort) => ({
        attachmentName,
        // The sample pictures are drawings, whatever their name says.
        attachmentUrl: `sample-${sku.productCode}${attachmentName.replace('.png', '.svg')}`,
        productAttachmentType: type,
        productAttachmentTypeText: textOf('PDC.Products.ProductAttachmentType', type),
        size,
        sizeText: null,
        sort,
        moduleType,
        remark: null,
        creatorName: author,
        creationTime: daysAgo(60 + sort, '09:30'),
      }),
    ),
    skus: variants
      .filter(one => one.size)
      .map(one => ({
        id: one.id,
        code: one.code,
        name: `尺码:${one.size}`,
        skuAttributes: attributesOf(one),
        skuImages: [picture(one.code, 0)],
      })),
    skuBarcodes: variants
      .filter(one => one.size)
      .map(one => ({
        skuId: one.id,
        skuCode: one.code,
        skuName: `尺码:${one.size}`,
        unitName: basicUnit.name,
        barcode: one.barcode,
        remark: null,
        skuAttributes: attributesOf(one),
      })),
  };
}

export function productRoutes(on: Router) {
  on('GET product/details', ({ plant, query, base }) => {
    // The id in the query is that of the product, not of a SKU, so several sizes can match.
    const variants = skus.filter(sku => sku.productId === query.id);
    // This must come before detailOf, which would otherwise fail on reading the basic unit of a
    // missing first variant.
    if (variants.length === 0) refuse('产品不存在或已被删除');
    return detailOf(variants, base, plant.staff[0]!.name);
  });
}
