/*
 * Defines the product detail page: it loads one product by its id and spreads it over seven tabs.
 * Each tab gets the whole product and either lists fields of one part or hands the product to a
 * component. Empty texts cover both a missing product and a missing part.
 */
import type { ReactNode } from 'react';
import { UNKNOWN_ERROR } from '#/core/http/handleError';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { Empty } from '#/ui/page/Empty';
import { ProductDetailAttachmentTab } from './ProductDetailAttachmentTab';
import {
  productBasicFields,
  productFeatureFields,
  productSizeFields,
  productUnitFields,
} from './productFields';
import { ProductDetailAttributeCombinationTab, ProductDetailBarcodeTab } from './productTables';
import { ProductDetailResponseModel as Product } from './records/productDetail';

const tab = (title: string, draw: (product: Product) => ReactNode) => ({
  title,
  // The null check sits here, so the draw functions below can count on a product.
  draw: (product: Product | null) => (product ? draw(product) : <Empty text="暂无产品详情数据" />),
});

const showPart = <Part,>(part: Part | null, fields: readonly Field<Part>[], emptyText: string) =>
  part ? <Fields of={part} fields={fields} /> : <Empty text={emptyText} />;

const tabs = [
  tab('基本信息', product => showPart(product.productBasicInfo, productBasicFields, '暂无基本信息')),
  tab('产品特性', product => showPart(product.productFeature, productFeatureFields, '暂无产品特性')),
  tab('单位信息', product => <Fields of={product} fields={productUnitFields} />),
  tab('属性组合', product => <ProductDetailAttributeCombinationTab {...product} />),
  tab('产品条码', product => <ProductDetailBarcodeTab {...product} />),
  tab('其他信息', product => showPart(product.productBasicInfo, productSizeFields, '暂无其他信息')),
  tab('产品附件', product => <ProductDetailAttachmentTab {...product} />),
];

export default detailPage<Product | null, { productId: string }>({
  title: '产品详情',
  // An empty answer shows a notice and still returns null, which the tabs draw as their empty
  // text.
  async load({ productId: id }, signal) {
    const product = await XHttp.get('/api/product/details', { params: { id }, as: Product, signal });
    if (!product) notice.error(UNKNOWN_ERROR);
    return product;
  },
  tabs: () => tabs,
  // The page opens on the last tab, the attachments. A tab added after it would become the first
  // one shown.
  startTab: () => tabs.length - 1,
});
