import { useState } from 'react';
import { BottomTabs, KeptTab } from '#/ui/page/BottomTabs';
import { PersonalToDoIcon, WorkToDoIcon } from './icons';
import type { AgencyUser } from './pages';
import { PersonalAgencyPage } from './personalToDos';
import { WorkAgencyPage } from './workToDos';

const tabs = [
  { label: '工作待办', Icon: WorkToDoIcon, Content: WorkAgencyPage },
  { label: '个人待办', Icon: PersonalToDoIcon, Content: PersonalAgencyPage },
];

/** The to-do centre. Both parts load at once, so that switching between them needs no waiting. */
export default function AgencyPage({ startIndex = 0, ...user }: AgencyUser & { startIndex?: 0 | 1 }) {
  const [selected, setSelected] = useState<number>(startIndex);
  return (
    <div className="flex h-full flex-col">
      <main className="relative flex-1">
        {tabs.map(({ label, Content }, index) => (
          <KeptTab key={label} isShown={index === selected}>
            <Content {...user} />
          </KeptTab>
        ))}
      </main>
      <BottomTabs tabs={tabs} selected={selected} onSelect={setSelected} />
    </div>
  );
}
