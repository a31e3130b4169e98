import { line } from '#/ui/icons';

export const EducationIcon = line(
  <path d="M12 5 2.500 9.500 12 14l9.500-4.500L12 5Zm-5.500 6.500V16c3.500 2.700 7.500 2.700 11 0v-4.500M21.500 9.500V15" />,
);
export const WorkIcon = line(<path d="M4 8h16v11H4V8Zm5 0V5h6v3M4 13h16m-8-1v2" />);
export const SourceIcon = line(<path d="M6 3.500h12v17H6v-17Zm3 4.500h6m-6 4h6m-6 4h3" />);
