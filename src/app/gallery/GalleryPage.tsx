import { useState } from 'react';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/basics';
import { CustomCellRow } from '#/ui/CustomCellRow';
import { Switch } from '#/ui/Switch';
import { BasicsPage } from './BasicsPage';
import { ControlsPage } from './ControlsPage';
import { DetailPage } from './DetailPage';
import { DocumentListPage } from './DocumentListPage';
import { FieldsPage } from './FieldsPage';
import { FormPage } from './FormPage';
import { OverlaysPage } from './OverlaysPage';
import { SectionsPage } from './SectionsPage';
import { TabsPage } from './TabsPage';

export const pages: Record<string, readonly [string, Page<{}, unknown>]> = {
  basics: ['按钮、标签、明细', BasicsPage],
  form: ['表单行', FormPage],
  fields: ['业务字段', FieldsPage],
  sections: ['分段长表单', SectionsPage],
  controls: ['数值与筛选', ControlsPage],
  tabs: ['页签与阶段', TabsPage],
  detail: ['明细与操作', DetailPage],
  documents: ['单据列表与录入', DocumentListPage],
  overlays: ['弹窗与选择器', OverlaysPage],
};

const COLOURS = ['', '#f44336', '#ff9800', '#4caf50', '#9c27b0'];

/** Every widget in its states, to look at while they are worked on. `/?gallery=form` opens one page at once. */
export const GalleryPage: Page = () => {
  const root = document.documentElement;
  const [isDark, setIsDark] = useState(root.dataset.brightness === 'dark');
  return (
    <Screen title="组件">
      <div className="mt-10">
        {Object.entries(pages).map(([name, [title, page]]) => (
          <CustomCellRow key={name} title={title} onClick={() => push(page, {})} />
        ))}
      </div>
      <div className="mt-10">
        <CustomCellRow title="深色主题">
          <Switch
            label="深色主题"
            isOn={isDark}
            onChange={isOn => {
              setIsDark(isOn);
              root.dataset.brightness = isOn ? 'dark' : 'light';
            }}
          />
        </CustomCellRow>
        <CustomCellRow title="主题色">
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
        </CustomCellRow>
      </div>
    </Screen>
  );
};
