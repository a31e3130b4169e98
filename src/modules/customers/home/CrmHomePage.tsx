/*
 * Holds the three tabs of the customer module, with the workbench selected at first. Opened tabs
 * stay mounted and are only hidden, so their state survives a switch.
 */
import { useState } from 'react';
import { PageAsTab } from '#/kit/load/PageAsTab';
import { CrmStatisticsPage } from '#/modules/customers/pages';
import { WorkbenchIcon } from '#/ui/icons';
import { BottomTabs, KeptTab } from '#/ui/page/BottomTabs';
import { CrmMenu } from './CrmMenu';
import CrmWorkbenchPage from './CrmWorkbenchPage';
import { DashboardIcon, MenuLinesIcon } from './crmIcons';

/**
 * The places in this list are the numbers that `selected` and `opened` hold.
 */
const tabs = [
  { label: '仪表盘', Icon: DashboardIcon, content: <PageAsTab page={CrmStatisticsPage} args={{}} /> },
  { label: '工作台', Icon: WorkbenchIcon, content: <CrmWorkbenchPage /> },
  { label: '菜单', Icon: MenuLinesIcon, content: <CrmMenu /> },
];

/** A tab is made when it is first shown, and then stays. Each brings its own title bar. */
export default function CrmHomePage() {
  const [selected, setSelected] = useState(1);
  const [opened, setOpened] = useState([selected]);
  // Sets state while rendering, which makes React render again at once. The check ends the loop:
  // tapping the first tab turns [1] into [1, 0], and the next pass finds 0 in it.
  if (!opened.includes(selected)) setOpened([...opened, selected]);
  return (
    <div className="flex h-full flex-col">
      <div className="relative flex-1">
        {tabs.map(
          ({ label, content }, index) =>
            opened.includes(index) && (
              <KeptTab key={label} isShown={index === selected}>
                {content}
              </KeptTab>
            ),
        )}
      </div>
      <BottomTabs tabs={tabs} selected={selected} onSelect={setSelected} />
    </div>
  );
}
