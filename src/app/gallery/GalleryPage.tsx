import { useState } from 'react';
import { type Page, push } from '#/stack';
import { Switch } from '#/ui/inputs/Switch';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { SampleBasicsPage } from './SampleBasicsPage';
import { SampleControlsPage } from './SampleControlsPage';
import { SampleDetailPage } from './SampleDetailPage';
import { SampleDocumentListPage } from './SampleDocumentListPage';
import { SampleFieldsPage } from './SampleFieldsPage';
import { SampleFormPage } from './SampleFormPage';
import { SampleHomePage } from './SampleHomePage';
import { SampleLongDocumentPage } from './SampleLongDocumentPage';
import { SampleLongTextsPage } from './SampleLongTextsPage';
import { SampleOverlaysPage } from './SampleOverlaysPage';
import { SampleProgressPage } from './SampleProgressPage';
import { SampleSectionsPage } from './SampleSectionsPage';
import { SampleTabsPage } from './SampleTabsPage';

export const samplePages: Record<string, readonly [string, Page<{}, unknown>]> = {
  basics: ['按钮、标签、明细', SampleBasicsPage],
  form: ['表单行', SampleFormPage],
  fields: ['业务字段', SampleFieldsPage],
  sections: ['分段长表单', SampleSectionsPage],
  controls: ['数值与筛选', SampleControlsPage],
  progress: ['折叠与进度', SampleProgressPage],
  tabs: ['页签与阶段', SampleTabsPage],
  detail: ['明细与操作', SampleDetailPage],
  documents: ['单据列表与录入', SampleDocumentListPage],
  home: ['视图与状态页签', SampleHomePage],
  lines: ['200 行的单据', SampleLongDocumentPage],
  overlays: ['弹窗与选择器', SampleOverlaysPage],
  long: ['很长的文字', SampleLongTextsPage],
};

const COLOURS = ['', '#f44336', '#ff9800', '#4caf50', '#9c27b0'];

/** Shows every widget in its states, for developers. `/?gallery=form` opens one page at once. */
export const GalleryPage: Page = () => {
  const root = document.documentElement;
  const [isDark, setIsDark] = useState(root.dataset.brightness === 'dark');
  return (
    <Screen title="组件">
      <div className="mt-10">
        {Object.entries(samplePages).map(([name, [title, page]]) => (
          <MenuRow key={name} title={title} onClick={() => push(page, {})} />
        ))}
      </div>
      <div className="mt-10">
        <MenuRow title="深色主题">
          <Switch
            label="深色主题"
            isOn={isDark}
            onChange={isOn => {
              setIsDark(isOn);
              root.dataset.brightness = isOn ? 'dark' : 'light';
            }}
          />
        </MenuRow>
        <MenuRow title="主题色">
          <span className="flex gap-10">
            {COLOURS.map(colour => (
              <button
                key={colour}
                aria-label={colour || '默认'}
                className="size-24 rounded-full"
                style={{ background: colour || '#4977fc' }}
                onClick={() => root.style.setProperty('--color-brand', colour)}
              />
            ))}
          </span>
        </MenuRow>
      </div>
    </Screen>
  );
};
