import { line } from '#/ui/icons';

export const WorkToDoIcon = line(<path d="M4 8h16v11H4V8Zm5 0V5h6v3M4 13h16m-8-1v2.500" />);
export const PersonalToDoIcon = line(
  <path d="M10 11a3.500 3.500 0 1 0 0-7 3.500 3.500 0 0 0 0 7Zm-6.500 9a6.500 6.500 0 0 1 9-6m2 3.500 2.200 2.200 4-4.700" />,
);
export const ImportanceIcon = line(<path d="M6 21V4h12l-3 4.500 3 4.500H6" />);
export const AttentionIcon = line(
  <path d="M12 20s-8-4.700-8-10.500A4.400 4.400 0 0 1 12 7a4.400 4.400 0 0 1 8 2.500C20 15.300 12 20 12 20Z" />,
);
