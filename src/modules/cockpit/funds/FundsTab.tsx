import { useState } from 'react';
import { formatReal } from '#/core/format/formats';
import { CountingAmount } from '#/modules/cockpit/figures/CountingAmount';
import { Dashboard, FiguresCard, HeroCard, TileGrid } from '#/modules/cockpit/figures/Dashboard';
import { EyeButton } from '#/modules/cockpit/figures/EyeButton';
import { FigureLabel } from '#/modules/cockpit/figures/FigureLabel';
import { FigureTile } from '#/modules/cockpit/figures/FigureTile';
import { FittedText } from '#/modules/cockpit/figures/FittedText';
import { RatioBar, ShareMark } from '#/modules/cockpit/figures/RatioBar';
import { loadFunds } from '#/modules/cockpit/requests';
import { line } from '#/ui/icons';
import type { Funds } from './records/Funds';

type AmountKey = Exclude<keyof Funds, `${string}Rate`>;

const totals = [
  ['财务资产总值', 'financialAssetsTotal', '财务资产=可控资产+应收-应付'],
  ['可控资产总值', 'controllableAssetsTotal', '可控资产=银行+现金+库存+固定资产'],
] as const;

const assets = [
  ['银行账户总额', 'bankAccountTotal', '#2a72f9'],
  ['现金账户总额', 'cashAccountTotal', '#3fbffa'],
  ['库存总值', 'inventoryTotalValue', '#981ff7'],
  ['应收总额', 'receivablesTotal', '#ff9f11'],
  ['应付总额', 'payablesTotal', '#e7243e'],
] as const;

interface Tile {
  label: string;
  key: AmountKey;
  colour?: string;
  rate?: readonly [since: string, key: Exclude<keyof Funds, AmountKey>];
  help: string;
}

const CURRENCIES = '如存在外币账户则按当前汇率折算到本位币计算。';
const DAY_RATE = '较昨日：（今天-昨天）÷昨天 *100 ，正数上升，负数下降';
const MONTH_RATE = '较上月：（本月-上月）÷上月 *100 ，正数上升，负数下降';

const cards: Record<string, readonly Tile[]> = {
  今日资金流: [
    {
      label: '今日收款',
      key: 'todayReceiptAmount',
      colour: 'text-success',
      rate: ['较昨日', 'todayReceiptChangeRate'],
      help: `今日收款：银行/现金日记账中业务日期是今天的收款金额。${CURRENCIES}\n${DAY_RATE}`,
    },
    {
      label: '今日付款',
      key: 'todayPaymentAmount',
      colour: 'text-danger',
      rate: ['较昨日', 'todayPaymentChangeRate'],
      help: `今日付款：银行/现金日记账中业务日期是今天的付款金额。${CURRENCIES}\n${DAY_RATE}`,
    },
    {
      label: '今日应收',
      key: 'todayReceivableAmount',
      colour: 'text-success',
      help: '今日应收：单据日期是今天且未确认的回款单的本位币回款金额+单据日期是今天且未确认的其他应收收款的本位币收款金额',
    },
    {
      label: '今日应付',
      key: 'todayPayableAmount',
      colour: 'text-danger',
      help: '今日应付：申请付款日期是今天的付款申请的本位币未付款金额+申请付款日期是今天且未确认的其他应付付款单的本位币总付款金额+单据日期是今天且未审核的报销付款',
    },
  ],
  本月资金流: [
    {
      label: '本月收款',
      key: 'monthReceiptAmount',
      colour: 'text-success',
      rate: ['较上月', 'monthReceiptChangeRate'],
      help: `本月收款：银行/现金日记账中业务日期在本月的收款金额。${CURRENCIES}\n${MONTH_RATE}`,
    },
    {
      label: '本月付款',
      key: 'monthPaymentAmount',
      colour: 'text-danger',
      rate: ['较上月', 'monthPaymentChangeRate'],
      help: `本月付款：银行/现金日记账中业务日期在本月的付款金额。${CURRENCIES}\n${MONTH_RATE}`,
    },
  ],
  利润: [
    {
      label: '本月流水利润',
      key: 'monthFlowProfit',
      rate: ['较上月', 'monthFlowProfitChangeRate'],
      help: '本月流水利润 = 收入 - 支出 - 库存变化',
    },
    {
      label: '本月财务利润',
      key: 'monthFinancialProfit',
      rate: ['较上月', 'monthFinancialProfitChangeRate'],
      help: '本月财务利润 =出库不含税金额 - 出库成本 + 其他应收 - 其他应付',
    },
  ],
};

