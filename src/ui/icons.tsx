import type { ReactNode } from 'react';

/** Makes an icon in the style of the others. Modules use it for their own icons. */
export const line = (shape: ReactNode) => {
  const Icon = ({ className = 'size-20' }: { className?: string }) => (
    <svg
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
      className={className}
      aria-hidden
    >
      {shape}
    </svg>
  );
  return Icon;
};

export const BackIcon = line(<path d="m15 5-7 7 7 7" />);
export const ForwardIcon = line(<path d="m9 5 7 7-7 7" />);
export const SearchIcon = line(<path d="m20 20-4.2-4.2M18 11a7 7 0 1 1-14 0 7 7 0 0 1 14 0Z" />);
export const FilterIcon = line(<path d="M4 5h16l-6.2 7.3V18l-3.6 2v-7.7L4 5Z" />);
export const ClearIcon = line(<path d="m9 9 6 6m0-6-6 6" />);
export const TickIcon = line(<path d="m6.5 12.5 3.7 3.7 7.3-8" />);
export const MapIcon = line(
  <path d="M12 21s7-6.2 7-11.5a7 7 0 0 0-14 0C5 14.8 12 21 12 21Zm0-9a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5Z" />,
);
export const ContractIcon = line(
  <path d="M7 3h7l4 4v14H7a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1Zm7 0v4h4M9.5 12h5m-5 4h5" />,
);
export const NoteIcon = line(<path d="M5 5h14v11l-4 4H5V5Zm10 15v-4h4M8.5 9.5h7m-7 4h4" />);
export const BellIcon = line(<path d="M6 16.5V11a6 6 0 0 1 12 0v5.5l1.5 1.5h-15L6 16.5Zm4 4h4M12 3v2" />);
export const PersonIcon = line(<path d="M12 11.5a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm-7.5 9a7.5 7.5 0 0 1 15 0" />);
export const InfoIcon = line(<path d="M12 21a9 9 0 1 0 0-18 9 9 0 0 0 0 18Zm0-10v5m0-8.5v.01" />);
export const PlusIcon = line(<path d="M12 5v14M5 12h14" />);
export const MinusIcon = line(<path d="M5 12h14" />);
export const MoreIcon = line(<path strokeWidth="2.6" d="M5 12h.01M12 12h.01M19 12h.01" />);
export const CopyIcon = line(<path d="M9 9h10v11H9V9Zm-3 6H5V4h10v2" />);
export const ScanIcon = line(
  <path d="M4 8V5a1 1 0 0 1 1-1h3m8 0h3a1 1 0 0 1 1 1v3m0 8v3a1 1 0 0 1-1 1h-3m-8 0H5a1 1 0 0 1-1-1v-3m0-4h16" />,
);
export const BrokenPictureIcon = line(
  <path d="M4 5h16v6l-3-2.500-3.500 3.500L9 8.500 4 13V5Zm0 12v2h16v-4" />,
);
export const MessageIcon = line(
  <path d="M5 5h14a1.5 1.5 0 0 1 1.5 1.5v9A1.5 1.5 0 0 1 19 17h-6l-4.5 3.5V17H5a1.5 1.5 0 0 1-1.5-1.5v-9A1.5 1.5 0 0 1 5 5Zm3 6h.01M12 11h.01M16 11h.01" />,
);
export const WorkbenchIcon = line(
  <path d="M5 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1Zm10 0h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1ZM5 14h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1Zm12-.5v7m-3.5-3.5h7" />,
);
export const ContactsIcon = line(
  <path d="M7 3.5h11a1 1 0 0 1 1 1v15a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1v-15a1 1 0 0 1 1-1ZM4 8h3m-3 8h3m5.5-4.5a2 2 0 1 0 0-4 2 2 0 0 0 0 4Zm-3.5 5a3.5 3.5 0 0 1 7 0" />,
);
export const SettingsIcon = line(
  <path d="m12 3 7.8 4.5v9L12 21l-7.8-4.5v-9L12 3Zm0 12a3 3 0 1 0 0-6 3 3 0 0 0 0 6Z" />,
);
export const SwitchIcon = line(<path d="M4 9h15l-4-4m5 10H5l4 4" />);
export const PaletteIcon = line(
  <path d="M12 3.5a8.5 8.5 0 1 0 0 17c1.5 0 2-1 1.5-2.2-.7-1.7.4-3.3 2.2-3.3H18c1.5 0 2.5-1 2.5-2.8 0-4.9-3.8-8.7-8.5-8.7ZM7.5 12h.01M9.5 8h.01M14.5 8h.01" />,
);
export const GlobeIcon = line(
  <path d="M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM3.5 12h17M12 3.5c-5 5-5 12 0 17m0-17c5 5 5 12 0 17" />,
);
export const LocateIcon = line(
  <path d="M12 18a6 6 0 1 0 0-12 6 6 0 0 0 0 12Zm0 0v3m0-18v3m6 6h3M3 12h3m6 1.500a1.500 1.500 0 1 0 0-3 1.500 1.500 0 0 0 0 3Z" />,
);
/** Its tip is at the middle of the lower edge. */
export const PinIcon = ({ className = 'size-36' }: { className?: string }) => (
  <svg viewBox="0 0 24 24" className={className} aria-hidden>
    <path fill="currentColor" stroke="#fff" d="M12 23.500s8-7.500 8-14a8 8 0 0 0-16 0c0 6.500 8 14 8 14Z" />
    <circle cx="12" cy="9.500" r="3" fill="#fff" />
  </svg>
);
export const TorchIcon = line(<path d="M8 3h8v3l-2 4v11h-4V10L8 6V3Zm0 3h8m-4 7v2" />);
export const PictureIcon = line(
  <path d="M4 5h16v14H4V5Zm0 11 4.500-4.500L13 16l2.500-2.500L20 18M15.500 9.500v.01" />,
);
export const UploadIcon = line(<path d="M12 16V4m0 0L7.500 8.500M12 4l4.500 4.500M4.500 15v4.500h15V15" />);
export const DownloadIcon = line(
  <path d="M12 4v12m0 0 4.500-4.500M12 16l-4.500-4.500M4.500 15v4.500h15V15" />,
);
export const EyeIcon = line(
  <path d="M2.500 12S6 5.500 12 5.500 21.500 12 21.500 12 18 18.500 12 18.500 2.500 12 2.500 12Zm9.500 2.800a2.800 2.800 0 1 0 0-5.600 2.800 2.800 0 0 0 0 5.600Z" />,
);
export const TrashIcon = line(
  <path d="M4.500 6.500h15M9 6.500V4h6v2.500M6.500 6.500l.8 13.500h9.400l.8-13.500M10 10.500v5.500m4-5.500v5.500" />,
);
export const FileIcon = line(<path d="M6 3h8l4.500 4.500V21H6V3Zm8 0v4.500h4.500" />);
export const PhoneIcon = line(
  <path d="M5 4h4l1.800 4.600-2.300 1.600a12 12 0 0 0 5.300 5.300l1.600-2.300L20 15v4a1.500 1.500 0 0 1-1.500 1.500C10.500 20.500 3.500 13.500 3.500 5.500A1.500 1.500 0 0 1 5 4Z" />,
);
export const SendIcon = line(<path d="m4 11.500 16-7.500-6 16.500-3-7-7-2Zm7 2 9-9.500" />);
export const CloseIcon = line(<path d="m6 6 12 12M18 6 6 18" />);
export const ClockIcon = line(
  <path d="M12 20.500a8.500 8.500 0 1 0 0-17 8.500 8.500 0 0 0 0 17ZM12 7v5l3.500 2" />,
);
export const CustomerIcon = line(
  <path d="M9 11a3.500 3.500 0 1 0 0-7 3.500 3.500 0 0 0 0 7Zm-6 9a6 6 0 0 1 12 0M15.500 4.300a3.500 3.500 0 0 1 0 6.400M17.500 14.500A6 6 0 0 1 21 20" />,
);
export const OrderIcon = line(
  <path d="M6 5h12a1 1 0 0 1 1 1v14H5V6a1 1 0 0 1 1-1Zm3-1.500h6v3H9v-3ZM8.500 11h7m-7 4h4.500" />,
);
export const WarehouseIcon = line(<path d="M3.500 20V9L12 4l8.500 5v11M7.500 20v-8h9v8m-9-4h9m-4.500 0v4" />);
export const ShieldIcon = line(
  <path d="M12 3 5 6v5.500c0 4.500 3 7.800 7 9.500 4-1.700 7-5 7-9.500V6l-7-3Zm-3 9 2.200 2.200L15.200 10" />,
);
export const CompanyIcon = line(
  <path d="M5 20V5.500L13 4v16M13 9h6v11M3 20h18M8 9h2m-2 4h2m-2 4h2m6-4h.010M16 16.500h.010" />,
);
