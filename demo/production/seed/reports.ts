/*
 * Seeds the work reports on tasks and on whole orders, and the inspections that go with them. Each
 * entry of the two lists is turned into the body that a form would send, and then goes through the
 * life cycle's own functions for saving, reviewing and confirming, so the seeded data gets the
 * effects of these steps. The orders must exist and must not be settled yet. Inspections come
 * last, because some are completed by what the reports have done to their orders.
 */
import { daysAgo } from '../../moments';
import { placeOf } from '../../warehouse/places';
import { available, exact } from '../../warehouse/Stock';
import type { Keys } from '../../warehouse/Store';
import { Approval, Result } from '../codes';
import { type Material, materialsOf, shareOf } from '../crafts';
import { completeInspection, openInspection } from '../inspections';
import { materialKeys, personKeys, sampleFile } from '../keys';
import type { Order, Plant, Report, Task } from '../Plant';
import { orderReport, processReport } from '../reports/kinds';
import { confirmReport, outputId, reportSteps, saveReport } from '../reports/lifeCycle';
import { orderNumbered, range } from './orders';

/**
 * Each stage includes the ones before it: a confirmed report has been saved and reviewed first.
 */
type Stage = 'saved' | 'reviewed' | 'confirmed';

/**
 * One report to seed. Its place in the list gives its number, and `addReports` changes two reports
 * by their place, so new entries belong at the end.
 */
interface Entry {
  /** An order's number, or a task's. */
  on: string;
  quantity: number;
  stage: Stage;
  /** In days. */
  age?: number;
  /** So many pieces of the main product are rework, and as many are scrap. */
  bad?: number;
  /**
   * Extra keys for the body. They replace those of the same name, except the report's number,
   * which is set after them.
   */
  more?: Keys;
}

/** The seed back-flushes only B001 and P012. Both lie in A-01. */
function backFlushRow({ store }: Plant, order: Order, material: Material, quantity: number, prefix: string) {
  const { sku } = material;
  const lot = store.stock.lots(lot => lot.sku === sku && lot.place === placeOf('A-01'))[0]!;
  const keys = materialKeys(order.craft, material);
  // The auxiliary unit of the row is the basic unit, so all three quantities below are this same
  // count.
  const count = exact(quantity * material.perPiece);
  return {
    [`${prefix}MaterialRelationId`]: keys.id,
    [`${prefix}BackFlushMaterialSeqNos`]: [],
    skuId: sku.id,
    warehouseLocationId: lot.place.id,
    warehouseLocationName: lot.place.name,
    batchNo: lot.batchNo ?? '',
    produceDate: '',
    expirationDate: '',
    qualityGuaranteePeriod: '',
    qualityGuaranteePeriodUnit: '',
    outBoundQuantity: count,
    basicUnitQuantity: count,
    auxiliaryUnitId: keys.basicUnitId,
    auxiliaryUnitName: keys.basicUnitName,
    auxiliaryUnitQuantity: count,
    availableInventory: available(lot),
    remark: null,
  };
}

