/*
 * Full-screen pickers for warehouses, suppliers, places, products and employees. A list definition
 * holds the search hint, the loader and the card; a list object holds what is loaded, searched and
 * chosen, and the screens read it through `useStore`. The warehouse, supplier and place pickers
 * are built whole by `onePicker`. The two product pages share one definition and one screen, and
 * answer through `close` when a button is pressed. The employee page has no confirm step.
 */
import { type ReactNode, useEffect } from 'react';
import { formatReal } from '#/core/format/formats';
import { useStore } from '#/core/Store';
import type { ListDefinition } from '#/kit/list/definition';
import { ListRows } from '#/kit/list/ListRows';
import type { PagedList } from '#/kit/list/PagedList';
import { type OnePickerPage, onePicker, TickList } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { SearchBar } from '#/kit/list/SearchBar';
import { pagedRows } from '#/kit/list/serverRows';
import { useList } from '#/kit/list/useList';
import { type EmployeeList, loadMatchingEmployees } from '#/modules/people';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ForwardIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { ProductAndSkuItem } from './records/catalogue';
import { SupplierQueryListItem } from './records/suppliers';
import { WarehouseListItem, WarehouseLocation } from './records/warehouses';
import { CATALOGUE_PATH, ENABLED_PRODUCTS, PLACES_PATH, WAREHOUSES_PATH } from './requests';
import { scannedProduct } from './rules/scanned';

export const SelectWarehouseListPage = onePicker<WarehouseListItem>({
  title: '选择仓库',
  search: { hint: '请输入仓库名称', name: 'warehouseName' },
  load: pagedRows(WAREHOUSES_PATH, WarehouseListItem, { status: 1 }),
  Card: recordCard({
    title: ({ warehouseName }) => warehouseName,
    fields: [
      ['仓库编码', 'warehouseNo'],
      ['仓管', 'masterUserName'],
      ['仓库分类', 'warehouseTypeName'],
      ['地址', 'detailedAddress'],
      ['联系电话', 'phoneNumber'],
      ['库位管理', 'isWarehouseAreaText'],
      ['负库存', 'isNegativeInventoryText'],
    ],
  }),
});

export const SelectSupplierPage = onePicker<SupplierQueryListItem>({
  title: '选择供应商',
  search: { hint: '请输入供应商名称或编号搜索', name: 'supplierNoOrName' },
  load: pagedRows('/api/supplier/query-list', SupplierQueryListItem),
  Card: recordCard({
    title: ({ supplierName }) => supplierName,
    fields: [
      ['供应商编号', 'supplierNo'],
      ['等级', 'supplierGradeText'],
      ['类型', 'supplierType'],
      ['状态', 'supplierStatusText'],
    ],
  }),
});

/** Which places are offered. Without a warehouse, the places of all warehouses. */
export interface PlacesQuery {
  /**
   * Null and '' both mean no warehouse: the query turns them into undefined, and does the same for
   * `skuId`. `inboundPlaceRow` relies on this, as it passes '' for a missing id.
   */
  warehouseId?: string | null;
  skuId?: string | null;
  isLocationLog?: boolean;
  isEnable?: boolean;
}

export const SelectWarehouseLocationsPublicPage = onePicker<WarehouseLocation, PlacesQuery>({
  title: '选择库位',
  search: { hint: '请输入库位编码', name: 'code' },
  load: pagedRows<WarehouseLocation, PlacesQuery>(PLACES_PATH, WarehouseLocation, query => ({
    isLocationLog: query.isLocationLog,
    isEnable: query.isEnable,
    warehouseId: query.warehouseId || undefined,
    skuId: query.skuId || undefined,
  })),
  Card: recordCard({
    title: ({ name }) => name,
    fields: [
      ['库位编码', 'code'],
      ['所属库区', 'warehouseAreaName'],
      ['所属仓库', 'warehouseName'],
      ['容积限制', 'volumeLengthWidthHeightText'],
      ['已用容积', 'usedVolumeWidth', formatReal],
      ['承重限制', 'bearingMax', formatReal],
      ['已用承重', 'usedBearing', formatReal],
      ['货品混装', 'mixedLoadingIsSwitchText'],
      ['货品数量', 'realTimeStockCount', formatReal],
    ],
  }),
});

const catalogue: ListDefinition<ProductAndSkuItem, {}, {}> = {
  title: '选择产品',
  search: { hint: '请输入产品名称、编号、辅助属性、SKU、规格型号搜索', name: 'text' },
  // Marks are compared by this key, so rows that share it are marked together. If `skuId` is null
  // or '', `skuCode` takes its place.
  keyOf: ({ skuId, skuCode }) => skuId || skuCode,
  load: pagedRows(CATALOGUE_PATH, ProductAndSkuItem, ENABLED_PRODUCTS),
  Card: recordCard({
    title: ({ productName }) => productName,
    fields: [
      ['产品编码', 'productCode'],
      ['所属类型', 'productTypeText'],
      ['规格型号', 'specification'],
      ['辅助属性', 'skuName'],
      ['SKU编码', 'skuCode'],
    ],
  }),
};

