/*
 * Shows the log of stock movements as a filterable list of cards, with the totals of the query in
 * a bar at the bottom. The page holds the filter in state and hands it to `useList`, which loads
 * through the definition `movements`. The totals come in the same reply as the rows, so `load`
 * hangs them on each row and the page reads them back from the last one. Which cards are unfolded
 * is kept outside the components, keyed by the row object.
 */
import { useState } from 'react';
import { formatDouble } from '#/core/format/formats';
import { XHttp } from '#/core/http/XHttp';
import { useStore } from '#/core/Store';
import type { Field } from '#/kit/detail/Field';
import { FilterButton } from '#/kit/filter/FilterButton';
import { CardLines } from '#/kit/list/CardLines';
import type { ListDefinition } from '#/kit/list/definition';
import { ListRows } from '#/kit/list/ListRows';
import { useList } from '#/kit/list/useList';
import { ProductDetailPage } from '#/modules/production';
import { type StockLogItem, StockLogReply } from '#/modules/stock';
import { required } from '#/records/codec';
import { type Page, push, showOverlay } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { InboundOutboundRecordsFilterSheet } from './InboundOutboundRecordsFilterSheet';
import {
  hasAppliedCondition,
  type InboundOutboundRecordsFilter,
  logFilterBody,
  NO_LOG_FILTER,
} from './rules/logFilter';
import { loggedCost, loggedTime } from './rules/stockTexts';

type Amounts = NonNullable<StockLogReply['amountTo']>;

interface Movement extends StockLogItem {
  /** Movements have no id, and two of them can be equal in all values. */
  position: number;
  /** The totals of the whole query, as they came with this movement. */
  totals: Amounts | null;
}

/**
 * Used twice: as fields of a card, where the argument is the movement itself, and in the totals
 * bar, where it is the sum over the query. This works because both types carry the same property
 * names, so a field added here must exist in both.
 */
const amountFields: readonly (readonly [label: string, value: (amounts: Amounts) => string | undefined])[] = [
  ['入库数量', ({ inboundQuantity }) => formatDouble(inboundQuantity)],
  ['入库成本', ({ inboundCostText, inboundCost }) => loggedCost(inboundCostText, inboundCost)],
  ['出库数量', ({ outboundQuantity }) => formatDouble(outboundQuantity)],
  ['出库成本', ({ outboundCostText, outboundCost }) => loggedCost(outboundCostText, outboundCost)],
];

const firstFields: readonly Field<Movement>[] = [
  ['产品编码', 'productCode'],
  ['SKU编码', 'skuCode'],
  ['规格型号', 'specification'],
  ['辅助属性', 'auxiliaryAttributeName'],
  ['单据日期', 'orderDateText'],
  ['基本单位', 'basicUnitName'],
  ...amountFields,
];

const foldedFields: readonly Field<Movement>[] = [
  ['单据类型', 'outboundInboundTypeText'],
  ['单据编号', 'businessNo'],
  ['核算单位类型', 'checkUnitTypeText'],
  ['核算单位', 'checkUnitName'],
  ['所属仓库', 'warehouseName'],
  ['所属库区', 'warehouseAreaName'],
  ['所属库位', 'warehouseLocationName'],
  ['批次号', 'batchNo'],
  ['经办人', 'handledByName'],
  ['记录时间', 'creationTime', loggedTime],
  ['关联订单', 'stockSaleOrderNo'],
  ['关联项目', 'projectNo'],
  ['业务单据', 'sourceOrderNo'],
];

const movements: ListDefinition<Movement, InboundOutboundRecordsFilter, {}> = {
  title: '出入库记录',
  // The position is the only thing that tells two equal movements apart, so it serves as the key.
  keyOf: ({ position }) => String(position),
  async load({ body, skip, signal }, filter) {
    // `body` is spread last, so where it shares a key with the filter's body, its value is the one
    // sent.
    const { items, amountTo: totals } = await XHttp.postJson(
      '/api/wms/warehousestocklog/outinbound-list',
      { ...logFilterBody(filter), ...body },
      { as: required(StockLogReply), signal },
    );
    // Counting from `skip` keeps positions unique across pages: with a skip of 20, the third item
    // gets 20 + 2 = 22. The index alone would start at 0 again on each page and repeat keys.
    return { items: items.map((item, index) => ({ ...item, position: skip + index, totals })) };
  },
  Card: MovementCard,
};

