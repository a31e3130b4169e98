import { daysInMonth } from '#/core/format/months';

/** 29 February can be this many years ago. */
const MAX_YEARS_BACK = 8;

/**
 * The day or month that the title of an attendance to-do is about: "12-5日考勤异常", "3月考勤异常". The title names
 * no year, so it is the last such date that is not after today. Any other title stands for today.
 */
export function attendanceTarget(title: string, today: string) {
  const isMonth = title.includes('月考勤异常');
  const [, month, day = '1'] =
    (isMonth ? /^(\d{1,2})月考勤异常$/ : /(\d{1,2})-(\d{1,2})日考勤异常/).exec(title) ?? [];
  return {
    selectDate: lastSuchDate(Number(month), Number(day), today) ?? today,
    initialMonthStatistics: isMonth,
  };
}

function lastSuchDate(month: number, day: number, today: string) {
  if (!(month >= 1 && month <= 12 && day >= 1)) return undefined;
  for (let back = 0; back <= MAX_YEARS_BACK; back++) {
    const yearAndMonth = `${Number(today.slice(0, 4)) - back}-${twoDigits(month)}`;
    const date = `${yearAndMonth}-${twoDigits(day)}`;
    if (day <= daysInMonth(yearAndMonth) && date <= today) return date;
  }
  return undefined;
}

const twoDigits = (number: number) => String(number).padStart(2, '0');
