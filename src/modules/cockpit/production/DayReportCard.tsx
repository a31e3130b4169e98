import type { ComponentType, ReactNode } from 'react';
import { usePageLists } from '#/kit/list/usePageLists';
import { TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { ProductionReportDetailPage } from '#/modules/cockpit/pages';
import { SalesOrderDetailPage } from '#/modules/orders';
import { ProductDetailPage, ProductionWorkOrderDetailPage } from '#/modules/production';
import { push } from '#/stack';
import { ContractIcon, FileIcon, OrderIcon, WarehouseIcon } from '#/ui/icons';
import type { ProductionReportRecord } from './records/productionFigures';
import { costText, outputText } from './rules/figureTexts';

/** A work-order report of the day. An overdue one has a red frame. */
export function DayReportCard({ row: report }: { row: ProductionReportRecord }) {
  const { productionOrderNo: no, relationOrderNo, isOverdue } = report;
  const lists = usePageLists();
  return (
    <article
      className={`mx-12 mb-10 rounded-8 border-2 bg-white px-12 pt-4 pb-12 shadow-card ${isOverdue ? 'border-danger' : 'border-transparent'}`}
    >
      <Link
        Icon={FileIcon}
        label="报工单编号："
        text={report.workOrderReportNo}
        id={report.workOrderReportId}
        open={reportId => push(ProductionReportDetailPage, { reportId })}
      />
      <Link
        Icon={WarehouseIcon}
        label="主产品："
        text={report.productInfo}
        id={report.productId}
        open={productId => push(ProductDetailPage, { productId })}
      />
      <Link
        Icon={ContractIcon}
        label="关联工单："
        text={no}
        id={report.productionOrderId}
        open={id => lists.rereadAfter(push(ProductionWorkOrderDetailPage, { id, no: no ?? '' }))}
      >
        {isOverdue && <span className="shrink-0 rounded-4 bg-danger px-5 text-11 text-white">逾期</span>}
      </Link>
      <Link
        Icon={OrderIcon}
        label="关联订单："
        text={relationOrderNo}
        id={relationOrderNo}
        open={id => push(SalesOrderDetailPage, { id })}
      />
      <div className="mt-4 mb-8">
        <FigureTile label="主产品报工数量/合格品数量">
          {`${outputText(report.workReportQuantity)}/${outputText(report.qualifiedQuantity)}`}
        </FigureTile>
      </div>
      <TileGrid>
        <FigureTile label="主产品单位总成本">{costText(report.unitTotalCost)}</FigureTile>
        <FigureTile label="主产品良品率">{outputText(report.yieldRate)}</FigureTile>
      </TileGrid>
    </article>
  );
}

interface LinkProps {
  Icon: ComponentType<{ className?: string }>;
  label: string;
  text: string | null;
  /** Without an id the link is disabled. */
  id: string | null;
  open(id: string): unknown;
  children?: ReactNode;
}

const Link = ({ Icon, label, text, id, open, children }: LinkProps) => (
  <button
    disabled={!id}
    className={`flex min-h-44 w-full items-center gap-4 text-left text-13 ${id ? 'pressable' : ''}`}
    onClick={() => id && open(id)}
  >
    <Icon className="size-15 shrink-0 text-faint" />
    <span className="shrink-0 text-soft">{label}</span>
    <span className={`min-w-0 ${id ? 'text-brand' : 'text-soft'}`}>{text || '--'}</span>
    {children}
  </button>
);
