import { line } from './icons';

export const ApplyIcon = line(<path d="M6 3.5h8.5L19 8v12.5H6v-17Zm8.5 0V8H19M9 12h7m-7 4h4.5" />);
export const InboundIcon = line(<path d="M4 12v8h16v-8M12 3.500V15m-4-4 4 4 4-4" />);
export const OutboundIcon = line(<path d="M4 12v8h16v-8M12 15.500V4M8 8l4-4 4 4" />);
export const MoveIcon = line(<path d="M3.500 13.500h7v7h-7v-7Zm10-10h7v7h-7v-7ZM7 10V7h3m7 7v3h-3" />);
export const ShelvesIcon = line(
  <path d="M4 3.500v17m16-17v17M4 11h16M4 18.500h16M8 11V6.500h4.500V11m-1 7.500V14H16v4.500" />,
);
export const CartIcon = line(<path d="M3 4.500h2.500L8 15.500h10l2-8H6.200M9 19.500h.01M17 19.500h.01" />);
export const TruckIcon = line(
  <path d="M5.500 17H3V6h11v11H9.500M14 9.500h4l3 4V17h-2m-5 0h1M7.500 19a2 2 0 1 0 0-4 2 2 0 0 0 0 4Zm9.500 0a2 2 0 1 0 0-4 2 2 0 0 0 0 4Z" />,
);
export const ParcelIcon = line(
  <path d="m12 3 8 4.500v9L12 21l-8-4.500v-9L12 3ZM4 7.500l8 4.500 8-4.500M12 12v9" />,
);
export const LayersIcon = line(
  <path d="m12 4 8.500 4.500L12 13 3.500 8.500 12 4Zm-8.500 8.500L12 17l8.500-4.500m-17 4L12 21l8.500-4.500" />,
);
export const GiveBackIcon = line(<path d="M8.500 5 4 9.500 8.500 14M4 9.500h11a5 5 0 0 1 0 10h-5" />);
export const ShareOfStockIcon = line(<path d="M11 5a8 8 0 1 0 8 8h-8V5Zm3.500-1.500v6h6a6 6 0 0 0-6-6Z" />);
