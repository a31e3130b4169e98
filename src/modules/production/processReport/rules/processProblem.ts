/*
 * Finds the first problem that keeps a process report from being saved, or undefined if there is
 * none. Required choices come first, then times, quantities, the grades of each product and the
 * back-flush rows, and a later check runs only if the earlier ones found nothing. The results have
 * two forms: the simple checks give a string, while the product check gives an object with the
 * index of the line at fault.
 */
import { compare, plus, rounded } from '#/core/format/decimal';
import type { LineProblem } from '#/kit/form/definition';
import { processBackFlushProblem } from '#/modules/production/deduction/rules/backFlushProblems';
import type { ProcessReport } from '#/modules/production/processReport/ProcessReport';
import { gradesSumOf, hasNoShare } from './quantities';

const SPLIT_PLACES = 4;

export const CHOOSE_TASK = '请选择关联任务编号';
export const CHOOSE_PRODUCER = '请选择生产人';

function secondsOf(time: string) {
  // Without a match the parts are undefined and the sum is NaN, which timeProblem turns into its
  // format message. "08:00:00" gives 28800.
  const [, hours, minutes, seconds] = /^(\d{1,2}):(\d{1,2}):(\d{1,2})/.exec(time) ?? [];
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds);
}

function timeProblem({ workStartTime: start, workEndTime: end }: ProcessReport) {
  if (!start && !end) return undefined;
  if (!start) return '已填写作业结束时间，请填写作业开始时间';
  if (!end) return '已填写作业开始时间，请填写作业结束时间';
  const length = secondsOf(end) - secondsOf(start);
  if (Number.isNaN(length)) return '时间格式错误';
  return length < 0 ? '作业结束时间不能早于作业开始时间' : undefined;
}

function quantityProblem(report: ProcessReport) {
  const quantity = report.reportWorkQuantity ?? 0;
  // Zero means no upper limit, so a report without a production quantity isn't limited either.
  const most = report.allowsExceeding ? 0 : (report.productionQuantity ?? 0);
  const defects = plus(...report.defects.map(row => row.defectQuantity));
  if (quantity <= 0) return '请输入报工数量';
  if (report.pieceRateAuxiliaryUnitName && !report.pieceRateAuxiliaryUnitQuantity)
    return '请输入辅助单位数量';
  if (most > 0 && quantity > most) return '报工数量不能超过生产数量';
  return compare(defects, quantity) > 0 ? '不良现象数量总和不能大于报工数量' : undefined;
}

function splitProblem({ products }: ProcessReport): LineProblem<'products'> | undefined {
  // Both sides are rounded to four places, so that smaller differences don't count. Lines without
  // a share are skipped, as their figures need not add up.
  const index = products.findIndex(
    line =>
      !hasNoShare(line) &&
      rounded(gradesSumOf(line), SPLIT_PLACES) !== rounded(line.reportWorkQuantity, SPLIT_PLACES),
  );
  if (index < 0) return undefined;
  const name = products[index]!.productName ?? '--';
  const message = `产品名称: ${name} 请确保合格品数量 + 返工品数量 + 报废品数量 = 产品的报工数量`;
  return { message, index, lines: 'products' };
}

/** The first reason why a process report can't be saved. */
export function processReportProblem(report: ProcessReport) {
  if (!report.produceTaskNo) return CHOOSE_TASK;
  if (!report.producerUserName) return CHOOSE_PRODUCER;
  if (!report.producerOuName) return '请选择生产部门';
  if (!report.reportWorkDate) return '请选择报工日期';
  return (
    timeProblem(report) ?? quantityProblem(report) ?? splitProblem(report) ?? processBackFlushProblem(report)
  );
}
