/*
 * Keeps sales opportunities with their stages and goods, and makes the quotations and contracts
 * that go with them. An opportunity stores its stage id, its task log and its lines.
 * `opportunityReply` works out the total, the stage name and the product details when asked, so
 * they can't go stale. The seed builds each opportunity first, because the quotation and the
 * contract take their amounts from its lines.
 */
import { textOf } from '../../common/enums';
import { daysAgo } from '../../moments';
import { pick } from '../../rows';
import { catalogueRow, type Sku, skuById, skuOf } from '../../warehouse/products';
import type { Crm } from './Crm';
import { emptyTexts, none, type Owned, sumOf, toCents } from './common';
import { type Customer, ofCustomer } from './customers';
import { priceOf } from './products';

/** A task with "*" is required. */
export const phases = [
  ['初步洽谈', '*确认客户需求', '了解预算'],
  ['方案报价', '*提交技术方案', '*发出报价单', '寄送样品'],
  ['商务谈判', '*确认付款条件'],
  ['合同签订', '*双方盖章', '法务审核合同'],
].map(([phaseName = '', ...tasks], index) => ({ id: `phase-${index + 1}`, phaseName, index, tasks }));

/** The tasks of the stages before `reached` are done. */
const stageLog = (salesOpportunityId: string, reached: number) =>
  phases.map(({ id, phaseName, index, tasks }) => ({
    phaseTaskId: id,
    phaseTaskName: phaseName,
    index,
    salesStageLogDetailsDto: tasks.map((task, place) => ({
      phaseTaskId: `${id}-task-${place + 1}`,
      salesOpportunityId,
      phaseTaskName: task.replace('*', ''),
      isRequired: task.startsWith('*'),
      requiredStatues: index < reached,
      index: place,
    })),
  }));

/** A line at the list price. `quantity` is counted in the sales unit, `unitQuantity` in the basic unit. */
export function opportunityLine(sku: Sku, quantity: number, unit = sku.units[0]!) {
  // Without a `unit`, the first unit of the SKU is used, and the prices belong to whichever unit
  // is chosen.
  const { salesPrice, suggestMinimumPrice, suggestMaximumPrice } = priceOf(sku, unit);
  // With a rate of 20, a quantity of 3 gives `unitQuantity` 60, while the subtotal is 3 times the
  // price of one sales unit. Without a list price, `salePrice` stays null but `transactionPrice`
  // and `subtotal` are 0, so sums still work. A `discount` of 100 means the full price.
  return {
    commodityId: sku.productId,
    commodityName: sku.name,
    commodityNo: sku.productCode,
    specification: sku.specification,
    skuId: sku.id,
    skuCode: sku.code,
    skuName: sku.size && `尺码:${sku.size}`,
    unitId: sku.basicUnit.id,
    unitName: sku.basicUnit.name,
    unitQuantity: quantity * unit.rate,
    convertionFactor: unit.rate,
    saleUnitId: unit.id,
    saleUnitName: unit.name,
    salePrice: salesPrice,
    minimumSalesPrice: suggestMinimumPrice,
    maximumSalesPrice: suggestMaximumPrice,
    discount: 100,
    transactionPrice: salesPrice ?? 0,
    quantity,
    subtotal: toCents(quantity * (salesPrice ?? 0)),
    remarks: none(),
  };
}

/**
 * Starts in the first stage with no task done. The log is built from the same id, since its tasks
 * refer back to the opportunity.
 */
export const newOpportunity = (
  id: string,
  salesOpportunitiesNo: string,
  customer: Customer,
  made: Owned,
) => ({
  id,
  salesOpportunitiesNo,
  salesOpportunitiesName: '',
  ...ofCustomer(customer),
  ...made,
  salesPhaseId: phases[0]!.id,
  salesStatus: 1,
  salesResult: none<number>(),
  ...emptyTexts('expectedTransactionDate', 'reasonContent', 'remarks'),
  salesCommodity: [] as ReturnType<typeof opportunityLine>[],
  salesStageLog: stageLog(id, 0),
});
export type Opportunity = ReturnType<typeof newOpportunity>;

export function opportunityReply(row: Opportunity) {
  // An unknown stage id gives null for both the name and the index.
  const phase = phases.find(({ id }) => id === row.salesPhaseId);
  // The spread comes first so that the extended lines below replace the stored ones. An
  // opportunity without a result is shown with the text for result 0.
  return {
    ...row,
    salesPhaseName: phase?.phaseName ?? null,
    index: phase?.index ?? null,
    salesStatusTest: textOf('CRM.Opportunity.SalesStatusEnum', row.salesStatus),
    salesResultTest: textOf('CRM.Opportunity.SalesResultEnum', row.salesResult ?? 0),
    totalAmount: sumOf(row.salesCommodity, line => line.subtotal),
    salesCommodity: row.salesCommodity.map(line => {
      // The product is looked up on each reply. If the SKU isn't found, the line stays and its
      // `product` is null.
      const sku = skuById(line.skuId);
      return { ...line, discountText: `${line.discount}%`, product: sku ? catalogueRow(sku) : null };
    }),
  };
}