/** Every movement of goods into and out of the warehouses. */
const InboundOutboundRecordsPage: Page = () => {
  const [filter, setFilter] = useState(NO_LOG_FILTER);
  const list = useList(movements, filter);
  // Undefined while the list has no rows, which also hides the totals bar. After a further page
  // has loaded, this row brings the totals of the newest reply.
  const last = useStore(list).rows.at(-1);

  async function chooseFilter() {
    const chosen = await showOverlay(InboundOutboundRecordsFilterSheet, { filter });
    // Without a result from the sheet, both the filter and the list stay as they are.
    if (!chosen) return;
    // The list loads again by itself only if the filter has changed.
    if (JSON.stringify(chosen) === JSON.stringify(filter)) await list.refresh();
    else setFilter(chosen);
  }

  return (
    <Screen
      title="出入库记录"
      action={<FilterButton isOn={hasAppliedCondition(filter)} onClick={chooseFilter} />}
    >
      <ListRows definition={movements} args={filter} list={list} />
      {last && <TotalsBar totals={last.totals} />}
    </Screen>
  );
};
export default InboundOutboundRecordsPage;

/**
 * Shows "--" when the reply had no totals or a value has no text. A sum of 0 still appears as "0",
 * because `??` replaces only null and undefined.
 */
const TotalsBar = ({ totals }: { totals: Amounts | null }) => (
  <BottomBar>
    <div className="grid w-full grid-cols-2 gap-x-8 gap-y-6 text-12">
      {amountFields.map(([label, value]) => (
        <p key={label} className="flex flex-wrap text-faint">
          合计{label}：<span className="font-medium text-brand">{(totals && value(totals)) ?? '--'}</span>
        </p>
      ))}
    </div>
  </BottomBar>
);

/** Remembers the unfolded cards, because the list removes a card that is scrolled out of sight. */
const unfolded = new WeakSet<Movement>();

function MovementCard({ row }: { row: Movement }) {
  const { productId, productName } = row;
  // Read only when the card mounts. The set compares by object, so a card scrolled back into view
  // finds its state, but rows from a new load are new objects and start folded.
  const [isUnfolded, setUnfolded] = useState(unfolded.has(row));

  function toggle() {
    // Both need the change: the set is for the next mount and causes no render, the state redraws
    // this card now.
    if (isUnfolded) unfolded.delete(row);
    else unfolded.add(row);
    setUnfolded(!isUnfolded);
  }

  // The folded fields stay mounted in a grid row of height 0, so that the height can be animated.
  // `invisible` also hides them from screen readers.
  return (
    <>
      <h3 className="text-15 font-medium">
        {productId ? (
          <button
            className="pressable -my-11 block h-44 max-w-full truncate text-brand"
            onClick={() => push(ProductDetailPage, { productId })}
          >
            {productName ?? '--'}
          </button>
        ) : (
          <span className="block truncate">{productName ?? '--'}</span>
        )}
      </h3>
      <CardLines of={row} fields={firstFields} />
      <div
        className={`grid transition-[grid-template-rows,visibility] duration-200 ease-in-out motion-reduce:transition-none ${isUnfolded ? 'grid-rows-[1fr]' : 'invisible grid-rows-[0fr]'}`}
      >
        <div className="overflow-hidden">
          <CardLines of={row} fields={foldedFields} />
        </div>
      </div>
      <button
        aria-expanded={isUnfolded}
        className="pressable mt-10 -mb-14 flex h-44 w-full items-center justify-center gap-4 border-line border-t text-13 text-brand"
        onClick={toggle}
      >
        {isUnfolded ? '收起' : '展开'}
        <ForwardIcon className={`size-14 ${isUnfolded ? '-rotate-90' : 'rotate-90'}`} />
      </button>
    </>
  );
}