/** What a form would send. */
function bodyOf(
  plant: Plant,
  order: Order,
  task: Task | undefined,
  { quantity, age = 0, bad = 0, stage }: Entry,
) {
  // The prefix names the keys of the body, which differ between the two kinds of report. Materials
  // are listed only if the craft deducts them by this kind.
  const { prefix, deductionMethod } = task ? processReport : orderReport;
  const { craft } = order;
  const day = daysAgo(age).slice(0, 10);
  const needed = task?.process.materials ?? materialsOf(craft);
  // Only reports that wait for their review back-flush, so the opening stock stays as it is.
  const materials = needed.filter(
    ({ isBackFlushed, sku }) =>
      craft.deductionMethod === deductionMethod && !sku.hasSerials && (stage === 'saved' || !isBackFlushed),
  );
  // Only outputs of type 0 carry the faulty pieces. A share of 8 with `bad` 1 splits into 6
  // qualified, 1 for rework and 1 scrap, so `bad` may be at most half the share. An output with
  // ratio -1 is split as one piece, but a task's report sends -1 as its quantity.
  const products = craft.outputs.map(output => {
    const own = output.ratio === -1 ? 1 : shareOf(output, quantity);
    const faulty = output.type === 0 ? bad : 0;
    const split = { qualifiedQuantity: own - 2 * faulty, reworkQuantity: faulty, scrapQuantity: faulty };
    const reportWorkQuantity = task && output.ratio === -1 ? -1 : own;
    return {
      skuId: output.sku.id,
      reportWorkQuantity,
      produceDate: `${day}T00:00:00`,
      split,
      ...(task && split),
    };
  });
  const total = craft.outputs.reduce((sum, output) => sum + shareOf(output, quantity), 0);
  // The yield rate counts rework and scrap as lost: 8 pieces with `bad` 1 give 1 - 2/8 = 0.75. The
  // quantity must therefore not be zero.
  const body = {
    ...personKeys(task?.producer ?? order.manager, 'producerUser', 'producerOu'),
    reportWorkDate: day,
    reportWorkQuantity: task ? quantity : total,
    workStartTime: '08:00:00',
    workEndTime: '11:30:00',
    starTime: `${day}T08:00:00`,
    endTime: `${day}T11:30:00`,
    actualWorkingHours: 3.5,
    workProcessOrderYieldRate: Number((1 - (2 * bad) / quantity).toFixed(4)),
    [`${prefix}Products`]: products,
    [`${prefix}Materials`]: materials.map(({ sku, perPiece }) => ({
      skuId: sku.id,
      standardMaterialQuantity: exact(quantity * perPiece),
      realityMaterialQuantity: exact(quantity * perPiece),
    })),
    [`${prefix}BackFlushMaterials`]: materials
      .filter(material => material.isBackFlushed)
      .map(material => backFlushRow(plant, order, material, quantity, prefix)),
  };
  return { body, splits: products.map(product => product.split) };
}

/** Saves the report with this number, and takes it to its stage. */
function add(plant: Plant, entry: Entry, number: number): Report {
  // A task's number is tried first. If no task has it, it must be the number of an order.
  const task = plant.orders.flatMap(order => order.tasks).find(({ no }) => no === entry.on);
  const order = task?.order ?? orderNumbered(plant, entry.on);
  const { body, splits } = bodyOf(plant, order, task, entry);
  const { prefix } = task ? processReport : orderReport;
  // Both lists count from 1001, so the prefix keeps a task's report and an order's report of the
  // same day apart.
  const no = `${task ? 'GXBG' : 'GDBG'}-${body.reportWorkDate.replaceAll('-', '')}-${number}`;
  const report = saveReport(
    plant,
    order,
    task,
    { ...body, ...entry.more, [`${prefix}No`]: no },
    order.manager,
  );
  // Each number moves the time back by another 1/2000 of a day, about 43 seconds, so reports of
  // the same age do not share one moment. Number 1010 lies about 7 minutes back.
  report.created.time = daysAgo((entry.age ?? 0) + (number % 100) / 2000);
  if (entry.stage !== 'saved') reportSteps.approval(plant, report);
  if (entry.stage !== 'confirmed') return report;
  // Splits are matched to the saved outputs by index, which relies on both having the order of the
  // craft's outputs.
  const reportWorkProducts = report.outputs.map((row, index) => ({
    productKeyId: outputId(report, row),
    ...splits[index],
  }));
  confirmReport(plant, report, { reportWorkProducts }, order.manager);
  return report;
}

/**
 * These orders are all running, and each gets three reports in both lists. SCGD-1022 is left out
 * and has none.
 */
const plainNumbers = [1008, 1021, ...range(1023, 1026)];

