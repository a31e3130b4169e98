import { useState } from 'react';
import { currentDay } from '#/core/format/months';
import { useStore } from '#/core/Store';
import { Rows } from '#/kit/list/Rows';
import { useList } from '#/kit/list/useList';
import { TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { loadProductionSummary, loadReportsOfDay } from '#/modules/cockpit/requests';
import { ForwardIcon } from '#/ui/icons';
import { pickDate } from '#/ui/overlays/overlays';
import { ExpandableSection } from '#/ui/page/ExpandableSection';
import { DayReportCard } from './DayReportCard';
import type { ProductionDailySummary, ProductionReportRecord } from './records/productionFigures';
import { dayStartWithOffset } from './rules/dayStart';
import { costText, outputText } from './rules/figureTexts';

type Figure = readonly [
  label: string,
  key: keyof ProductionDailySummary,
  show: typeof costText,
  help: string,
  ground?: string,
];

const figures: readonly Figure[] = [
  ['工序报工数量', 'processReportQty', outputText, '统计日期内的工序报工数量，按报工日期统计'],
  ['工单报工数量', 'workOrderReportQty', outputText, '统计日期内的工单报工数量，按报工日期统计'],
  ['日产出数量', 'outPutDayQty', outputText, '统计日期内的工单报工产出品的数量'],
  [
    '日生产总值',
    'productionDayTotal',
    costText,
    '统计日期内的工单报工产品出的总产值（本位币），公式=（产出品数量*优先（不含税参考销售价，最近一次销售订单（已审核、正常）分录.本位币不含税单价））',
  ],
  ['物料成本', 'materialCost', costText, '统计日期内的工单报工产品出的物料成本（本位币），物料成本合计'],
  ['总成本', 'totalCost', costText, '统计日期内的工单报工产品出的总成本（本位币），总成本合计'],
  [
    '创造利润-物料成本核算',
    'materialConstProfit',
    costText,
    '统计日期内的按照物料成本口径核算的创造利润（本位币），公式=（生产总值-物料成本）',
    'bg-brand-deep',
  ],
  [
    '创造利润-总成本核算',
    'totalCostProfit',
    costText,
    '统计日期内的按照总成本口径核算的创造利润（本位币），公式=（生产总值-总成本）',
    'bg-success-deep',
  ],
];

/** One day of production: its figures, and its work-order reports. */
export function ProductionTab() {
  const [day, setDay] = useState(currentDay);
  const [summary, setSummary] = useState<ProductionDailySummary>();
  const [showsFigures, setShowsFigures] = useState(true);
  const [showsReports, setShowsReports] = useState(true);
  const list = useList<ProductionReportRecord, { date: string }, {}>(
    {
      title: '工单报工日报表',
      // The figures come with the first page, so that both always belong to the same day.
      async load({ body, skip, signal }, { date }) {
        const [figuresOfDay, page] = await Promise.all([
          skip === 0 && loadProductionSummary(date, signal),
          loadReportsOfDay(date, body, signal),
        ]);
        if (figuresOfDay && !signal.aborted) setSummary(figuresOfDay);
        return page;
      },
      endsBy: 'total',
      keyOf: report => report.workOrderReportId,
      Card: DayReportCard,
    },
    { date: dayStartWithOffset(day) },
  );
  const { total = 0, isLoaded, failed } = useStore(list);

  const dayButton = (
    <button
      aria-label={`日期 ${day}`}
      className="pressable flex h-44 items-center gap-2 text-13 text-brand"
      onClick={async () => setDay((await pickDate('请选择日期', day)) ?? day)}
    >
      {day.replaceAll('-', '/')}
      <ForwardIcon className="size-12 rotate-90" />
    </button>
  );
  const head = (
    <>
      <div className="mx-12 rounded-8 bg-white px-12 shadow-card">
        <ExpandableSection
          title="生产产值日报表"
          trailing={dayButton}
          expanded={showsFigures}
          onExpansionChanged={setShowsFigures}
        >
          <TileGrid>
            {figures.map(([label, key, show, help, ground]) => (
              <FigureTile key={key} label={label} help={help} ground={ground}>
                {show(summary?.[key])}
              </FigureTile>
            ))}
          </TileGrid>
        </ExpandableSection>
      </div>
      <div className="h-54 px-24 pt-6">
        <ExpandableSection
          title="工单报工日报表"
          titleSuffix={`（${total}）`}
          expanded={showsReports}
          onExpansionChanged={setShowsReports}
        >
          {null}
        </ExpandableSection>
      </div>
    </>
  );
  // While the reports are folded away, don't draw the list. It would load more pages.
  if (isLoaded && !showsReports) return <div className="overflow-y-auto pt-10">{head}</div>;
  return (
    <>
      {/* If a day can't be loaded, the user can still choose another one. */}
      {!isLoaded && failed && <div className="flex justify-center pt-10">{dayButton}</div>}
      <Rows list={list} head={head}>
        {report => <DayReportCard row={report} />}
      </Rows>
    </>
  );
}
