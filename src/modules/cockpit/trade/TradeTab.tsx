import { fixed } from '#/core/format/decimal';
import { Dashboard, FiguresCard, TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { FittedText } from '#/modules/cockpit/figures/FittedText';
import { loadGoodsAndPayment, loadPlaceOrder } from '#/modules/cockpit/requests';

const balances = [
  ['销售到期应收', 'dueReceivableAmount', 'text-success', '已到期的应收款单的未核销金额'],
  ['采购到期应付', 'duePayableAmount', 'text-danger', '已到期的应付款单的未核销金额（包含采购和委外）'],
  ['销售已收应发货金额', 'advanceReceiptBalance', '', '预收款总余额+收款未核销金额-出库未核销金额'],
  ['采购已付应收货金额', 'advancePaymentBalance', '', '预付款总余额-入库未核销金额（包含采购和委外）'],
] as const;

const periods = [
  ['今日订单金额', 'todayOrderAmount'],
  ['本月订单金额', 'monthOrderAmount'],
  ['本季度订单金额', 'quarterOrderAmount'],
  ['本年订单金额', 'yearOrderAmount'],
] as const;

const sides = [
  ['销售', 'sales', 'bg-success/8 text-success'],
  ['采购/委外', 'purchase', 'bg-danger/8 text-danger'],
] as const;

/** Shows sales and purchases side by side. */
export const TradeTab = () => (
  <Dashboard load={signal => Promise.all([loadGoodsAndPayment(signal), loadPlaceOrder(signal)])}>
    {([goods, orders]) => (
      <>
        <FiguresCard title="货－款">
          <TileGrid>
            {balances.map(([label, key, colour, help]) => (
              <FigureTile key={key} label={label} help={help}>
                <FittedText className={`text-17 font-semibold ${colour}`}>{fixed(goods[key], 2)}</FittedText>
              </FigureTile>
            ))}
          </TileGrid>
        </FiguresCard>
        <FiguresCard title="下单">
          {periods.map(([title, period]) => (
            <section key={period} aria-label={title} className="mt-10 border-line border-t pt-8">
              <h3 className="mb-6 text-13 text-soft">{title}</h3>
              <TileGrid>
                {sides.map(([label, side, colours]) => {
                  const amounts = orders[side]?.[period];
                  return (
                    <div key={side} className={`min-w-0 rounded-6 px-10 py-8 ${colours}`}>
                      <span className="text-12">{label}</span>
                      <FittedText className="text-17 font-semibold">
                        {fixed(amounts?.excludingTaxAmount, 2)}
                      </FittedText>
                      <FittedText className="text-11 text-faint">
                        含税 {fixed(amounts?.includingTaxAmount, 2)}
                      </FittedText>
                    </div>
                  );
                })}
              </TileGrid>
            </section>
          ))}
        </FiguresCard>
      </>
    )}
  </Dashboard>
);
