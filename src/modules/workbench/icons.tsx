import { line } from '#/ui/icons';

export const InterviewIcon = line(
  <path d="M8.500 11a3 3 0 1 0 0-6 3 3 0 0 0 0 6ZM3 19a5.500 5.500 0 0 1 11 0M14 5h7v6h-3l-2 2v-2h-2" />,
);
export const ChartIcon = line(<path d="M4 20h16M6.500 16.500v-5m5.500 5v-9m5.500 9V4" />);
export const OutingIcon = line(
  <path d="M12 21s6.500-5.800 6.500-11a6.500 6.500 0 0 0-13 0c0 5.200 6.500 11 6.500 11Zm-2.500-11 2 2 3.300-3.500" />,
);
export const TripIcon = line(
  <path d="M5 8.500h14a1 1 0 0 1 1 1V19H4V9.500a1 1 0 0 1 1-1Zm4 0v-3a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v3M8.500 19V8.500m7 10.500V8.500" />,
);
export const ExpenseIcon = line(
  <path d="M6 3.500h12v17l-3-2-3 2-3-2-3 2v-17Zm3 4 3 3.500 3-3.500M12 11v4.500m-2.500-4h5m-5 2.500h5" />,
);
export const FollowIcon = line(
  <path d="M18.500 12v8H5V4h8M8.500 11h3m-3 4h6.500M16 3.500l4 4L15.500 12h-4V8L16 3.500Z" />,
);
export const VisitIcon = line(
  <path d="M4 20V6l8-2.500V20M12 9.500h8V20M2.500 20h19M7 9h2m-2 4h2m-2 4h2m7-4h1m-1 3.500h1" />,
);
export const ApprovalIcon = line(
  <path d="M9.500 3.500h5v3l-1 4.500H18a1 1 0 0 1 1 1v4H5v-4a1 1 0 0 1 1-1h4.500l-1-4.500v-3ZM5 20h14" />,
);
export const FactoryIcon = line(
  <path d="M3.500 20V10l5.500 3.500V10l5.500 3.500V4h4l2 16h-17Zm4-3h1m3 0h1m3 0h1" />,
);
export const GaugeIcon = line(
  <path d="M5 18.500a9 9 0 1 1 14 0M12 14.500l3.500-5M12 16a1.500 1.500 0 1 0 0-3 1.500 1.500 0 0 0 0 3ZM6.500 13H7m10 0h.500M12 7.500V8" />,
);
