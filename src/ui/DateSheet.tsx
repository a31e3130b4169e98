import { DatePickerView } from 'antd-mobile';
import { useState } from 'react';
import { localIso } from '../core/dates';
import { type Page, usePage } from '../stack';
import { Button } from './basics';
import { Panel } from './overlays';

const FIRST_YEAR = new Date(2000, 0, 1);
const LAST_YEAR = new Date(2099, 11, 31);

const DateSheet: Page<{ title: string; current?: string }, string> = ({ title, current }) => {
  const { close } = usePage<string>();
  const [date, setDate] = useState(() => new Date(new Date(current ?? Date.now()).setSeconds(0, 0)));
  return (
    <Panel shape="sheet" title={title}>
      <DatePickerView precision="minute" min={FIRST_YEAR} max={LAST_YEAR} value={date} onChange={setDate} />
      <div className="p-15">
        <Button onClick={() => close(localIso(date))}>确定</Button>
      </div>
    </Panel>
  );
};

export default DateSheet;