export const FundsTab = () => (
  <Dashboard load={loadFunds}>
    {funds => (
      <>
        <Assets funds={funds} />
        {Object.entries(cards).map(([title, tiles]) => (
          <FiguresCard key={title} title={title}>
            <TileGrid>
              {tiles.map(({ label, key, colour = '', rate, help }) => (
                <FigureTile key={key} label={label} help={help}>
                  <CountingAmount
                    label={label}
                    value={funds[key]}
                    format="funds"
                    className={`text-17 font-semibold ${colour}`}
                  />
                  {rate && <Rate label={label} since={rate[0]} rate={funds[rate[1]]} />}
                </FigureTile>
              ))}
            </TileGrid>
          </FiguresCard>
        ))}
      </>
    )}
  </Dashboard>
);

function Assets({ funds }: { funds: Funds }) {
  const [isShown, setShown] = useState(false);
  const amount = (label: string, key: AmountKey, className: string) => (
    <CountingAmount
      label={label}
      value={funds[key]}
      format="funds"
      isHidden={!isShown}
      className={className}
    />
  );
  return (
    <HeroCard>
      <EyeButton what="资产金额" isShown={isShown} onChange={setShown} />
      <TileGrid>
        {totals.map(([label, key, help]) => (
          <div key={key} className="min-w-0">
            <FigureLabel label={label} help={help} className="text-13" />
            {amount(label, key, 'mt-4 text-[22px] font-semibold')}
          </div>
        ))}
      </TileGrid>
      <div className="mt-10 rounded-8 bg-white p-12 text-ink">
        <RatioBar
          label="资产构成比例"
          shares={assets.map(([, key, colour]) => ({ value: funds[key], colour }))}
        />
        <div className="mt-12 grid grid-cols-3 gap-x-6 gap-y-10">
          {assets.map(([label, key, colour]) => (
            <div key={key} className="min-w-0">
              <div className="flex items-center">
                <ShareMark colour={colour} />
                <FigureLabel label={label} />
              </div>
              {amount(label, key, 'text-14 font-medium')}
            </div>
          ))}
        </div>
      </div>
    </HeroCard>
  );
}

const trends = {
  up: { word: '，上升', colour: 'text-success', Icon: line(<path d="m3 17 6-6 4 4 8-8m-5 0h5v5" />) },
  down: { word: '，下降', colour: 'text-danger', Icon: line(<path d="m3 7 6 6 4-4 8 8m-5 0h5v-5" />) },
};

function Rate({ label, since, rate }: { label: string; since: string; rate: number | null }) {
  const text = rate === null ? '--' : `${formatReal(rate)}%`;
  const trend = rate ? trends[rate > 0 ? 'up' : 'down'] : undefined;
  return (
    <div
      role="img"
      aria-label={`${label}变化率，${text}${trend?.word ?? ''}`}
      className="flex flex-wrap items-center gap-x-4 text-11 text-faint"
    >
      {since}
      <span className={`flex min-w-0 items-center gap-4 ${trend?.colour ?? ''}`}>
        <FittedText className="min-w-0">{text}</FittedText>
        {trend && <trend.Icon className="size-13 shrink-0" />}
      </span>
    </div>
  );
}
