/*
 * Builds three icons by handing `line` one path each. Separate shapes within an icon are further
 * moves in that same path.
 */
import { line } from '#/ui/icons';

export const BusinessCardIcon = line(
  <path d="M4 5h16a1 1 0 0 1 1 1v12a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V6a1 1 0 0 1 1-1Zm5 7a1.8 1.8 0 1 0 0-3.6A1.8 1.8 0 0 0 9 12Zm-3 4a3.200 3.200 0 0 1 6 0m3-6h3m-3 4h3" />,
);
export const CameraUseIcon = line(<path d="M4 8h3l2-3h6l2 3h3v11H4V8Zm8 8a3 3 0 1 0 0-6 3 3 0 0 0 0 6Z" />);
export const MicrophoneIcon = line(
  <path d="M12 14a3 3 0 0 0 3-3V6a3 3 0 0 0-6 0v5a3 3 0 0 0 3 3Zm-6-3a6 6 0 0 0 12 0m-6 6v4" />,
);
