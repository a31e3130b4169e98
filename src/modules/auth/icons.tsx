import { line } from '#/ui/icons';

export const MobileIcon = line(
  <path d="M8 3h8a1 1 0 0 1 1 1v16a1 1 0 0 1-1 1H8a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1Zm3 15h2" />,
);
export const KeyIcon = line(<path d="M6 11h12v9H6v-9Zm2.500 0V8a3.500 3.500 0 0 1 7 0v3M12 14.500v2" />);
export const ShieldIcon = line(
  <path d="M12 3 5 6v5.500c0 4.500 3 7.800 7 9.500 4-1.700 7-5 7-9.500V6l-7-3Zm-3 9 2.200 2.200L15.200 10" />,
);
export const CompanyIcon = line(
  <path d="M5 20V5.500L13 4v16M13 9h6v11M3 20h18M8 9h2m-2 4h2m-2 4h2m6-4h.010M16 16.500h.010" />,
);
