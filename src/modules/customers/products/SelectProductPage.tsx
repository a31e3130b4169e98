import { useState } from 'react';
import type { Field } from '#/kit/detail/Field';
import type { ListDefinition } from '#/kit/list/definition';
import { ChoiceTab } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { busyHere } from '#/kit/load/busyHere';
import { useClosing } from '#/kit/load/useClosing';
import { loadProductUnits } from '#/modules/stock';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { ProductInfoItem } from './records/ProductInfoItem';

interface Args {
  customerId: string;
}
type Products = ListDefinition<ProductInfoItem, Args>;

const hint = '请输入产品名称、编号、辅助属性、SKU、规格型号搜索';
const keyOf = ({ skuId }: ProductInfoItem) => skuId ?? '';

const productCard = (...lastFields: Field<ProductInfoItem>[]) =>
  recordCard<ProductInfoItem>({
    title: ({ productName }) => productName,
    fields: [
      ['产品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['辅助属性', 'skuName'],
      ...lastFields,
    ],
  });

const boughtProducts: Products = {
  title: '历史购买产品',
  search: { hint, name: 'productText' },
  load: pagedRows('/api/crm/productinfo/customer-list-by-customerid', ProductInfoItem, ({ customerId }) => ({
    customerId,
  })),
  keyOf,
  Card: productCard(['SKU编码', 'skuCode']),
};

const allProducts: Products = {
  title: '全部产品',
  search: { hint, name: 'text' },
  load: pagedRows('/api/crm/productinfo/page', ProductInfoItem, {
    productCategoryId: null,
    includeChildren: false,
    productEnabled: true,
    skuEnabled: true,
    publishStatus: 1,
  }),
  keyOf,
  Card: productCard(['销售单位', 'salesUnitName'], ['基本单位', 'measurementUnitName']),
};

/** Both tabs share their marks. */
const SelectProductPage: Page<Args, readonly ProductInfoItem[]> = args => {
  const { close } = usePage<readonly ProductInfoItem[]>();
  const closing = useClosing();
  const [chosen, setChosen] = useState<readonly ProductInfoItem[]>([]);

  function choose(product: ProductInfoItem, isChosen: boolean) {
    const others = chosen.filter(other => keyOf(other) !== keyOf(product));
    setChosen(isChosen ? [...others, product] : others);
  }

  async function finish() {
    if (!chosen.length) return;
    const ids = chosen.flatMap(({ productId }) => productId ?? []);
    const found = await busyHere(loadProductUnits(ids, closing));
    if (!found) return;
    const unitsOf = (product: ProductInfoItem) =>
      found.find(one => one.productId === product.productId)?.units;
    close(chosen.map(product => ({ ...product, units: unitsOf(product) ?? [] })));
  }

  const tabs = [boughtProducts, allProducts].map(definition => ({
    title: definition.title as string,
    content: <ChoiceTab definition={definition} args={args} chosen={chosen.map(keyOf)} onChoose={choose} />,
  }));
  return (
    <Screen title="销售订单选产品">
      <TabPages tabs={tabs} />
      <BottomBar>
        <span className="self-center whitespace-nowrap text-soft">已选 ({chosen.length})</span>
        <Button onClick={finish}>确定</Button>
      </BottomBar>
    </Screen>
  );
};

export default SelectProductPage;
