import type { ReactNode } from 'react';
import { FigureLabel } from './FigureLabel';
import { FittedText } from './FittedText';

interface FigureTileProps {
  label: string;
  help?: string;
  /** The classes of a coloured background. The texts on it are white. */
  ground?: string;
  /** A text is drawn as the tile's figure. */
  children: ReactNode;
}

/** A framed figure with its name above it. */
export const FigureTile = ({ label, help, ground, children }: FigureTileProps) => (
  <div className={`min-w-0 rounded-6 px-10 py-8 ${ground ? `${ground} text-white` : 'border border-line'}`}>
    <FigureLabel label={label} help={help} className={ground && 'text-11'} />
    {typeof children === 'string' ? (
      <FittedText className="text-17 font-semibold">{children}</FittedText>
    ) : (
      children
    )}
  </div>
);