const processEntries = (file: Keys): Entry[] => [
  {
    on: 'SCRW-1001-1',
    quantity: 5,
    stage: 'saved',
    bad: 1,
    more: {
      remarks: '换刀后首件已自检',
      processReportWorkAttachments: [{ ...file, fileType: 6 }],
      processReportWorkDefectPhenomena: [
        { defectId: 'defect-GX02-1', defectCode: 'BL03', defectName: '尺寸超差', defectQuantity: 1, sort: 1 },
        { defectId: 'defect-GX02-2', defectCode: '', defectName: '磕碰划伤', defectQuantity: 1, sort: 2 },
      ],
    },
  },
  { on: 'SCRW-1002-1', quantity: 10, stage: 'reviewed', bad: 1 },
  { on: 'SCRW-1003-1', quantity: 4, stage: 'confirmed', age: 1 },
  { on: 'FGRW-1001-1', quantity: 2, stage: 'reviewed' },
  { on: 'FGRW-1004-1', quantity: 2, stage: 'reviewed' },
  { on: 'SCRW-1027-1', quantity: 2, stage: 'saved' },
  { on: 'SCRW-1028-1', quantity: 2, stage: 'reviewed' },
  ...plainNumbers.flatMap((number): Entry[] => [
    { on: `SCRW-${number}-1`, quantity: 2, stage: 'saved' },
    { on: `SCRW-${number}-1`, quantity: 3, stage: 'reviewed' },
    { on: `SCRW-${number}-1`, quantity: number === 1021 ? 17 : 8, stage: 'confirmed', age: 1, bad: 1 },
  ]),
];

/**
 * The reports on SCGD-1021 add up to 11 + 4 + 5 = 20, its full quantity. The other plain orders
 * reach 11 of their 20.
 */
const orderEntries = (file: Keys): Entry[] => [
  {
    on: 'SCGD-1006',
    quantity: 5,
    stage: 'saved',
    more: { workOrderReportWorkAttachments: [{ ...file, fileType: 7 }] },
  },
  { on: 'SCGD-1002', quantity: 4, stage: 'reviewed' },
  { on: 'SCGD-1001', quantity: 6, stage: 'reviewed' },
  { on: 'FGGD-1001', quantity: 2, stage: 'reviewed' },
  { on: 'SCGD-1002', quantity: 6, stage: 'confirmed', bad: 1 },
  { on: 'SCGD-1027', quantity: 2, stage: 'saved' },
  { on: 'SCGD-1028', quantity: 2, stage: 'reviewed' },
  ...plainNumbers.flatMap((number): Entry[] => [
    { on: `SCGD-${number}`, quantity: number === 1021 ? 11 : 2, stage: 'reviewed' },
    { on: `SCGD-${number}`, quantity: 4, stage: 'confirmed', bad: 1 },
    { on: `SCGD-${number}`, quantity: 5, stage: 'confirmed', age: 1 },
  ]),
  { on: 'SCGD-1029', quantity: 20, stage: 'confirmed', age: 2, bad: 1 },
  { on: 'SCGD-1030', quantity: 20, stage: 'confirmed', age: 3 },
  { on: 'FGGD-1006', quantity: 6, stage: 'confirmed', age: 2 },
];

export function addReports(plant: Plant) {
  const inspector = plant.staff.find(({ department }) => department === '质量部') ?? plant.staff[0]!;
  const file = sampleFile('现场照片.svg', 0, inspector, daysAgo(1));
  for (const entries of [processEntries(file), orderEntries(file)]) {
    const reports = entries.map((entry, index) => add(plant, entry, 1001 + index));
    // In both lists, places 5 and 6 hold the reports on 1027, which is only saved, and on 1028,
    // which is already reviewed. One can thus be asking for its review and the other be having it
    // undone. Moving entries would break this pairing.
    reports[5]!.approval = Approval.asked;
    reports[6]!.approval = Approval.beingUndone;
  }
  plant.reports.reverse();

  // `settleOrders` has not run yet, so this takes only the inspections of orders that have an end
  // time by now.
  for (const inspection of plant.inspections.filter(one => one.order.endTime)) {
    const { order } = inspection;
    completeInspection(plant, inspection, {
      ...personKeys(inspector, 'inspectionUser', 'inspectionDep'),
      inspectionResultsEnum: order.number === 1029 ? Result.tolerated : Result.passed,
      inspectionTime: daysAgo(0),
      reportNumber: `JYBG-${order.number}`,
      fileName: '检验报告.pdf',
      serverFileName: 'sample-检验报告.pdf',
      fileSize: '96 KB',
      fileType: 1,
    });
  }
  // These are opened after the loop above, so it does not complete them.
  for (const [no, type] of [
    ['SCGD-1022', 1],
    ['FGGD-1001', 2],
    ['SCGD-1001', 2],
  ] as const) {
    const order = orderNumbered(plant, no);
    openInspection(
      plant,
      { type, order, task: order.tasks[0], quantity: 1, reworkQuantity: 0 },
      order.manager,
    );
  }
}
