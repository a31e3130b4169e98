import { DatePickerView } from 'antd-mobile';
import { useState } from 'react';
import { formatDateTime, localIso, parseDate } from '../core/dates';
import type { Page } from '../stack';
import { WheelPanel } from './WheelPanel';

const kinds = {
  date: { precision: 'day', answer: (date: Date) => formatDateTime(date, 'yyyy-MM-dd') },
  dateTime: { precision: 'second', answer: localIso },
  time: { precision: 'second', answer: (date: Date) => formatDateTime(date, 'HH:mm:ss') },
} as const;

interface DateSheetProps {
  title: string;
  current?: string | null;
  kind: keyof typeof kinds;
}

const DateSheet: Page<DateSheetProps, string> = ({ title, current, kind }) => {
  const [date, setDate] = useState(() => startOf(current));
  const { precision, answer } = kinds[kind];
  return (
    <WheelPanel title={title} answer={() => answer(date)}>
      <DatePickerView
        precision={precision}
        min={new Date(1900, 0, 1)}
        max={new Date(2100, 11, 31, 23, 59, 59)}
        value={date}
        onChange={setDate}
      />
    </WheelPanel>
  );
};

export default DateSheet;

function startOf(current?: string | null) {
  const date = current ? parseDate(current) : new Date();
  if (Number.isNaN(date.getTime())) return new Date(new Date().setMilliseconds(0));
  date.setMilliseconds(0);
  return date;
}
