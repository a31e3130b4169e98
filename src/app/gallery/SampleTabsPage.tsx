import { useState } from 'react';
import type { Page } from '#/stack';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { ArrowStepper } from '#/ui/progress/ArrowStepper';

const TITLES = ['跟进记录', '拜访记录', '通话记录', '销售商机', '客户信息', '联系人', '收货地址'];
const STAGES = ['初步接洽', '需求分析', '方案与报价（含样品测试）', '商务谈判', '签订合同', '交付'];

export const SampleTabsPage: Page = () => {
  const [stage, setStage] = useState(2);
  return (
    <Screen title="苏州精工有限公司">
      <ArrowStepper
        steps={STAGES.map((title, index) => ({ title, isCurrent: index === 2 }))}
        selected={stage}
        onSelect={setStage}
      />
      <TabPages
        tabs={TITLES.map(title => ({
          title,
          content: (
            <div className="pt-10">
              {Array.from({ length: 12 }, (_, index) => (
                <Card key={index}>
                  {title} {index + 1}
                </Card>
              ))}
            </div>
          ),
        }))}
      />
    </Screen>
  );
};
