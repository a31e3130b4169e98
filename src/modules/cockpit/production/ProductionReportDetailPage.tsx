import { type MouseEvent, useState } from 'react';
import { detailPage } from '#/kit/detail/detailPage';
import { FiguresCard, TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { loadReportCosts } from '#/modules/cockpit/requests';
import { Empty } from '#/ui/page/Empty';
import { Line } from '#/ui/rows/Line';
import type { ProductionReportDetail, ProductionReportProduct } from './records/productionFigures';
import { cellRuns } from './rules/cellRuns';
import { costText, outputText } from './rules/figureTexts';

interface Column {
  title: string;
  show(product: ProductionReportProduct): string | null;
  /** Rows next to each other share a cell if these values are equal. */
  sharedBy?: readonly (keyof ProductionReportProduct)[];
}

const columns: readonly Column[] = [
  { title: '产品类型', show: product => product.outPutType, sharedBy: ['outPutType'] },
  { title: '产品', show: product => product.productName, sharedBy: ['skuId', 'productName'] },
  {
    title: '良品率',
    show: product => outputText(product.yieldRate),
    sharedBy: ['skuId', 'productName', 'yieldRate'],
  },
  { title: '合格特性', show: product => product.qualifiedType },
  { title: '产出数量', show: product => outputText(product.outputQuantity) },
];

const costs = [
  ['总成本', 'unitTotalCost'],
  ['物料成本', 'unitMaterialCost'],
  ['人工成本', 'unitLaborCost'],
  ['设备损耗', 'unitLossCost'],
  ['设备用电', 'unitElectricityCost'],
  ['其他成本', 'unitOtherCost'],
] as const;

export default detailPage<ProductionReportDetail, { reportId: string }>({
  title: '报工单详情',
  load: ({ reportId }, signal) => loadReportCosts(reportId, signal),
  Content: Report,
});

function Report({ of: report }: { of: ProductionReportDetail }) {
  const [selected, setSelected] = useState(0);
  const product = report.products[selected];
  return (
    <div className="pt-10">
      <FiguresCard title="基础信息">
        <Line label="报工单编号">{report.workOrderReportNo}</Line>
        <Line label="工单编号">{report.productionOrderNo}</Line>
      </FiguresCard>
      <FiguresCard title="产品信息">
        <ProductTable products={report.products} selected={selected} onSelect={setSelected} />
      </FiguresCard>
      <FiguresCard title="单位成本信息（本位币）">
        {product && costs.some(([, key]) => product[key] !== null) ? (
          <TileGrid>
            {costs.map(([label, key]) => (
              <FigureTile key={key} label={label}>
                {costText(product[key])}
              </FigureTile>
            ))}
          </TileGrid>
        ) : (
          <Empty compact />
        )}
      </FiguresCard>
    </div>
  );
}

interface ProductTableProps {
  products: readonly ProductionReportProduct[];
  selected: number;
  onSelect(index: number): void;
}

function ProductTable({ products, selected, onSelect }: ProductTableProps) {
  const runs = columns.map(
    ({ sharedBy }) =>
      sharedBy && cellRuns(products.map(one => JSON.stringify(sharedBy.map(key => one[key])))),
  );

  /** A shared cell covers several products. Select the one at the height of the tap. */
  function selectAt({ currentTarget, clientY }: MouseEvent<HTMLTableSectionElement>) {
    const index = [...currentTarget.rows].findIndex(row => clientY <= row.getBoundingClientRect().bottom);
    onSelect(index < 0 ? products.length - 1 : index);
  }

  return (
    <div className="no-bars overflow-x-auto">
      <table className="w-full text-center text-12">
        <thead>
          <tr>
            {columns.map(({ title }) => (
              <th key={title} className="h-36 whitespace-nowrap border border-line bg-page px-4 font-medium">
                {title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody onClick={selectAt}>
          {products.map((product, index) => (
            <tr key={index} aria-selected={index === selected} className="h-44">
              {columns.map(({ title, show }, column) => {
                const rows = runs[column]?.[index] ?? 1;
                const isSelected = selected >= index && selected < index + rows;
                return (
                  rows > 0 && (
                    <td
                      key={title}
                      rowSpan={rows}
                      className={`border border-line px-4 ${isSelected ? 'bg-brand-soft' : ''}`}
                    >
                      {show(product) ?? '--'}
                    </td>
                  )
                );
              })}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
