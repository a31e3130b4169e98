import { figureOrZero } from '#/modules/cockpit/figures/kinds';
import { record } from '#/records/codec';
import { lenient } from '#/records/lenient';

const period = lenient(
  record('PlaceOrderPeriod', { excludingTaxAmount: figureOrZero, includingTaxAmount: figureOrZero }),
);

const metrics = lenient(
  record('PlaceOrderMetrics', {
    todayOrderAmount: period,
    monthOrderAmount: period,
    quarterOrderAmount: period,
    yearOrderAmount: period,
  }),
);

/** The value of sales orders and of purchase orders. */
export const PlaceOrder = record('PlaceOrder', { sales: metrics, purchase: metrics });

export const GoodsAndPayment = record('GoodsAndPayment', {
  dueReceivableAmount: figureOrZero,
  advanceReceiptBalance: figureOrZero,
  duePayableAmount: figureOrZero,
  advancePaymentBalance: figureOrZero,
});
