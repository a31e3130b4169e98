import type { ReactNode } from 'react';

interface EmptyProps {
  text?: string;
  /** For a section among others. */
  compact?: boolean;
  /** It is not known whether there is nothing: a warning sign takes the place of the empty box. */
  hasFailed?: boolean;
  children?: ReactNode;
}

/** What a list or a page shows when it has nothing, with a button as `children` if there is one. */
export function Empty({ text = '暂无数据', compact, hasFailed, children }: EmptyProps) {
  return (
    <div
      className={`flex flex-col items-center px-24 text-center text-faint ${compact ? 'py-30' : 'py-120'}`}
    >
      <svg viewBox="0 0 120 80" className="mb-14 w-120" aria-hidden>
        <ellipse cx="60" cy="70" rx="46" ry="7" className="fill-line" />
        {hasFailed ? warning : emptyBox}
      </svg>
      {text}
      {children && <div className="mt-16 w-140">{children}</div>}
    </div>
  );
}

const emptyBox = (
  <>
    <path d="M34 22h52l10 26v18a4 4 0 0 1-4 4H28a4 4 0 0 1-4-4V48Z" className="fill-brand/20" />
    <path
      d="M24 48h20l4 8h24l4-8h20v18a4 4 0 0 1-4 4H28a4 4 0 0 1-4-4Z"
      className="fill-card stroke-brand/30"
      strokeWidth="1.5"
    />
    <path d="M44 12h32M50 4h20" className="stroke-brand/20" strokeWidth="3" strokeLinecap="round" />
  </>
);

const warning = (
  <g className="stroke-warning" strokeWidth="5" strokeLinecap="round" strokeLinejoin="round">
    <path d="M60 10 92 64H28Z" className="fill-card" />
    <path d="M60 30v14m0 10v.01" />
  </g>
);
