import type { ReactNode } from 'react';

/** The state of a document, outlined in the colour that its module gives it. */
export function Pill({ colour, children }: { colour: string; children: ReactNode }) {
  return (
    <span
      className="inline-block max-w-full shrink-0 truncate align-top rounded-full border px-8 text-12 leading-18"
      style={{ color: colour, borderColor: colour }}
    >
      {/* Light colours such as mint can't be read on white, nor dark ones in the dark. So the text differs from the outline. */}
      <span className="brightness-60 in-data-[brightness=dark]:brightness-130">{children ?? '--'}</span>
    </span>
  );
}
