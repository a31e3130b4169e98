/*
 * Builds two searchable lists of stock and the detail page behind each. A page keeps its search in
 * `useSearch`; the menu and the handlers from `productBox` or `placeBox` write to it through
 * `change`, and the list takes it as its arguments. `searchBody` turns the search into keys of the
 * request. Opening a row hands the loaded row itself to the detail page, which makes no request of
 * its own here.
 */
import { useState } from 'react';
import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { ActionBar } from '#/kit/actions/ActionBar';
import { EnumActionHandler, type EnumOption } from '#/kit/choices/EnumActionHandler';
import type { Field } from '#/kit/detail/Field';
import { Fields } from '#/kit/detail/Fields';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab } from '#/kit/list/ListPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { busyHere } from '#/kit/load/busyHere';
import {
  type ProductAndSkuItem,
  SelectProductAndSkuPage,
  SelectWarehouseLocationsPublicPage,
  STOCKS_PATH,
  StockItem,
  StockReportItem,
  scanPlace,
  scanProduct,
  type WarehouseLocation,
} from '#/modules/stock';
import { type Page, push } from '#/stack';
import { CopyIcon } from '#/ui/icons';
import { showPopupTicks, showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Screen } from '#/ui/page/Screen';
import { copyText } from '#/ui/rows/copyText';
import { type StockValue, stockAsText, stockItemValues, stockReportValues } from './rules/stockTexts';
import { StockSearchBar } from './StockSearchBar';

// The stock query shows each row of the stock. The statistics show sums, grouped as the user chooses.

const loadMenu = (list: string) =>
  busyHere(EnumActionHandler.getTypeEnum(`Ruzazuz.VOZ.WMS.WarehousesStocks.${list}`));

/**
 * Undefined and null both mean that nothing is chosen, and neither is sent. They differ only as
 * the result of a picker, scanner or clear button, where null clears and undefined changes
 * nothing.
 */
interface StockSearch {
  product?: ProductAndSkuItem | null;
  place?: WarehouseLocation | null;
}

/** Every change loads the list again, also when the user chooses the same as before. */
function useSearch<Search extends StockSearch>(first: Search) {
  // The counter makes each search differ from the one before, even if product and place are the
  // same. It is not part of the request, since `searchBody` picks its keys by name.
  const [search, setSearch] = useState({ ...first, changeCount: 0 });
  // Works from the latest state, not from the one captured at render, because a picker or scanner
  // can answer long after the handler was created.
  const change = (changes: Partial<Search>) =>
    setSearch(before => ({ ...before, ...changes, changeCount: before.changeCount + 1 }));
  return [search, change] as const;
}

/**
 * Leaves out the key of what is not chosen, as spreading undefined or null adds nothing. A product
 * "p" with the SKU "s" gives `productIds: ['p']` and `skuIds: ['s']`.
 */
const searchBody = ({ product, place }: StockSearch) => ({
  ...(product?.productId && { productIds: [product.productId] }),
  ...(product?.skuId && { skuIds: [product.skuId] }),
  ...(place?.id && { warehouseLocationIds: [place.id] }),
});

/** The search box for a product. Going back from the picker or the scanner changes nothing. */
function productBox({ product: current }: StockSearch, change: (changes: StockSearch) => void) {
  // Compares with undefined and not for truthiness, because null has to get through: it is what
  // the clear button sends.
  const take = (product: StockSearch['product']) => product !== undefined && change({ product });
  return {
    chosen: current ? (current.productName ?? '--') : undefined,
    hint: '请选择产品查询',
    onPick: () => push(SelectProductAndSkuPage, { current }).then(take),
    onScan: () => scanProduct().then(take),
    onClear: () => take(null),
  };
}

/**
 * The counterpart of `productBox` for a storage place, with the same meaning of null and
 * undefined.
 */
function placeBox({ place: current }: StockSearch, change: (changes: StockSearch) => void) {
  const take = (place: StockSearch['place']) => place !== undefined && change({ place });
  return {
    chosen: current ? (current.name ?? '--') : undefined,
    hint: '请选择库位查询',
    onPick: () => push(SelectWarehouseLocationsPublicPage, { isLocationLog: true, current }).then(take),
    onScan: () => scanPlace().then(take),
    onClear: () => take(null),
  };
}

/**
 * One list of values feeds both the fields on the screen and the copied text, so the two can't
 * drift apart.
 */
function stockDetailPage<Row>(values: readonly StockValue<Row>[]): Page<{ row: Row }> {
  return ({ row }) => (
    <Screen title="库存详情">
      <div className="flex-1 overflow-y-auto">
        <Fields of={row} fields={values} />
      </div>
      <ActionBar
        actions={[{ label: '复制全部', Icon: CopyIcon }]}
        act={() => copyText(stockAsText(row, values))}
      />
    </Screen>
  );
}

/**
 * Made once at module level, so each page stays the same component. A call during render would
 * create a new one each time and lose its state.
 */
const InventoryQueryDetailPage = stockDetailPage(stockItemValues);
const InventoryStatisticsDetailPage = stockDetailPage(stockReportValues);

const productOnCard = [
  ['产品编码', 'productCode'],
  ['规格型号', 'specification'],
  ['辅助属性', 'auxiliaryAttributeName'],
  ['SKU编码', 'skuCode'],
] as const;
const availableOnCard = ['可用库存', 'availableStockCount', formatReal] as const;

