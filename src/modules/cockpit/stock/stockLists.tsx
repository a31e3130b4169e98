import { useState } from 'react';
import { fixed } from '#/core/format/decimal';
import { XHttp } from '#/core/http/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab, listTab } from '#/kit/list/ListPage';
import { TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { required } from '#/records/codec';
import { ForwardIcon } from '#/ui/icons';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { type WarehouseAge, type WarehouseProductDetail, WarehouseProductRows } from './records/stockFigures';
import { stockQuantityText } from './rules/stockQuantityText';
import { ageQuery, type WarehouseDetailQuery } from './rules/stockQuery';

interface Row extends WarehouseProductDetail {
  /** Its place in the list, because the server sends no ids. Two rows can have equal values. */
  id: string;
}

const products: ListDefinition<Row, WarehouseDetailQuery> = {
  title: ({ type }) => (type === 0 ? '今日入库' : '今日出库'),
  async load({ body, skip, signal }, query) {
    const { items, totalCount } = await XHttp.postJson(
      '/api/mcs/warehouse-statistics/data-details',
      { ...query, ...body },
      { as: required(WarehouseProductRows), signal },
    );
    return { items: items.map((row, index) => ({ ...row, id: String(skip + index) })), totalCount };
  },
  pageSize: 20,
  endsBy: 'total',
  Card({ row }) {
    const code = row.productCode.trim() || row.skuCode.trim();
    const model = row.specification.trim() || row.skuName.trim();
    return (
      <>
        <h3 className="truncate text-15 font-medium">{row.productName.trim() || '--'}</h3>
        <p className="mb-8 text-12 text-faint">{[code, model].filter(Boolean).join(' / ') || '--'}</p>
        <TileGrid>
          <FigureTile label={row.basicUnitName ? `数量（${row.basicUnitName}）` : '数量'}>
            {stockQuantityText(row.quantity, 4)}
          </FigureTile>
          <FigureTile label="成本">{fixed(row.cost, 2)}</FigureTile>
        </TileGrid>
      </>
    );
  },
};

export const WarehouseInOutDetailPage = ({ start }: { start: 0 | 1 }) => (
  <Screen title="出入库">
    <TabPages tabs={[listTab(products, { type: 0 }), listTab(products, { type: 1 })]} start={start} even />
  </Screen>
);

export function WarehouseAgeDetailPage({ ages, start }: { ages: readonly WarehouseAge[]; start: number }) {
  const [selected, setSelected] = useState(start);
  const age = ages[selected]!;
  const choose = async (bar: Element) =>
    setSelected(
      (await showPopupWindow(
        bar,
        ages.map(({ title }) => title),
        selected,
      )) ?? selected,
    );
  return (
    <Screen title="库龄详情">
      <button
        className="pressable flex h-44 shrink-0 items-center justify-center gap-4 border-line border-t bg-white"
        onClick={event => choose(event.currentTarget)}
      >
        {age.title}
        <ForwardIcon className="size-14 rotate-90 text-faint" />
      </button>
      <ListTab definition={products} args={ageQuery(age)} />
    </Screen>
  );
}
