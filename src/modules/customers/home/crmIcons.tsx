import { line } from '#/ui/icons';

export const PoolIcon = line(
  <path d="M12 10.500a3.200 3.200 0 1 0 0-6.400 3.200 3.200 0 0 0 0 6.400ZM3 15c3-2.500 3 2 6 0s3 2 6 0 3 2 6 0M3 19.500c3-2.500 3 2 6 0s3 2 6 0 3 2 6 0" />,
);
export const OpportunityIcon = line(<path d="m3.500 17 5.500-5.500 4 4 7.500-8M15.500 7.500h5v5" />);
export const PaymentIcon = line(
  <path d="M12 20.500a8.500 8.500 0 1 0 0-17 8.500 8.500 0 0 0 0 17ZM9 7.500l3 4 3-4m-3 4v5.500m-3-5h6m-6 2.500h6" />,
);
export const PaymentPlanIcon = line(
  <path d="M4 5.500h16v15H4v-15Zm0 4.500h16M8 3.500v4m8-4v4m-7 7.500 2 2 4-4" />,
);
export const DashboardIcon = line(<path d="M5.500 19a9 9 0 1 1 13 0h-13ZM12 14l3.500-5" />);
export const MenuLinesIcon = line(<path d="M4 6.500h16M4 12h16M4 17.500h16" />);
export const BirthdayIcon = line(
  <path d="M4.500 20v-8.500h15V20m-16.500 0h18M4.500 15.500h15M8 11.500v-3m4 3v-3m4 3v-3M8 5.500h.01M12 5.500h.01M16 5.500h.01" />,
);
