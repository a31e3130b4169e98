const labels = {
  averageWorkTime: '平均工时',
  workDays: '出勤天数',
  restDays: '休息天数',
  outCardCount: '外勤卡',
  lateCount: '迟到',
  earlyCount: '早退',
  lostCardCount: '缺卡',
  absenteeismCount: '旷工',
  overTime: '加班',
  outTrip: '出差',
  outWork: '外出',
  leaveTime: '请假',
  userNotScheduleCount: '未排班',
};
type Key = keyof typeof labels;

/** One tile of the statistics. */
export interface AttendanceFigure {
  label: string;
  number: string;
}

const figures =
  <Shown extends Key>(...keys: Shown[]) =>
  (average: Record<Shown, unknown>): AttendanceFigure[] =>
    keys.map(key => ({ label: labels[key], number: String(average[key] ?? 0) }));

export const personMonthFigures = figures(
  'averageWorkTime',
  'workDays',
  'outCardCount',
  'restDays',
  'lateCount',
  'earlyCount',
  'lostCardCount',
  'absenteeismCount',
  'overTime',
  'outTrip',
  'outWork',
  'leaveTime',
);

const ofTeam = [
  'averageWorkTime',
  'lateCount',
  'earlyCount',
  'lostCardCount',
  'absenteeismCount',
  'overTime',
  'outCardCount',
] as const;
export const teamDayFigures = figures(...ofTeam, 'userNotScheduleCount', 'outWork', 'outTrip', 'leaveTime');
export const teamMonthFigures = figures(...ofTeam, 'outTrip', 'outWork', 'leaveTime');
