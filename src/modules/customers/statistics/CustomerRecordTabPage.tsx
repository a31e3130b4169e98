import { useState } from 'react';
import { FollowRecordTab, VisitRecordTab } from '#/modules/customers/activity/activityTabs';
import type { GivenCustomer } from '#/modules/customers/pages';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';

const counted = (title: string, total: number) => (total ? `${title}(${total})` : title);

export default function CustomerRecordTabPage({ customerId, customerName }: GivenCustomer) {
  const [followUps, setFollowUps] = useState(0);
  const [visits, setVisits] = useState(0);
  const tabs = [
    {
      title: counted('跟进记录', followUps),
      content: <FollowRecordTab customerId={customerId} onTotal={setFollowUps} />,
    },
    {
      title: counted('拜访记录', visits),
      content: <VisitRecordTab customerId={customerId} onTotal={setVisits} />,
    },
  ];
  return (
    <Screen title={customerName ?? '跟进或拜访记录'}>
      <TabPages even tabs={tabs} />
    </Screen>
  );
}