const stockItems: ListDefinition<StockItem, StockSearch, {}> = {
  title: '库存查询',
  load: pagedRows(`${STOCKS_PATH}stock-list`, StockItem, searchBody),
  Card: recordCard({
    title: ({ productName }) => productName,
    fields: [
      ...productOnCard,
      ['仓库', 'warehouseName'],
      ['库区', 'warehouseAreaName'],
      ['库位', 'warehouseLocationName'],
      ['基本单位', 'basicUnitName'],
      availableOnCard,
    ],
  }),
  open: row => push(InventoryQueryDetailPage, { row }),
};

/**
 * These are compared with the `value` of the menu's entries, so they must match the numbers the
 * server gives its search types.
 */
const BY_PLACE = 0;
const BY_PRODUCT = 1;

export const InventoryQueryPage: Page = () => {
  // The label is written out here because the menu is loaded only when the user opens it.
  const [search, change] = useSearch<StockSearch & { type: EnumOption }>({
    type: { value: BY_PRODUCT, label: '按产品' },
  });
  const { value, label } = search.type;

  async function chooseType(bar: Element) {
    const types = await loadMenu('StockSearchTypeEnum');
    if (!types) return;
    const labels = types.map(type => type.label);
    const current = types.findIndex(type => type.value === value);
    // Closing the menu without a choice leads to `types[-1]`, which is undefined, so the next line
    // changes nothing.
    const type = types[(await showPopupWindow(bar, labels, current)) ?? -1];
    // Another type clears product and place, because `searchBody` would otherwise go on sending a
    // choice that the bar no longer shows. The same type keeps them and only loads again.
    if (type) change({ type, ...(type.value !== value && { product: null, place: null }) });
  }

  // The server may offer more types. The app can't search by them.
  const isKnownType = value === BY_PLACE || value === BY_PRODUCT;
  // The order of the spreads matters: an unknown type gets the product box first, then its picker
  // and scanner are replaced by functions that do nothing.
  return (
    <Screen title="库存查询">
      <StockSearchBar
        menu={label}
        onMenu={chooseType}
        {...(value === BY_PLACE ? placeBox : productBox)(search, change)}
        {...(!isKnownType && { onPick() {}, onScan() {} })}
      />
      <ListTab definition={stockItems} args={search} />
    </Screen>
  );
};

interface ReportSearch extends StockSearch {
  /** In the order in which they were chosen. */
  groups: readonly EnumOption[];
}

/** Each chosen group adds one field to the card. */
const groupFields: readonly (readonly [group: number, field: Field<StockReportItem>])[] = [
  [1, ['所属库区', 'warehouseAreaName']],
  [1, ['所属库位', 'warehouseLocationName']],
  [2, ['批次', 'batchNo']],
  [3, ['生产日期', 'produceDate', showDate]],
  [3, ['到期日', 'expirationDate', showDate]],
];

/**
 * The groups are sent in the order chosen, and as an empty array if there are none.
 */
const stockReport: ListDefinition<StockReportItem, ReportSearch, {}> = {
  title: '库存统计',
  load: pagedRows<StockReportItem, ReportSearch>(
    `${STOCKS_PATH}stock-report-list`,
    StockReportItem,
    search => ({
      stockGroupShow: search.groups.map(({ value }) => value),
      ...searchBody(search),
    }),
  ),
  // The added fields follow the order of `groupFields`, not the order of choice. Groups 3 and 1
  // give area, location, production date and expiry date. The card made here is called as a plain
  // function; rendered as an element, it would be a new component on each render and mount afresh.
  Card({ row, args: { groups } }) {
    const grouped = groupFields.filter(([group]) => groups.some(({ value }) => value === group));
    return recordCard<StockReportItem>({
      title: ({ productName }) => productName,
      fields: [
        ...productOnCard,
        ['基本单位', 'basicUnitName'],
        ['所属仓库', 'warehouseName'],
        ...grouped.map(([, field]) => field),
        availableOnCard,
      ],
    })({ row });
  },
  open: row => push(InventoryStatisticsDetailPage, { row }),
};

export const InventoryStatisticsPage: Page = () => {
  // No place is ever set on this page, so only the product and the groups narrow or shape the
  // result.
  const [search, change] = useSearch<ReportSearch>({ groups: [] });

  async function chooseGroups(bar: Element) {
    const all = await loadMenu('StockGroupShowEnum');
    if (!all) return;
    const labels = all.map(({ label }) => label);
    // The popup works with positions in the menu, so the chosen groups are looked up by value. One
    // that the menu no longer offers becomes -1.
    const current = search.groups.map(group => all.findIndex(({ value }) => value === group.value));
    const ticked = await showPopupTicks(bar, labels, current);
    // Turns positions back into entries and drops those without one. Even unchanged ticks load the
    // list again, through the counter in `useSearch`.
    change({ groups: ticked.flatMap(position => all[position] ?? []) });
  }

  // With no group chosen the joined text is empty, and the bar shows `menuHint` instead.
  return (
    <Screen title="库存统计">
      <StockSearchBar
        menu={search.groups.map(({ label }) => label).join(', ')}
        menuHint="统计维度"
        onMenu={chooseGroups}
        {...productBox(search, change)}
      />
      <ListTab definition={stockReport} args={search} />
    </Screen>
  );
};
