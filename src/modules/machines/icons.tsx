import { line } from '#/ui/icons';

export const AttendanceMachineIcon = line(
  <path d="M8 2.500h8a2 2 0 0 1 2 2v15a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2v-15a2 2 0 0 1 2-2Zm4 8.500a2 2 0 1 0 0-4 2 2 0 0 0 0 4Zm-3 4.500c.5-2.700 5.500-2.700 6 0M11 18.500h2" />,
);
export const FaceFeatureIcon = line(
  <path d="M4 8V6a2 2 0 0 1 2-2h2m8 0h2a2 2 0 0 1 2 2v2m0 8v2a2 2 0 0 1-2 2h-2m-8 0H6a2 2 0 0 1-2-2v-2m5-7v1.500M15 9v1.500m-6 4c1.500 1.800 4.500 1.800 6 0" />,
);
export const BatchTickIcon = line(
  <path d="m3.500 7 2 2L9 5.500M3.500 16.500l2 2L9 15m4-7.500h7.500M13 17h7.500" />,
);
export const FaceHelpIcon = line(
  <path d="M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0ZM9.500 9.500a2.500 2.500 0 1 1 3.700 2.200c-.8.400-1.200 1-1.200 1.800m0 3v.1" />,
);
export const ShutterIcon = line(
  <path d="M3 7.500h4L9 5h6l2 2.500h4V19H3V7.500Zm9 8.500a3.200 3.200 0 1 0 0-6.400 3.200 3.200 0 0 0 0 6.400Z" />,
);
export const FlipCameraIcon = line(
  <path d="M4.500 10a8 8 0 0 1 14-3l1.500 2m0-4.500V9h-4.500m4 5a8 8 0 0 1-14 3L4 15m0 4.500V15h4.500" />,
);
export const VoiceIcon = line(
  <path d="M4 9.500h3.500L12 5.500v13l-4.500-4H4v-5ZM15.500 9a4.200 4.200 0 0 1 0 6M18 6.500a7.800 7.800 0 0 1 0 11" />,
);
export const CrossedEyeIcon = line(
  <path d="M2.500 12S6 5.500 12 5.500 21.500 12 21.500 12 18 18.500 12 18.500 2.500 12 2.500 12Zm9.500 2.800a2.800 2.800 0 1 0 0-5.600 2.800 2.800 0 0 0 0 5.600ZM4 4l16 16" />,
);
