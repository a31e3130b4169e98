import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { FundsTab } from './funds/FundsTab';
import { ProductionTab } from './production/ProductionTab';
import { StockTab } from './stock/StockTab';
import { TradeTab } from './trade/TradeTab';

const tabs = [
  { title: '资金', content: <FundsTab /> },
  { title: '销采', content: <TradeTab /> },
  { title: '仓库', content: <StockTab /> },
  { title: '生产', content: <ProductionTab /> },
];

export default function McsPage() {
  return (
    <Screen title="经营看板">
      <TabPages tabs={tabs} even />
    </Screen>
  );
}
