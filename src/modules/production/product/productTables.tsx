/*
 * Draws the two tables of the product detail page: the SKUs with their attributes, and the
 * barcodes. Both describe their columns as pairs of a header and a cell function and pass them
 * with the rows to one wide table. The attribute columns are built from data, so their number
 * differs from product to product.
 */
import type { ReactNode } from 'react';
import { Thumbnail } from '#/kit/files/Thumbnail';
import { BrokenPictureIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';
import { SidewaysRow } from '#/ui/page/SidewaysRow';
import type {
  ProductAttributeModel,
  ProductBarcodeModel,
  ProductDetailResponseModel,
  SkuBarcodeModel,
  SkuModel,
} from './records/productDetail';

/**
 * A cell function may return null or undefined, and the table then shows '--'. An empty string or
 * 0 is shown as it is.
 */
type Column<Row> = readonly [header: string, cell: (row: Row, index: number) => ReactNode];

/** A table that scrolls sideways if it is wider than the screen. No text is cut. */
const WideTable = <Row,>({ rows, columns }: { rows: readonly Row[]; columns: readonly Column<Row>[] }) => (
  <SidewaysRow
    count={columns.length}
    className="m-12 shrink-0 overflow-hidden rounded-8 bg-card shadow-card [--middle:20px]"
  >
    <div className="overflow-x-auto">
      <table className="min-w-full whitespace-nowrap text-center text-13">
        <thead>
          <tr className="bg-brand-soft text-soft">
            {columns.map(([header], index) => (
              <th key={index} className="px-12 py-10 font-medium">
                {header}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row, position) => (
            <tr key={position} className="border-line border-b last:border-b-0">
              {columns.map(([, cell], index) => (
                <td key={index} className="px-12 py-10">
                  {cell(row, position) ?? '--'}
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  </SidewaysRow>
);

/**
 * Makes one column for an attribute category. Each row is searched by category id and not by
 * position, so rows may hold their attributes in different orders. A row without the category
 * shows '--'.
 */
const attributeColumn = (column: ProductAttributeModel): Column<SkuModel | SkuBarcodeModel> => [
  column.attributeCategoryName ?? '',
  ({ skuAttributes }) =>
    skuAttributes.find(
      ({ attributeCategoryId }) => attributeCategoryId === (column.attributeCategoryId ?? ''),
    )?.attributeValueName,
];

/**
 * The extra columns go between the unit and the barcode. The row number counts from 1.
 */
const barcodeColumns = <Row extends ProductBarcodeModel>(...between: Column<Row>[]): Column<Row>[] => [
  ['序号', (_, index) => index + 1],
  ['单位', row => row.unitName],
  ...between,
  ['条形码', row => row.barcode],
  ['条形码备注', row => row.remark],
];

/** The barcodes of the SKUs, or else those of the product. */
export function ProductDetailBarcodeTab({ productBarcodes, skuBarcodes }: ProductDetailResponseModel) {
  const [first] = skuBarcodes;
  if (first) {
    // The first SKU decides which attribute columns there are, and the other rows are matched to
    // them by category.
    const attributes = first.skuAttributes.map(attributeColumn);
    const columns = barcodeColumns<SkuBarcodeModel>(...attributes, ['辅助属性', row => row.skuName]);
    return <WideTable rows={skuBarcodes} columns={columns} />;
  }
  if (!productBarcodes.length) return <Empty text="暂无产品条码" />;
  return <WideTable rows={productBarcodes} columns={barcodeColumns()} />;
}

function showPictures({ skuImages }: SkuModel) {
  // Pictures without an address don't count. With three addresses the cell shows the first and a
  // "+2" badge, which lets clicks through to the thumbnail below. With none it shows an icon that
  // can't be clicked.
  const urls = skuImages.flatMap(({ imageUrl }) => imageUrl || []);
  return (
    <div className="relative mx-auto grid size-44 place-items-center rounded-8 bg-page text-faint">
      {urls[0] ? <Thumbnail url={urls[0]} onClick={() => previewPictures(urls)} /> : <BrokenPictureIcon />}
      {urls.length > 1 && (
        <span className="pointer-events-none absolute right-0 bottom-0 rounded-4 bg-black/55 px-3 text-11 text-white">
          +{urls.length - 1}
        </span>
      )}
    </div>
  );
}

export function ProductDetailAttributeCombinationTab({ skus, productFeature }: ProductDetailResponseModel) {
  if (!skus.length) return <Empty text="暂无属性组合" />;
  // Several values of one category give one column.
  const categories = (productFeature?.productAttributes ?? []).filter(
    ({ attributeCategoryId: id }, index, all) =>
      id !== null && all.findIndex(one => one.attributeCategoryId === id) === index,
  );
  // With the values red and blue of one category and large of another, two attribute columns stand
  // between the picture and the code. The headers come from the product's feature, the values from
  // each SKU.
  const columns: Column<SkuModel>[] = [
    ['属性图', showPictures],
    ...categories.map(attributeColumn),
    ['SKU编码', sku => sku.code],
  ];
  return <WideTable rows={skus} columns={columns} />;
}
