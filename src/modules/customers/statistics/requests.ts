/*
 * Loads everything the dashboard shows. loadDashboardStart comes first, as it settles which people
 * may be chosen and the scope to begin with; the other loaders then fetch one group of figures
 * each. Where a group needs several requests they run side by side, and their answers are combined
 * into one flat object whose keys the figure tables name. One failed request rejects its whole
 * group. The signal is passed on to each request so that a load can be cancelled.
 */
import { showError } from '#/core/http/handleError';
import { loadSetting } from '#/core/http/loadSetting';
import { XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import { loadDepartmentsOfUser } from '#/kit/choices/departments';
import { integer, type Kind, listOf, orElse, required } from '#/records/codec';
import { asText, lenient } from '#/records/lenient';
import { CrmHomeMyData, CrmHomeSalesBrief } from './records/figures';
import {
  ContractStatistics,
  CrmReminders,
  OpportunityReport,
  OrderStatistics,
  PerformanceTargets,
  ReturnedMoneyReport,
} from './records/reports';
import { type DashboardQuery, ONLY_ME, peopleLabels, startingScope } from './rules/dashboardScope';

/** Whose figures the user may ask for, and the scope that the dashboard opens with. */
export async function loadDashboardStart(userId: string, signal: AbortSignal) {
  const allowed = await XHttp.get('/api/data-permission/data-scope', {
    params: { moduleName: 'CRM', permissionName: 'CRM.Dashboard' },
    as: required(listOf(integer)),
    signal,
  });
  // Follows the order of peopleLabels, not that of the server, and drops keys that have no label.
  // If the server allows 9, 2 and 1 and just 1 and 2 have labels, the result is 1, 2.
  const known = [...peopleLabels.keys()].filter(key => allowed.includes(key));
  const offered = known.length ? known : [ONLY_ME];
  // With no known key, the user is offered their own figures alone, and the saved scope is not
  // asked for.
  const saved = known.length ? await loadSavedScope(userId, signal) : '';
  return { offered, scope: startingScope(saved, offered, userId) };
}

/** A failure is shown, and the dashboard opens with the default scope. */
const loadSavedScope = (userId: string, signal: AbortSignal) =>
  loadSetting({ type: 1, key: 'CRM.Home.Search', userId }, { signal }).catch(error => {
    // A cancelled load is passed on instead of shown, so leaving the page causes no error message
    // and the dashboard does not open with a default.
    if (signal.aborted) throw error;
    showError(error);
    return '';
  });

/**
 * last stands in when the server answers nothing; a caller can pass the figures it already has,
 * and otherwise gets zeros.
 */
export const loadMyFigures = (signal: AbortSignal, last = CrmHomeMyData.fromJson({})) =>
  XHttp.postJson('/api/home/my-data', undefined, { as: orElse(CrmHomeMyData, last), signal });

/** Amounts keep the form in which the server writes them: "1200.0". */
const asker =
  (body: object, signal: AbortSignal) =>
  <Value, Missing>(url: string, as: Kind<Value, Missing>) =>
    XHttp.postJson(url, body, { as, signal, decimalsAsText: true });

/**
 * Can be built at once from imports. orEmpty is a constant defined at the end, so it may be called
 * inside the loaders but not at this level.
 */
const count = orElse(asText, '0');

export async function loadSalesBrief(
  query: DashboardQuery,
  signal: AbortSignal,
  last = CrmHomeSalesBrief.fromJson({}),
) {
  const ask = asker(query, signal);
  // The names on the left match the requests by position, so both must be changed together. The
  // brief goes without asker because its counts are read as numbers, not as text.
  const [brief, quotedCount, opportunities, contracts, orders, payments] = await Promise.all([
    XHttp.postJson('/api/home/sales-brief', query, { as: orElse(CrmHomeSalesBrief, last), signal }),
    ask('/api/home/get-quoted-count', count),
    ask('/api/home/salesopportunity-report', orEmpty(OpportunityReport)),
    ask('/api/home/contract-statistics', orEmpty(ContractStatistics)),
    ask('/api/home/order-statistics', orEmpty(OrderStatistics)),
    ask('/api/home/returnedmoney-report', orEmpty(ReturnedMoneyReport)),
  ]);
  // quotedCount is a single value and needs a key; the other answers are records and are spread. A
  // key that occurs twice would take its later value.
  return { ...brief, quotedCount, ...opportunities, ...contracts, ...orders, ...payments };
}

export async function loadReminders(query: DashboardQuery, signal: AbortSignal) {
  const ask = asker(query, signal);
  const [reminders, unpaid] = await Promise.all([
    ask('/api/home/remind', orEmpty(CrmReminders)),
    ask('/api/home/unpaid-order-statistics', orEmpty(OrderStatistics)),
  ]);
  // unpaid brings orderCount and orderAmount, which here concern unpaid orders.
  return { ...reminders, ...unpaid };
}

export async function loadCareCounts(query: DashboardQuery, signal: AbortSignal) {
  const ask = asker(query, signal);
  // The number in the birthday paths selects the period: 1 is today, 2 tomorrow, 3 the coming
  // week.
  const [today, tomorrow, thisWeek, claimed] = await Promise.all([
    ask('/api/home/1/get-birthday-count', lenient(integer)),
    ask('/api/home/2/get-birthday-count', lenient(integer)),
    ask('/api/home/3/get-birthday-count', lenient(integer)),
    ask('/api/home/get-care-customer-count', count),
  ]);
  return { today, tomorrow, thisWeek, claimed };
}

/**
 * A person has a target in each of their departments. So send one pair of person and department for each.
 * Null if the server answers nothing.
 */
export async function loadTargets(query: DashboardQuery, basis: number, signal: AbortSignal) {
  const { userIds, ...others } = query;
  // A person without a department yields no pair and so does not appear in the request.
  const pairsOf = async (userId: string) =>
    (await loadDepartmentsOfUser(userId, signal)).map(({ id }) => ({ userId, departmentId: id }));
  // Chosen users replace userIds by users: one person in two departments and another in one give
  // three pairs. Without chosen users the query goes out unchanged. The company and the basis are
  // added in both cases.
  const body = {
    ...(userIds.length ? { ...others, users: (await Promise.all(userIds.map(pairsOf))).flat() } : query),
    companyId: AccountManager.state.companyOUId ?? '',
    performanceTargetStatisticsNode: basis,
  };
  return asker(body, signal)('/api/home/performance-target-statistics', lenient(PerformanceTargets));
}

/** An empty answer means that there is nothing to count. */
const orEmpty = <Value>(kind: Kind<Value>) => orElse(kind, kind.fromJson({}));
