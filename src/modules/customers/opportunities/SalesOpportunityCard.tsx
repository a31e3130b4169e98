import { showDate } from '#/core/format/dates';
import { fixed } from '#/core/format/decimal';
import { usePageLists } from '#/kit/list/usePageLists';
import { SalesOpportunityAddPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { line } from '#/ui/icons';
import { Pill } from '#/ui/labels/Pill';
import { Line } from '#/ui/rows/Line';
import type { SalesOpportunityItem } from './records/opportunities';
import { hasEnded } from './rules/stages';

const PencilIcon = line(<path d="M4 20l1-4.5L16.5 4 20 7.5 8.5 19ZM14 6.5l3.5 3.5" />);

const RESULT_COLOURS: Record<number, string> = { 1: '#4977FC', 2: '#FF5F1F', 3: '#FF991C' };
const STAGE_COLOURS = '#A7ABB0 #9BD100 #5E6FC4 #3BB346 #05A4B6 #C96FD1 #885BD2 #F0B114 #00776F #0063A7'.split(
  ' ',
);

/** The result of the opportunity, or its stage while it has none. */
function Progress({ salesResult, salesResultTest, salesPhaseName, index }: SalesOpportunityItem) {
  return salesResult === null ? (
    <Pill colour={STAGE_COLOURS[index ?? 0] ?? '#A0A0A0'}>{salesPhaseName ?? '初步洽谈'}</Pill>
  ) : (
    <Pill colour={RESULT_COLOURS[salesResult] ?? '#A7ABB0'}>{salesResultTest ?? '商务谈判'}</Pill>
  );
}

/** A tap on the number opens the form. */
export function SalesOpportunityCard({ row }: { row: SalesOpportunityItem }) {
  const lists = usePageLists();
  return (
    <>
      <header className="flex items-center justify-between gap-8">
        <button
          className="roomy pressable flex min-w-0 items-center gap-6 text-left text-15 font-medium"
          onClick={event => {
            event.stopPropagation();
            void lists.rereadAfter(push(SalesOpportunityAddPage, { id: row.id }));
          }}
        >
          <span className="min-w-0">{row.salesOpportunitiesNo ?? '--'}</span>
          {!hasEnded(row) && <PencilIcon className="size-16 shrink-0 text-brand" />}
        </button>
        <Progress {...row} />
      </header>
      {/* Above the touch area of the number's button: a tap on the name opens the opportunity. */}
      <div className="relative">
        <Line oneLine label="商机名称">
          {row.salesOpportunitiesName || null}
        </Line>
      </div>
      <Line oneLine label="关联客户">
        {row.customerName}
      </Line>
      <div className="flex items-baseline gap-8">
        <div className="min-w-0 flex-1">
          <Line oneLine label="负责人">
            {row.masterUserName}
          </Line>
        </div>
        <span className="text-15 font-medium text-brand">¥{fixed(row.totalAmount, 2)}</span>
      </div>
      <Line label="预计成交日期">{showDate(row.expectedTransactionDate)}</Line>
    </>
  );
}
