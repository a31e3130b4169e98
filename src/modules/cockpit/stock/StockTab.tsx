import { useState } from 'react';
import { CountingAmount } from '#/modules/cockpit/figures/CountingAmount';
import { Dashboard, FiguresCard, HeroCard, TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { EyeButton } from '#/modules/cockpit/figures/EyeButton';
import { FigureLabel } from '#/modules/cockpit/figures/FigureLabel';
import { FittedText } from '#/modules/cockpit/figures/FittedText';
import { RatioBar, ShareMark } from '#/modules/cockpit/figures/RatioBar';
import { WarehouseAgeDetailPage, WarehouseInOutDetailPage } from '#/modules/cockpit/pages';
import { loadWarehouseOverview } from '#/modules/cockpit/requests';
import { push } from '#/stack';
import { BarChart } from './BarChart';
import type { WarehouseAge, WarehouseOverview } from './records/stockFigures';
import { stockQuantityText } from './rules/stockQuantityText';

const movements = [
  {
    tab: 0,
    label: '今日入库总值',
    key: 'todayInboundTotalValue',
    colour: '#2a72f9',
    help: '今日入库总值：今日入库的所有产品的本位币成本总和',
  },
  {
    tab: 1,
    label: '今日出库总值',
    key: 'todayOutboundTotalValue',
    colour: '#3fbffa',
    help: '今日出库总值：今日出库的所有产品的本位币成本总和',
  },
] as const;

/** From the youngest stock to the oldest. All later groups are red. */
const ageColours = ['#3fa10e', '#0e9f9f', '#c98a00', '#e8730c'];

export const StockTab = () => (
  <Dashboard load={loadWarehouseOverview}>
    {overview => {
      const ages = overview.warehouseAges;
      const none = <p className="py-30 text-center text-13 text-faint">暂无库龄数据</p>;
      return (
        <>
          <Inventory overview={overview} />
          <FiguresCard title="库龄">{ages.length ? <AgeGroups ages={ages} /> : none}</FiguresCard>
          <FiguresCard title="统计">{ages.length ? <BarChart bars={ages.map(barOf)} /> : none}</FiguresCard>
        </>
      );
    }}
  </Dashboard>
);

const barOf = ({ title, cost, costText }: WarehouseAge) => ({
  label: title,
  value: cost,
  hint: `${title}\n库存成本：${costText.trim() || cost}`,
});

function Inventory({ overview }: { overview: WarehouseOverview }) {
  const [isShown, setShown] = useState(false);
  const amount = (
    label: string,
    key: Extract<keyof WarehouseOverview, `${string}Value`>,
    className: string,
  ) => (
    <CountingAmount
      label={label}
      value={overview[key]}
      text={overview[`${key}Text`]}
      format="stock"
      isHidden={!isShown}
      className={className}
    />
  );
  return (
    <HeroCard>
      <EyeButton what="库存金额" isShown={isShown} onChange={setShown} />
      <FigureLabel label="库存总值" help="库存总值：在库产品的本位币成本总和" className="text-13" />
      {amount('库存总值', 'inventoryTotalValue', 'mt-4 text-[26px] font-semibold')}
      <div className="mt-10 rounded-8 bg-white px-12 pt-12 pb-8 text-ink">
        <RatioBar
          label="今日出入库比例"
          shares={movements.map(({ key, colour }) => ({ value: overview[key], colour }))}
        />
        <TileGrid>
          {movements.map(({ tab, label, key, colour, help }) => (
            <div key={key} className="mt-12 min-w-0">
              <div className="flex items-center">
                <ShareMark colour={colour} />
                <FigureLabel label={label} help={help} />
              </div>
              {amount(label, key, 'text-16 font-medium')}
              <button
                aria-label={`${label}明细`}
                className="roomy pressable my-4 rounded-4 bg-brand-soft px-8 text-12 text-brand leading-22"
                onClick={() => push(WarehouseInOutDetailPage, { start: tab })}
              >
                明细
              </button>
            </div>
          ))}
        </TileGrid>
      </div>
    </HeroCard>
  );
}

const AgeGroups = ({ ages }: { ages: readonly WarehouseAge[] }) => (
  <TileGrid>
    {ages.map(({ title, costText, quantity, quantityText }, index) => (
      <button
        key={index}
        className="pressable min-w-0 rounded-6 border border-line px-10 py-8 text-left"
        onClick={() => push(WarehouseAgeDetailPage, { ages, start: index })}
      >
        <span className="flex items-center justify-between gap-4 text-12">
          <span className="truncate text-soft">{title}</span>
          <span className="shrink-0 rounded-4 bg-brand-soft px-5 text-11 text-brand">明细</span>
        </span>
        <span className="block text-danger" style={{ color: ageColours[index] }}>
          <FittedText className="min-h-24 text-16 font-semibold">{costText}</FittedText>
        </span>
        <FittedText className="text-11 text-faint">
          数量 {quantityText || stockQuantityText(quantity, 2)}
        </FittedText>
      </button>
    ))}
  </TileGrid>
);
