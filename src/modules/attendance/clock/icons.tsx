import { line } from '#/ui/icons';

export const WifiIcon = line(
  <path d="M2.500 9.500a14 14 0 0 1 19 0M5.700 12.900a9.300 9.300 0 0 1 12.600 0M8.900 16.200a4.600 4.600 0 0 1 6.200 0M12 19.500v.01" />,
);
export const CameraIcon = line(
  <path d="M4.500 7.500h3L9 5h6l1.500 2.500h3a1 1 0 0 1 1 1V18a1 1 0 0 1-1 1h-15a1 1 0 0 1-1-1V8.500a1 1 0 0 1 1-1ZM12 16a3.200 3.200 0 1 0 0-6.400A3.200 3.200 0 0 0 12 16Z" />,
);
export const WatchIcon = line(
  <path d="M12 20.500a8.500 8.500 0 1 0 0-17 8.500 8.500 0 0 0 0 17Zm0-13V12l3 2" />,
);
export const PieIcon = line(
  <path d="M10.500 5A8 8 0 1 0 19 13.500h-8.500V5ZM14 3.500V10h6.500A7 7 0 0 0 14 3.500Z" />,
);
export const SunIcon = line(
  <path d="M12 16a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm0-13v2m0 14v2m9-9h-2M5 12H3m15.400-6.400L17 7M7 17l-1.400 1.400m12.800 0L17 17M7 7 5.600 5.600" />,
);
export const MoonIcon = line(<path d="M20 14.500A8.300 8.300 0 0 1 9.500 4 8.300 8.300 0 1 0 20 14.500Z" />);
