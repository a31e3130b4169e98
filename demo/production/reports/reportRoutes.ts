import { paged } from '../../Api';
import { contains } from '../../warehouse/products';
import type { Keys } from '../../warehouse/Store';
import { findOrder, isFoundByText } from '../orders/orderRoutes';
import { find, type Plant, type Report, tasksOf, typeOf } from '../Plant';
import { type Asking, byCode, isListed, isSame, type Router, refusalsOf } from '../router';
import { orderReport, processReport } from './kinds';
import { confirmReport, reportSteps, saveReport } from './lifeCycle';
import { reportForForm, reportInfo, reportRow } from './replies';

const confirmStatusOf = (report: Report) => (report.confirmed ? 1 : 0);

const twins = [
  {
    kind: processReport,
    isAsked: (report: Report, asked: Keys) =>
      isListed(confirmStatusOf(report), asked.confirmStatus) &&
      isListed(report.kept.producerUserId, asked.producerUserIds) &&
      isFoundByText(report.order, asked.filter, report.no, report.task?.no),
    sourceOf(plant: Plant, body: Keys) {
      const task = find(tasksOf(plant), body.produceTaskId, '任务');
      return { order: task.order, task };
    },
  },
  {
    kind: orderReport,
    isAsked: (report: Report, asked: Keys) =>
      isSame(confirmStatusOf(report), asked.confirmStatus) &&
      isSame(report.order.manager.id, asked.managerId) &&
      contains(asked.productionWorkOrderNo, report.order.no),
    sourceOf: (plant: Plant, body: Keys) => ({
      order: findOrder(plant, body.productionWorkOrderId, body.workOrderType ?? 0),
      task: undefined,
    }),
  },
];

export function reportRoutes(on: Router) {
  for (const { kind, isAsked, sourceOf } of twins) {
    const { base } = kind;
    const allOf = (plant: Plant) => plant.reports.filter(report => report.kind === kind);
    const reportOf = ({ plant, asked }: Asking) => find(allOf(plant), asked.id, kind.name);

    function save({ plant, body, user }: Asking, old?: Report) {
      const { order, task } = sourceOf(plant, body);
      return reportRow(saveReport(plant, order, task, body, user, old));
    }

    on(`POST ${base}/list`, ({ plant, asked }) => {
      const reports = allOf(plant).filter(
        report => isListed(typeOf(report.order), asked.workOrderTypes) && isAsked(report, asked),
      );
      const { items, totalCount } = paged(reports, asked);
      return { items: items.map(reportRow), totalCount };
    });
    on(`GET ${base}/info/:id`, asking => reportInfo(reportOf(asking)));
    on(`GET ${base}//info-no-auth/:id`, asking => reportForForm(reportOf(asking)));
    on(`POST ${base}//create`, save);
    on(`POST ${base}//update/:id`, asking => save(asking, reportOf(asking)));

    for (const [route, step] of [
      [`PUT ${base}/approval/:id`, reportSteps.approval],
      [`PUT ${base}/re-approval/:id`, reportSteps['re-approval']],
      [`DELETE ${base}/delete/:id`, reportSteps.delete],
      [`DELETE ${base}//delete/:id`, reportSteps.delete],
    ] as const)
      on(route, asking => step(asking.plant, reportOf(asking)));

    // Code 1 is for rejected serial numbers, code 2 for all other refusals.
    on(`POST ${base}//confirm-report-work`, asking => {
      let rejected: string[] = [];
      const errorMessages = refusalsOf([''], () => {
        rejected = confirmReport(asking.plant, reportOf(asking), asking.body, asking.user);
      });
      if (errorMessages.length > 0) return { code: 2, errorMessages };
      return rejected.length > 0
        ? { code: 1, data: rejected.map(sequenceNo => ({ sequenceNo })), errorMessages: [] }
        : byCode([]);
    });
  }
}
