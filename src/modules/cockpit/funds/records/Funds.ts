import { figureOrZero } from '#/modules/cockpit/figures/kinds';
import { type RecordOf, real, record } from '#/records/codec';
import { lenient } from '#/records/lenient';

/** The change since yesterday or last month, in percent. */
const rate = lenient(real);

/** Amounts are in the organisation's base currency. */
export const Funds = record('Funds', {
  bankAccountTotal: figureOrZero,
  cashAccountTotal: figureOrZero,
  inventoryTotalValue: figureOrZero,
  receivablesTotal: figureOrZero,
  payablesTotal: figureOrZero,
  controllableAssetsTotal: figureOrZero,
  financialAssetsTotal: figureOrZero,
  todayReceiptAmount: figureOrZero,
  todayReceiptChangeRate: rate,
  todayPaymentAmount: figureOrZero,
  todayPaymentChangeRate: rate,
  todayReceivableAmount: figureOrZero,
  todayPayableAmount: figureOrZero,
  monthReceiptAmount: figureOrZero,
  monthReceiptChangeRate: rate,
  monthPaymentAmount: figureOrZero,
  monthPaymentChangeRate: rate,
  monthFlowProfit: figureOrZero,
  monthFlowProfitChangeRate: rate,
  monthFinancialProfit: figureOrZero,
  monthFinancialProfitChangeRate: rate,
});
export type Funds = RecordOf<typeof Funds>;
