import type { ReactNode } from 'react';
import { NumberedRow } from '../../ui/form/NumberedRow';
import { keyOf, type Lines } from './lines';

interface LineRowsProps<Line extends object> {
  /** Stands above each line, with its number. */
  title: string;
  of: Lines<Line>;
  /** The lines come from another document, and none can be left out. */
  fixed?: boolean;
  children(line: Line, change: (changes: Partial<Line>) => void): ReactNode;
}

/** The lines of a document, each with its own rows. */
export function LineRows<Line extends object>({ title, of: lines, fixed, children }: LineRowsProps<Line>) {
  return (
    <div className="flex flex-col gap-10">
      {lines.all.map((line, index) => (
        <NumberedRow
          key={keyOf(line)}
          title={`${title}${index + 1}`}
          onDelete={fixed ? undefined : () => lines.remove(line)}
        >
          {children(line, changes => lines.change(line, changes))}
        </NumberedRow>
      ))}
    </div>
  );
}
