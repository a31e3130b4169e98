/*
 * Holds the field lists that the product detail page shows for basic data, features, units and
 * sizes. An entry pairs a label with a key of the record or with a function that works out the
 * value, and may add a formatter. The order of the entries is the order of the lists.
 */
import { formatReal } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import type {
  ProductBasicInfoModel,
  ProductDetailResponseModel,
  ProductFeatureModel,
} from './records/productDetail';

const TYPE_NAMES: Record<number, string> = { 1: '实物', 2: '虚拟', 3: '服务' };

/**
 * The type prefers the server's text and otherwise looks up its number. A missing type becomes 0,
 * which has no name in the table. Tags without a name are left out before joining, so no stray
 * separators appear.
 */
export const productBasicFields: readonly Field<ProductBasicInfoModel>[] = [
  ['产品编码', 'code'],
  ['产品名称', 'name'],
  ['产品类别', 'categoryName'],
  ['产品类型', ({ type, typeText }) => typeText ?? TYPE_NAMES[type ?? 0]],
  ['产品标签', ({ tags }) => tags.flatMap(({ tagName }) => tagName || []).join('、')],
  ['规格型号', 'specification'],
  ['基本单位', 'measurementUnitName'],
  ['品牌', 'brandName'],
  ['条形码', 'barcode'],
  ['助记码', 'mnemonicCode'],
  ['产地', 'origin'],
  ['产品描述', 'description'],
  ['备注', 'remark'],
];

/**
 * The key must start with "is", so that the nested shelf life and attribute list can't be passed
 * as a flag. A null flag reads as off.
 */
const flag = (label: string, key: keyof ProductFeatureModel & `is${string}`, on = '是', off = '否') =>
  [label, (feature: ProductFeatureModel) => (feature[key] ? on : off)] as const;

export const productFeatureFields: readonly Field<ProductFeatureModel>[] = [
  flag('序列号管理', 'isSerialNumberManagementEnabled', '开启', '关闭'),
  flag('批次管理', 'isBatchManagementEnabled', '开启', '关闭'),
  flag('可销售', 'isSaleableEnabled'),
  flag('可采购', 'isPurchasableEnabled'),
  flag('可委外', 'isOutsourcableEnabled'),
  flag('可自制', 'isCanSelfMadeEnabled'),
  flag('可受托', 'isTrustableEnabled'),
  flag('可为子件', 'isAssembleableEnabled'),
  flag('可为组件', 'isDetachableEnabled'),
  flag('保质期管理', 'isShelfLifeManagementEnabled'),
  flag('辅助属性管理', 'isAuxiliaryAttributeEnabled'),
  flag('客供件', 'isCustomerSuppliedPart'),
];

/** One line for each: "箱=12.0个". */
function showConversions({ productUnitConversions }: ProductDetailResponseModel) {
  if (!productUnitConversions.length) return null;
  // Only a null factor becomes '--'. A factor of 0 is still formatted as a number.
  return productUnitConversions.map(({ fromUnitName, convertionFactor, toUnitName }, index) => (
    <span key={index} className="block">
      {fromUnitName ?? '--'}={convertionFactor === null ? '--' : formatReal(convertionFactor)}
      {toUnitName}
    </span>
  ));
}

export const productUnitFields: readonly Field<ProductDetailResponseModel>[] = [
  ['基本单位', product => product.productBasicInfo?.measurementUnitName],
  ['是否启用多单位', product => (product.productBasicInfo?.isMultiUnitEnabled ? '是' : '否')],
  ['采购单位', product => product.productMultiUnit?.purchaseUnitName],
  ['销售单位', product => product.productMultiUnit?.salesUnitName],
  ['多单位转换关系', showConversions],
];

/**
 * These are fields of the basic info too, so this tab is empty exactly when the basic info is
 * missing.
 */
export const productSizeFields: readonly Field<ProductBasicInfoModel>[] = [
  ['产品重量(千克)', 'weight', formatReal],
  ['长(米)', 'length', formatReal],
  ['宽(米)', 'width', formatReal],
  ['高(米)', 'height', formatReal],
];
