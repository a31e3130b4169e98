import type { ReactNode } from 'react';

/** The state of a document, outlined in the colour that its module gives it. */
export function Pill({ colour, children }: { colour: string; children: ReactNode }) {
  return (
    <span
      className="inline-block max-w-full shrink-0 truncate align-top rounded-full border px-8 text-12 leading-18"
      style={{ color: colour, borderColor: colour }}
    >
      {children ?? '--'}
    </span>
  );
}
