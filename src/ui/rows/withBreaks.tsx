import type { ReactNode } from 'react';

/** Keeps the line breaks of a text that was typed in several lines. Any other value stays as it is. */
export const withBreaks = (value: ReactNode) =>
  typeof value === 'string' && value.includes('\n') ? (
    <span className="whitespace-pre-line">{value.trim()}</span>
  ) : (
    value
  );
