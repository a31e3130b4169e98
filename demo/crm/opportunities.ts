/*
 * Lists, creates and edits sales opportunities and moves them through their phases. Sent bodies
 * are checked and converted by `contentOf` and `lineOf` before a row is touched. Edits, stage
 * changes and results first pass `runningOpportunityOf`, so they are possible until a result has
 * closed the opportunity.
 */
import { type Api, type Call, paged, Refusal } from '../Api';
import { matching, rowOf } from '../rows';
import { skus } from '../warehouse/products';
import { crmOf } from './store/Crm';
import { checkNumberIsFree, isInPeriod, madeBy, personOf, sumOf, visibleTo } from './store/common';
import {
  newOpportunity,
  type Opportunity,
  opportunityLine,
  opportunityReply,
  phases,
} from './store/opportunities';

type Body = Record<string, any>;

function pageOfOpportunities(rows: readonly Opportunity[], body: Body) {
  // Filters run on full replies; the product lines and the stage log are dropped afterwards to
  // keep the list rows small.
  const found = matching(rows.map(opportunityReply), body).filter(
    row =>
      isInPeriod(
        row.expectedTransactionDate,
        body.startExpectedTransactionDate,
        body.endExpectedTransactionDate,
      ) && isInPeriod(row.creationTime, body.startCreateTime, body.endCreateTime),
  );
  return paged(
    found.map(({ salesCommodity: _lines, salesStageLog: _stages, ...row }) => row),
    body,
  );
}

/** Amounts come as numbers or as texts. */
function lineOf(sent: Body) {
  const [quantity = 0, transactionPrice = 0] = [sent.quantity, sent.transactionPrice].map(Number);
  // The negated test also refuses NaN, which `Number` gives for a missing value or a text such as
  // "abc". A test for `<= 0` would let NaN through.
  if (!(quantity > 0 && transactionPrice > 0)) throw new Refusal(403, '销售数量和成交单价必须大于0');
  // The sent values overwrite those that `opportunityLine` derives from the product. A null price
  // is kept apart, because `Number(null)` would turn it into 0.
  return {
    ...opportunityLine(rowOf(skus, sent.skuId), quantity),
    unitName: sent.unitName,
    unitQuantity: sent.unitQuantity,
    convertionFactor: sent.convertionFactor,
    salePrice: sent.salesPrice === null ? null : Number(sent.salesPrice),
    discount: Number(sent.discount),
    transactionPrice,
    subtotal: Number(sent.subtotal),
    remarks: sent.remark,
  };
}

/** The values that are sent for both a new and an edited opportunity. */
function contentOf(body: Body) {
  const salesCommodity: Opportunity['salesCommodity'] = body.salesCommodity.map(lineOf);
  // The comparison is exact: subtotals of 120.5 and 79.5 need a total of 200, sent as a number or
  // a text.
  if (sumOf(salesCommodity, line => line.subtotal) !== Number(body.totalAmount))
    throw new Refusal(403, '商机总金额与产品小计之和不一致');
  return {
    salesOpportunitiesName: body.salesOpportunitiesName,
    expectedTransactionDate: `${body.expectedTransactionDate}T00:00:00`,
    salesPhaseId: rowOf(phases, body.salesPhaseId).id,
    remarks: body.remarks,
    salesCommodity,
  };
}

const opportunityOf = ({ session, query }: Call) => rowOf(crmOf(session).opportunities, query.id);

function runningOpportunityOf(call: Call) {
  const opportunity = opportunityOf(call);
  // Status 2 is final here. Since `update-result` sets it, a second result is refused too.
  if (opportunity.salesStatus === 2) throw new Refusal(403, '商机已结束');
  return opportunity;
}

/** A submitted stage leads to the next one. A jump leads to the named stage. */
function changeStage(opportunity: Opportunity, body: Body) {
  const target = rowOf(phases, body.phaseTaskId).index;
  const current = rowOf(phases, opportunity.salesPhaseId).index;
  // With the current phase at index 1, a submit must name index 1 and a jump must name 2 or
  // higher. Anything else means that the client worked from an outdated phase.
  if (body.isSubmitJump ? target <= current : target !== current)
    throw new Refusal(403, '商机阶段已变化，请刷新后重试');
  const sent: Body[] = body.salesStageLogTaskDetailsAddInputDto;
  // Works on copies, so a refusal below leaves the stored log as it was. Tasks that were not sent
  // keep their state.
  const stages = opportunity.salesStageLog.map(stage => ({
    ...stage,
    salesStageLogDetailsDto: stage.salesStageLogDetailsDto.map(task => ({
      ...task,
      requiredStatues: !!(sent.find(one => one.phaseTaskId === task.phaseTaskId) ?? task).requiredStatues,
    })),
  }));
  // Submitting index 1 reaches 2 and checks the tasks of stages 0 and 1. Jumping to 3 checks
  // stages 0 to 2, but not 3 itself. This relies on the log being in the order of the phases.
  const reached = body.isSubmitJump ? target : target + 1;
  const passedTasks = stages.slice(0, reached).flatMap(stage => stage.salesStageLogDetailsDto);
  if (passedTasks.some(task => task.isRequired && !task.requiredStatues))
    throw new Refusal(403, '存在未完成的必选任务');
  opportunity.salesStageLog = stages;
  // Submitting the last phase finds no next one, so the opportunity stays in it.
  opportunity.salesPhaseId = (phases[reached] ?? phases[target]!).id;
}

/** Opportunities and their stages. */
export function opportunitiesRoutes(api: Api) {
  const base = '/api/salesopportunity/';

  api.get(
    '/api/salesphase/select-item',
    () => ({ items: phases.map(({ id, phaseName }) => ({ id, phaseName })) }),
    'tenant',
  );

  api.post(
    `${base}list`,
    ({ session, body }) => pageOfOpportunities(visibleTo(session, crmOf(session).opportunities), body),
    'tenant',
  );

  api.post(
    `${base}list-customer-id`,
    ({ session, body }) =>
      pageOfOpportunities(
        crmOf(session).opportunities.filter(({ customerId }) => customerId === body.customerId),
        body,
      ),
    'tenant',
  );

  api.get(`${base}details/`, call => opportunityReply(opportunityOf(call)), 'tenant');

  api.post(
    `${base}create`,
    ({ session, body }) => {
      const crm = crmOf(session);
      const no = body.salesOpportunitiesNo;
      checkNumberIsFree(crm.opportunities, 'salesOpportunitiesNo', no);
      // Customer and content are resolved before the row is added, so a refusal leaves the list
      // unchanged.
      const [customer, content] = [rowOf(crm.customers, body.customerId), contentOf(body)];
      const made = madeBy(personOf(session));
      // `content` is spread last to replace the defaults of a new opportunity, and `unshift` puts
      // the new row at the top.
      crm.opportunities.unshift({
        ...newOpportunity(crm.newId('opportunity'), no, customer, made),
        ...content,
      });
    },
    'tenant',
  );

  api.put(
    `${base}update`,
    call => void Object.assign(runningOpportunityOf(call), contentOf(call.body)),
    'tenant',
  );

  api.put(`${base}update-stagelog`, call => changeStage(runningOpportunityOf(call), call.body), 'tenant');

  api.put(
    `${base}update-result`,
    call => {
      const { salesResult, reasonContent } = call.body;
      // `includes` compares strictly, so a result sent as the text "1" is refused.
      if (![1, 2, 3].includes(salesResult)) throw new Refusal(403, '请选择商机结果');
      Object.assign(runningOpportunityOf(call), { salesStatus: 2, salesResult, reasonContent });
    },
    'tenant',
  );
}
