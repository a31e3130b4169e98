import type { ReactNode } from 'react';

const line = (shape: ReactNode) => {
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
export const TreeIcon = line(<path d="M9 4h6v5H9V4ZM4 15h6v5H4v-5Zm10 0h6v5h-6v-5ZM12 9v3m-5 3v-3h10v3" />);
export const PersonIcon = line(<path d="M12 11.5a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm-7.5 9a7.5 7.5 0 0 1 15 0" />);
export const InfoIcon = line(<path d="M12 21a9 9 0 1 0 0-18 9 9 0 0 0 0 18Zm0-10v5m0-8.5v.01" />);
export const PlusIcon = line(<path d="M12 5v14M5 12h14" />);
export const MinusIcon = line(<path d="M5 12h14" />);
export const CopyIcon = line(<path d="M9 9h10v11H9V9Zm-3 6H5V4h10v2" />);
export const ScanIcon = line(
  <path d="M4 8V5a1 1 0 0 1 1-1h3m8 0h3a1 1 0 0 1 1 1v3m0 8v3a1 1 0 0 1-1 1h-3m-8 0H5a1 1 0 0 1-1-1v-3m0-4h16" />,
);
export const BrokenPictureIcon = line(
  <path d="M4 5h16v6l-3-2.500-3.500 3.500L9 8.500 4 13V5Zm0 12v2h16v-4" />,
);
