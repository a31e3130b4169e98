import { expect, test } from 'vitest';
import { showDate } from '#/core/format/dates';
import { ConfirmListItem } from './ConfirmListItem';
import { UserClockRecord } from './monthStatistics';
import { SchedulingInfo } from './workSchedule';

// The tests run in UTC+8, so "+09:00" is a server to the east of the phone.
test.each(['2024-04-01T00:00:00+09:00', '2024-04-01T23:00:00Z', '2024-04-01 00:00:00', '2024-04-01'])(
  '%s is 1 April on every phone',
  day => {
    const read = [
      ConfirmListItem.fromJson({ dateMonth: day }).dateMonth,
      UserClockRecord.fromJson({ date: day }).date,
      SchedulingInfo.fromJson({ scheduleDate: day }).scheduleDate,
    ];
    expect(read.map(showDate)).toEqual(Array(3).fill('2024-04-01'));
  },
);
