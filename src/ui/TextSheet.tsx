import { PickerView } from 'antd-mobile';
import { useState } from 'react';
import type { Page } from '../stack';
import { WheelPanel } from './WheelPanel';

interface TextSheetProps {
  title: string;
  texts: readonly string[];
  current: number;
}

const TextSheet: Page<TextSheetProps, number> = ({ title, texts, current }) => {
  const [position, setPosition] = useState(Math.max(0, Math.min(current, texts.length - 1)));
  return (
    <WheelPanel title={title} answer={() => position}>
      <PickerView
        columns={[texts.map((label, value) => ({ label, value }))]}
        value={[position]}
        onChange={([value]) => setPosition(Number(value))}
      />
    </WheelPanel>
  );
};

export default TextSheet;
