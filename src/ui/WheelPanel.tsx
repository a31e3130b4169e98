import type { ReactNode } from 'react';
import { usePage } from '../stack';
import { Panel } from './overlays';

interface WheelPanelProps<Answer> {
  title: string;
  answer(): Answer;
  children: ReactNode;
}

/** The sheet around wheels: a way out at the left, the title, and the confirming tap at the right. */
export function WheelPanel<Answer>({ title, answer, children }: WheelPanelProps<Answer>) {
  const { back, close } = usePage<Answer>();
  return (
    <Panel shape="sheet">
      <div className="flex items-center justify-between border-line border-b">
        <button className="pressable h-48 px-15 text-16 text-soft" onClick={back}>
          取消
        </button>
        <h2 className="truncate text-16 font-medium">{title}</h2>
        <button className="pressable h-48 px-15 text-16 text-brand" onClick={() => close(answer())}>
          确定
        </button>
      </div>
      {children}
    </Panel>
  );
}
