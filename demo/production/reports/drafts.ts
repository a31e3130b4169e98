import { randomUUID } from 'node:crypto';
import { dayOf, listed } from '../../warehouse/drafts';
import { exact } from '../../warehouse/Stock';
import { type Keys, refuse } from '../../warehouse/Store';
import { materialSent } from '../keys';
import type { Order, Report, ReportedOutput, Task, Usage } from '../Plant';
import { orderReport, processReport } from './kinds';
import { serialsIn } from './stock';

/** Forms send some numbers as texts. They are stored as numbers. */
function numberOf(sent: unknown) {
  if (sent == null || sent === '') return null;
  return Number.isFinite(Number(sent)) ? Number(sent) : refuse(`“${sent}”不是有效的数字`);
}

const texts = (sent: Keys, keys: string) =>
  Object.fromEntries(keys.split(' ').map(key => [key, sent[key] || null]));
const numbers = (sent: Keys, keys: string) =>
  Object.fromEntries(keys.split(' ').map(key => [key, numberOf(sent[key])]));

const CAPACITY_KEYS =
  'workingHoursUnit standCapacityQualify standCapacityHours standCapacity actualWorkingHours actualCapacity engineeringProductivity';

export const qualitiesOf = (sent: Keys) => ({
  good: numberOf(sent.qualifiedQuantity) ?? 0,
  rework: numberOf(sent.reworkQuantity) ?? 0,
  scrap: numberOf(sent.scrapQuantity) ?? 0,
});

/** Refuses a product whose good, rework and scrap pieces don't add up. Without a ratio, the sum is not checked. */
export function checkQualities({ output, quantity, good, rework, scrap }: ReportedOutput) {
  if (Math.min(good, rework, scrap) < 0) refuse(`${output.sku.name}的数量不能小于0`);
  if (output.ratio !== -1 && exact(good + rework + scrap) !== quantity)
    refuse(`${output.sku.name}的合格、返工、报废数量之和与报工数量不一致`);
}

const outputOf = ({ craft }: Order, sent: Keys): ReportedOutput => ({
  output: craft.outputs.find(({ sku }) => sku.id === sent.skuId) ?? refuse('报工产品不属于该工单'),
  quantity: numberOf(sent.reportWorkQuantity) ?? 0,
  ...qualitiesOf(sent),
  serials: [],
  kept: { ...texts(sent, 'produceDate'), ...numbers(sent, `${CAPACITY_KEYS} yieldRate`) },
});

function usageOf(order: Order, sent: Keys, prefix: string): Usage {
  return {
    material: materialSent(order, sent, prefix),
    standard: numberOf(sent.standardMaterialQuantity) ?? 0,
    actual: numberOf(sent.realityMaterialQuantity) ?? 0,
    serials: serialsIn(sent[`${prefix}MaterialSequenceNos`]),
  };
}

const processKept = (body: Keys) => ({
  ...texts(body, 'remarks workStartTime workEndTime'),
  ...numbers(body, 'pieceRateAuxiliaryUnitQuantity workProcessOrderYieldRate'),
  processReportWorkDefectPhenomena: listed<Keys>(body.processReportWorkDefectPhenomena).map(row => ({
    ...texts(row, 'defectId defectCode defectName'),
    ...numbers(row, 'defectQuantity sort'),
  })),
});

const orderKept = (body: Keys) => ({
  ...texts(body, 'starTime endTime'),
  ...numbers(body, 'actualWorkingHours'),
});

type ReportDraft = Omit<Report, 'id' | 'approval' | 'deliveries' | 'created'>;

/** Reads what a form has sent. With a task it is a process report. */
export function reportDraftOf(order: Order, task: Task | undefined, body: Keys): ReportDraft {
  const kind = task ? processReport : orderReport;
  const rows = (name: string) => listed<Keys>(body[kind.prefix + name]);
  return {
    kind,
    order,
    task,
    no: String(body[`${kind.prefix}No`] ?? '').trim() || refuse('报工单编号不能为空'),
    day: dayOf(body.reportWorkDate) ?? refuse('报工日期不能为空'),
    quantity: numberOf(body.reportWorkQuantity) ?? 0,
    outputs: rows('Products').map(row => outputOf(order, row)),
    usages: rows('Materials').map(row => usageOf(order, row, kind.prefix)),
    kept: {
      ...texts(body, 'producerUserId producerUserName producerOuId producerOuName'),
      ...(task ? processKept(body) : orderKept(body)),
    },
    files: rows('Attachments').map(file => ({ ...file, id: file.id ?? randomUUID() })),
  };
}
