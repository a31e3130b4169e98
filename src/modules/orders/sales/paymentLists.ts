// 回款计划 and 回款. Each is a page with all rows, and a tab with those of one order.

import { showDate, showDateTime } from '#/core/format/dates';
import { formatReal, formatTwoDecimals } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import type { ListDefinition } from '#/kit/list/definition';
import { listPage } from '#/kit/list/ListPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { ReturnedPlanMoneyItem, ReturnMoneyModerItem } from '#/modules/customers';
import type { Kind } from '#/records/codec';

interface OfOrder {
  orderNo?: string | null;
}

interface MoneyList<Row> {
  title: string;
  paths: { all: string; ofOrder: string };
  as: Kind<Row, unknown>;
  heading(row: Row): string | null;
  fields: readonly Field<Row>[];
}

const moneyList = <Row>({
  title,
  paths,
  as,
  heading,
  fields,
}: MoneyList<Row>): ListDefinition<Row, OfOrder, {}> => ({
  title,
  load: pagedRows<Row, OfOrder>(
    ({ orderNo }) => (orderNo ? paths.ofOrder : paths.all),
    as,
    ({ orderNo }: OfOrder) => (orderNo ? { orderNo } : {}),
  ),
  Card: recordCard({ title: heading, fields }),
});

export const paymentPlanList = moneyList<ReturnedPlanMoneyItem>({
  title: '回款计划',
  paths: { all: '/api/returned-money-plan/list', ofOrder: '/api/returned-money-plan/list-orderno' },
  as: ReturnedPlanMoneyItem,
  heading: ({ periodText }) => periodText,
  fields: [
    ['客户名称', 'customerName'],
    ['计划回款方式', 'planMethodName'],
    ['计划回款比例', ({ ratio }) => `${ratio === null ? '--' : formatReal(ratio)}%`],
    ['计划回款金额', 'planMoney', formatTwoDecimals],
    ['本位币计划回款金额', 'baseCurrencyPlanMoney', formatTwoDecimals],
    ['计划回款日期', 'planTime', showDate],
    ['本期完成状态', 'completionStatusText'],
  ],
});

export const paymentList = moneyList<ReturnMoneyModerItem>({
  title: '回款',
  paths: { all: '/api/returnmoney/list', ofOrder: '/api/returnmoney/list-orderno-planid' },
  as: ReturnMoneyModerItem,
  heading: ({ returnedNo }) => returnedNo,
  fields: [
    ['回款金额', 'returnedAmount', formatTwoDecimals],
    ['回款币别', 'currencyTypeName'],
    ['汇率', 'exchangeRate', formatTwoDecimals],
    ['本位币回款金额', 'baseCurrencyAmount', formatTwoDecimals],
    ['回款日期', 'returnedTime', showDate],
    ['回款方式', 'planMethodName'],
    ['创建人', 'createUserName'],
    ['创建时间', 'creationTime', showDateTime],
  ],
});

export const ReturnedMoneyPlanPage = listPage(paymentPlanList);
export const ReturnMoneyPage = listPage(paymentList);
