import { formatDateTime, showDate, showDateTime } from '#/core/format/dates';
import type { TokenScope } from '#/core/http/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { listPage } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { StatisticsConfirmDetailsPage, StatisticsNotConfirmDetailsPage } from '#/modules/attendance/pages';
import { ConfirmListItem } from '#/modules/attendance/records/ConfirmListItem';
import { push } from '#/stack';
import { NameBadge } from '#/ui/people/NameBadge';
import { Line, LinePairs } from '#/ui/rows/Line';

type Args = { userId: string; scope?: TokenScope };

const monthOf = ({ dateMonth }: ConfirmListItem) => formatDateTime(dateMonth, 'yyyy年MM月');
const isConfirmed = ({ isConfirm }: ConfirmListItem) => isConfirm === 1;

/** The user's monthly attendance sheets. */
export const confirmationList: ListDefinition<ConfirmListItem, Args, {}> = {
  title: '考勤确认',
  load: pagedRows(
    '/api/attendance-client/confirm/get-all-by-userId',
    ConfirmListItem,
    ({ userId }: Args) => ({ userId }),
  ),
  Card: ConfirmationCard,
  open: (row, { scope }) =>
    push(isConfirmed(row) ? StatisticsConfirmDetailsPage : StatisticsNotConfirmDetailsPage, {
      id: row.id ?? '',
      time: monthOf(row),
      scope,
    }),
  refreshOn: ['confirm_refresh'],
};

export const StatisticsConfirmPage = listPage(confirmationList);

function ConfirmationCard({ row }: { row: ConfirmListItem }) {
  return (
    <>
      <header className="flex items-center gap-10 border-line border-b pb-10">
        <NameBadge name={row.userName} size={42} />
        <div className="min-w-0 flex-1">
          <div className="flex items-baseline justify-between gap-8">
            <h3 className="shrink-0 text-15 font-medium">{monthOf(row)}考勤确认</h3>
            <span
              className={`truncate text-13 font-medium ${isConfirmed(row) ? 'text-faint' : 'text-warning'}`}
            >
              {row.isConfirmText}
            </span>
          </div>
          <p className="text-12 text-faint">{showDateTime(row.createDateTime)}</p>
        </div>
      </header>
      <LinePairs>
        <Line label="员工姓名">{row.userName}</Line>
        <Line label="考勤月份">{monthOf(row)}</Line>
        <Line label="确认方式">{row.confirmDateTime && (row.autoConfirm ? '自动确认' : '手动确认')}</Line>
        <Line label="确认日期">{showDate(row.confirmDateTime)}</Line>
      </LinePairs>
    </>
  );
}