/**
 * Negative numbers in `expireDate` lie ahead of today, so the list covers contracts with a year
 * left, some that end soon, one that ends today and one that ended three days ago. Nothing has
 * been executed, so the whole amount is still open.
 */
const contractOf = (index: number, customer: Customer, made: Owned, contractAmount: number) => ({
  id: `contract-${index + 1}`,
  contractNo: `XSHT-${1001 + index}`,
  contractName: `${customer.customerName.slice(0, 4)}年度供货合同`,
  ...ofCustomer(customer),
  ...made,
  contractType: 1,
  contractTypeText: '销售合同',
  creationMode: 0,
  creationModeText: '手动创建',
  approvalStatus: 2,
  approvalStatusText: '已审核',
  status: 1,
  statusText: '生效中',
  executionState: 0,
  executionStateText: '未执行',
  aSignUserName: customer.legalPerson,
  bSignUserName: made.createUserName,
  signDate: made.creationTime,
  activateDate: made.creationTime,
  expireDate: daysAgo(pick([-365, -5, -20, 0, -90, 3], index), '00:00'),
  contractAmount,
  contractExecutedAmount: 0,
  contractUnExecutedAmount: contractAmount,
});
export type Contract = ReturnType<typeof contractOf>;

const quotationOf = (index: number, opportunity: Opportunity, made: Owned, totalPrice: number) => {
  const { id, salesOpportunitiesNo, customerId, customerName } = opportunity;
  // Valid for another 30 days, for another 3 days, or expired two days ago, in turn.
  const validDate = daysAgo(pick([-30, -3, 2], index), '00:00');
  return {
    id: `quotation-${index + 1}`,
    quotedNo: `BJD-${1001 + index}`,
    customerId,
    customerName,
    ...made,
    salesOpportunityId: id,
    salesOpportunityNo: salesOpportunitiesNo,
    quotedContactText: '周立群',
    quotedDate: made.creationTime,
    quotedDateText: made.creationTime.slice(0, 10),
    validDate,
    validDateText: validDate.slice(0, 10),
    quotedUserId: made.creatorId,
    quotedUserName: made.createUserName,
    totalPrice,
  };
};
export type Quotation = ReturnType<typeof quotationOf>;

/** Of each seven opportunities, four are in the four stages. The others are won, lost and invalid. */
export function seedOpportunities(crm: Crm, regulars: readonly [Customer, Owned][]) {
  // 28 is four full rounds of seven, so each state occurs four times.
  for (let index = 0; index < 28; index++) {
    // Even indexes go to the first customer, which gives it at least half of the rows. Odd ones
    // walk through the list: index 1 takes the second customer, index 3 the third.
    const [customer, owner] = pick(regulars, index % 2 ? (index + 1) / 2 : 0);
    // Copies the owner before setting the time, because the same owner object serves several
    // opportunities.
    const made = { ...owner, creationTime: daysAgo(index * 2) };
    const [id, state] = [`opportunity-${index + 1}`, index % 7];
    // States 0 to 3 are open and name the stage reached, with the tasks of the earlier stages
    // done. States 4 to 6 stay in the last stage with every task done, and become results 1 to 3.
    // State 5, for example, has `salesStatus` 2 and `salesResult` 2. For open ones the last spread
    // adds nothing.
    const opportunity: Opportunity = {
      ...newOpportunity(id, `XSSJ-${1001 + index}`, customer, made),
      salesOpportunitiesName:
        customer.customerName.slice(0, 4) + pick(['装配线改造', '年度备件采购', '新厂区设备配套'], index),
      expectedTransactionDate: daysAgo(-index * 3, '00:00'),
      salesPhaseId: phases[Math.min(state, 3)]!.id,
      salesStageLog: stageLog(id, state),
      salesCommodity: [opportunityLine(skuOf('P004'), 2 + index), opportunityLine(skuOf('P005'), 10)],
      ...(state > 3 && {
        salesStatus: 2,
        salesResult: state - 3,
        reasonContent: pick(['交期最短', '价格高于对手', '项目取消'], state - 4),
      }),
    };
    // The quotation is for this amount and the contract for ten times as much. Both are made
    // whatever the state is, so lost opportunities have them too.
    const amount = sumOf(opportunity.salesCommodity, line => line.subtotal);
    crm.opportunities.push(opportunity);
    crm.quotations.push(quotationOf(index, opportunity, made, amount));
    crm.contracts.push(contractOf(index, customer, made, amount * 10));
  }
}
