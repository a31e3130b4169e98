import { line } from '#/ui/icons';

export const CalendarIcon = line(
  <path d="M5 5.5h14a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V6.500a1 1 0 0 1 1-1ZM4 10h16M8 3.500v4m8-4v4M8 14h3m2.500 0h3M8 17h3" />,
);
export const ToDoIcon = line(
  <path d="m4 6.500 1.700 1.700L9 5M4 13l1.700 1.700L9 11.500m-5 8h5M12.500 6.500H20M12.500 13H20m-7.500 6.500H20" />,
);
export const PeopleIcon = line(
  <path d="M9 11.500a3.500 3.500 0 1 0 0-7 3.500 3.500 0 0 0 0 7Zm-6 8a6 6 0 0 1 12 0m.500-14.700a3.500 3.500 0 0 1 0 6.400M17.500 14a6 6 0 0 1 3.500 5.500" />,
);
export const StampIcon = line(
  <path d="M5 20h14M6 16.500h12v-2a1.500 1.500 0 0 0-1.500-1.500H14v-2.500a4 4 0 1 0-4 0V13H7.500A1.500 1.500 0 0 0 6 14.500v2Z" />,
);
export const SupplyIcon = line(
  <path d="M3 6h11v10.500H3V6Zm11 4h4l3 3.200v3.300h-7M7 19a2 2 0 1 0 0-4 2 2 0 0 0 0 4Zm10 0a2 2 0 1 0 0-4 2 2 0 0 0 0 4Z" />,
);
export const ProductIcon = line(
  <path d="m12 3.500 7.500 4.200v8.600L12 20.500l-7.500-4.200V7.700L12 3.500Zm0 8.500 7.500-4.300M12 12v8.500M12 12 4.500 7.700" />,
);
export const ReadAllIcon = line(<path d="m2.500 12.500 4.500 4.500L16.500 7.500m-4.500 9 .5.5L22 7.500" />);