function CatalogueScreen({ list, children }: { list: PagedList<ProductAndSkuItem>; children: ReactNode }) {
  const { keyOf } = list.options;
  // Compared by key, not by object: a row that a new search loads again, or the `current` row
  // handed in by the caller, can be a different object but must still show its mark.
  const marked = new Set(useStore(list).chosen.map(keyOf));
  return (
    <Screen title="选择产品">
      <TickList
        definition={catalogue}
        args={{}}
        list={list}
        isChosen={row => marked.has(keyOf(row))}
        onTap={list.toggle}
      />
      <BottomBar>{children}</BottomBar>
    </Screen>
  );
}

/** Answers null if the user confirms with no product marked. */
export const SelectProductAndSkuPage: OnePickerPage<ProductAndSkuItem> = ({ current, search }) => {
  // The caller can tell three endings apart: a product, null if it was confirmed with nothing
  // marked, and undefined from 取消.
  const { close } = usePage<ProductAndSkuItem | null>();
  // `current` is marked from the start, so confirming at once answers it again.
  const list = useList(catalogue, {}, { chosen: current ? [current] : [], search });
  const { chosen } = useStore(list);
  return (
    <CatalogueScreen list={list}>
      <Button quiet onClick={() => close()}>
        取消
      </Button>
      <Button onClick={() => close(chosen[0] ?? null)}>确定</Button>
    </CatalogueScreen>
  );
};

/** With `initialSearchText`, such as a scanned code, the product is marked from the start if the code fits only one. */
export const SelectManyProductsPage: Page<{ initialSearchText?: string }, readonly ProductAndSkuItem[]> = ({
  initialSearchText: code,
}) => {
  const { close } = usePage<readonly ProductAndSkuItem[]>();
  const list = useList(catalogue, {}, { choosesMany: true, search: code });
  const { chosen, total = 0, isLoaded } = useStore(list);
  // Runs when loading ends, not on each tap: `chosen` is left out of the dependencies, since
  // otherwise the user could not unmark the product that was found.
  useEffect(() => {
    const { rows, search, total } = list.state;
    // If the user has searched for something else meanwhile, their marks are left alone.
    if (!isLoaded || !code || search !== code) return;
    // The last argument tells whether the loaded rows are all there is. With 1 row of a total of 1
    // it is true; with 20 rows of a total of 45 it is false, as another match may be on a later
    // page. A missing total counts as 0 and gives true.
    const hit = scannedProduct(rows, code, (total ?? 0) <= rows.length);
    if (hit) list.set({ chosen: [hit] });
  }, [list, isLoaded, code]);
  return (
    <CatalogueScreen list={list}>
      <span className="self-center whitespace-nowrap text-soft">
        已选 ({chosen.length}/{total})
      </span>
      <Button onClick={() => close(chosen)}>确定</Button>
    </CatalogueScreen>
  );
};

const employees: ListDefinition<EmployeeList, {}, {}> = {
  title: '选择人员',
  search: { hint: '请输入姓名搜索' },
  endsBy: 'one-page',
  async load({ search, signal }) {
    // The text goes out trimmed, so a search for ' Li ' asks for 'Li'. The `signal` is passed on
    // so that a search that is no longer wanted can be aborted.
    const found = await loadMatchingEmployees(search.trim(), signal);
    return { items: found.employeeList };
  },
  Card: ({ row: { name, postName } }) => (
    <div className="flex items-center gap-8">
      <div className="min-w-0 flex-1">
        <h3 className="truncate text-15">{name ?? '--'}</h3>
        {postName && <p className="mt-4 truncate text-12 text-faint">{postName}</p>}
      </div>
      <ForwardIcon className="size-18 text-faint" />
    </div>
  ),
};

/** A tap chooses the employee at once. Documents store `userId`, or `id` if there is none. */
export const SelectWmsEmployeePage: Page<{}, EmployeeList> = () => {
  const { close } = usePage<EmployeeList>();
  const list = useList(employees, {});
  const { search } = useStore(list);
  // An empty list has two meanings: nothing was searched yet, or nobody matches. `open` is added
  // to the definition below, not above, because it needs this page's `close`.
  const emptyText = search ? '未找到人员' : '请输入姓名搜索';
  return (
    <Screen title="选择人员">
      <SearchBar definition={employees} args={{}} list={list} />
      <ListRows
        definition={{ ...employees, emptyText, open: async row => close(row) }}
        args={{}}
        list={list}
      />
    </Screen>
  );
};
