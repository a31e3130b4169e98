/*
 * Answers for production by day: totals with cost and profit, the list of work reports, and the
 * details of a single report. The first two select their reports with reportsOfDay, which refuses
 * a malformed date, while the third finds its report by id. Whether a report has a task splits the
 * reports into two kinds, and the list and the money figures use only those without one. Unit
 * costs are fixed shares of the SKU's cost, so all three answers agree on them.
 */
import { type Api, paged, Refusal, type Session } from '../Api';
import { sumOf, toCents } from '../crm/store/common';
import { daysAgo } from '../moments';
import { plantOf, type Report } from '../production';
import { rowOf } from '../rows';
import { sum } from '../warehouse/Stock';

type ReportedOutput = Report['outputs'][number];

/**
 * Indexed by output.type, so the order is part of the meaning: 0, 1 and 2 pick the first, second
 * and third text.
 */
const outputTypes = ['主产品', '联产品', '副产品'];
/** What a piece sells for, as a multiple of its cost in the warehouse. */
const PRICE_FACTOR = 1.25;

function reportsOfDay(session: Session, start: unknown) {
  // Accepts midnight with an offset, such as "2026-05-01T00:00:00+08:00", and takes the written
  // date as it stands, with no shift between time zones. A missing date becomes the text
  // "undefined" and is refused like any other mismatch.
  const day = /^(\d{4}-\d\d-\d\d)T00:00:00[+-]\d\d:\d\d$/.exec(String(start))?.[1];
  if (!day) throw new Refusal(400, '日期格式不正确');
  return plantOf(session).reports.filter(report => report.day === day);
}

/** The costs of one piece, as shares of its cost in the warehouse. A by-product has no costs. */
function unitCostsOf({ output }: ReportedOutput) {
  // A negative ratio marks the by-product. For a cost of 50 the material share is 50 * 62 / 100 =
  // 31. The four parts below are 62 + 24 + 8 + 6 = 100 percent, so they add up to the total except
  // for rounding; a changed share needs another to balance it.
  const share = (percent: number) => (output.ratio < 0 ? null : toCents((output.sku.cost * percent) / 100));
  return {
    unitTotalCost: share(100),
    unitMaterialCost: share(62),
    unitLaborCost: share(24),
    unitLossCost: share(8),
    unitElectricityCost: share(6),
    unitOtherCost: null,
  };
}

/** There is no yield until the pieces are sorted into good ones, rework and scrap. */
const yieldOf = ({ good, rework, scrap, quantity }: ReportedOutput) =>
  quantity && good + rework + scrap ? toCents((good / quantity) * 100) : null;

export function productionDayRoutes(api: Api) {
  api.get(
    '/api/mcs/production/report-work/production-gross',
    ({ session, query }) => {
      const reports = reportsOfDay(session, query.date);
      // Reports with a task count only in processReportQty. Their outputs enter neither the day's
      // pieces nor the value and costs.
      const outputs = reports.flatMap(report => (report.task ? [] : report.outputs));
      // By-products have null costs, which count as 0 here, while their pieces still add to the
      // quantity and the sales value.
      const cost = (key: 'unitTotalCost' | 'unitMaterialCost') =>
        sumOf(outputs, one => one.quantity * (unitCostsOf(one)[key] ?? 0));
      // Ten pieces that cost 40 each are worth 10 * 40 * 1.25 = 500. Their total cost is 400 and
      // their material cost 248, which leaves profits of 100 and 252.
      const productionDayTotal = sumOf(outputs, one => one.quantity * one.output.sku.cost * PRICE_FACTOR);
      return {
        processReportQty: sum(reports, report => (report.task ? report.quantity : 0)),
        workOrderReportQty: sum(reports, report => (report.task ? 0 : report.quantity)),
        outPutDayQty: sum(outputs, one => one.quantity),
        productionDayTotal,
        materialCost: cost('unitMaterialCost'),
        totalCost: cost('unitTotalCost'),
        materialConstProfit: toCents(productionDayTotal - cost('unitMaterialCost')),
        totalCostProfit: toCents(productionDayTotal - cost('unitTotalCost')),
      };
    },
    'tenant',
  );

  api.post(
    '/api/mcs/production/report-work/list',
    ({ session, body }) => {
      // A report on a rework order names the production order that it belongs to.
      const rows = reportsOfDay(session, body.startDate)
        .filter(report => !report.task)
        .map(({ id, no, order: own, outputs }) => {
          // The first output stands for the whole report in this list. A report without a task
          // must therefore have at least one output, or reading its SKU throws.
          const [order, main] = [own.rework?.source ?? own, outputs[0]!];
          const { sku } = main.output;
          // The planned end also comes from the order chosen above, so a report on a rework order
          // is overdue by the date of the source order.
          return {
            workOrderReportId: id,
            workOrderReportNo: no,
            productInfo: `${sku.name}/${sku.specification}`,
            productId: sku.productId,
            productionOrderId: order.id,
            productionOrderNo: order.no,
            relationOrderNo: order.sale?.no ?? null,
            workReportQuantity: main.quantity,
            qualifiedQuantity: main.good,
            unitTotalCost: unitCostsOf(main).unitTotalCost,
            yieldRate: yieldOf(main),
            isOverdue: order.plannedEnd < daysAgo(0),
          };
        });
      return paged(rows, body);
    },
    'tenant',
  );

  api.get(
    '/api/mcs/production/report-work/info/:id',
    ({ session, params }) => {
      const { id, no, order, outputs } = rowOf(plantOf(session).reports, params.id);
      // Makes one row for each output and quality. With 8 good, 2 for rework and 0 scrap there are
      // two rows. The good row stays even at 0, so an output that isn't sorted yet still appears.
      // Rows of one output repeat its yield and unit costs.
      const products = outputs.flatMap(one =>
        Object.entries({ 合格: one.good, 返工: one.rework, 报废: one.scrap })
          .filter(([kind, quantity]) => quantity > 0 || kind === '合格')
          .map(([qualifiedType, outputQuantity]) => ({
            outPutType: outputTypes[one.output.type],
            skuId: one.output.sku.id,
            productName: one.output.sku.name,
            yieldRate: yieldOf(one),
            qualifiedType,
            outputQuantity,
            ...unitCostsOf(one),
          })),
      );
      return {
        workOrderReportId: id,
        workOrderReportNo: no,
        productionOrderId: order.id,
        productionOrderNo: order.no,
        products,
      };
    },
    'tenant',
  );
}
