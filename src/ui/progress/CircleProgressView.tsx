import type { CSSProperties, ReactNode } from 'react';

interface CircleProgressViewProps {
  /** In per cent. More than 100 is a full ring, and what is no number is an empty one. */
  progress: number;
  /** The outer width and height. */
  size: number;
  strokeWidth: number;
  /** The class that colours the filled part. */
  colour?: string;
  /** Shown in the centre. */
  children?: ReactNode;
}

const PADDING_PX = 10;

/** A ring that fills clockwise from three o'clock. It grows to its value, and moves on when the value changes. */
export function CircleProgressView(props: CircleProgressViewProps) {
  const { progress, size, strokeWidth, colour = 'stroke-brand', children } = props;
  const filled = Math.max(0, Math.min(progress || 0, 100));
  const circle = { cx: size / 2, cy: size / 2, r: size / 2 - PADDING_PX, fill: 'none', strokeWidth };
  return (
    <span
      className="relative grid shrink-0 place-content-center text-center"
      style={{ width: size, height: size }}
    >
      <svg aria-hidden className="absolute inset-0" width={size} height={size}>
        <circle {...circle} className="stroke-line" />
        <circle
          {...circle}
          pathLength={100}
          strokeDasharray="100 101"
          strokeLinecap="round"
          className={`transition-[stroke-dashoffset,opacity] duration-300 ease-out [stroke-dashoffset:var(--empty)] starting:[stroke-dashoffset:100px] motion-reduce:transition-none ${colour}`}
          style={{ '--empty': `${100 - filled}px`, opacity: filled ? 1 : 0 } as CSSProperties}
        />
      </svg>
      {children}
    </span>
  );
}
