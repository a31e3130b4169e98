/*
 * Describes the dashboard totals, reminders and performance targets. Most figures are kept as
 * text, with '0' for a missing one, so that the server's decimals are not lost by passing through
 * a number.
 */
import { orElse, type RecordOf, record } from '#/records/codec';
import { asText } from '#/records/lenient';

/** A figure is kept as the server writes it: "1200.0". */
const figure = orElse(asText, '0');

export const OpportunityReport = record('OpportunityReport', { totalNumber: figure, reportMoney: figure });
export const ContractStatistics = record('ContractStatistics', { contractCount: figure });
export const OrderStatistics = record('OrderStatistics', { orderCount: figure, orderAmount: figure });

/**
 * Merged into one flat object with the brief, opportunity, contract and order results, so its keys
 * must differ from theirs or the later result would overwrite the earlier.
 */
export const ReturnedMoneyReport = record('ReturnedMoneyReport', {
  baseCurrencyPlanMoney: figure,
  baseCurrencyPlanMoneyed: figure,
  baseCurrencyPlanMoneying: figure,
  baseCurrencyAmount: figure,
});

/** The first four count customers by the days since their last visit. */
export const CrmReminders = record('CrmReminders', {
  lessThan_14: figure,
  lessThan_30: figure,
  lessThan_60: figure,
  greaterThan_60: figure,
  contractDueSoon: figure,
  contractExpired: figure,
  returnedMoneyDueSoon: figure,
  returnedMoneyExpired: figure,
});

/**
 * Only the completed amount falls back to '0'. The other two get no such default, so a missing
 * target is not turned into a target of zero.
 */
export const PeriodTarget = record('PeriodTarget', {
  targetAmount: asText,
  completedAmount: figure,
  outstandingAmount: asText,
});
export type PeriodTarget = RecordOf<typeof PeriodTarget>;

export const PerformanceTargets = record('PerformanceTargets', {
  monthTarget: PeriodTarget,
  quarterTarget: PeriodTarget,
  halfYearTarget: PeriodTarget,
  fullYearTarget: PeriodTarget,
});
export type PerformanceTargets = RecordOf<typeof PerformanceTargets>;
