import type { ReactNode } from 'react';

interface FormRowProps {
  title?: ReactNode;
  required?: boolean;
  disabled?: boolean;
  /** At the right end of the title line. */
  action?: ReactNode;
  onClick?(): void;
  /** A tap anywhere in the row goes to its input. */
  hasInput?: boolean;
  children?: ReactNode;
}

/** The frame that all rows of a form share: the title, and what is chosen or typed below it. */
export function FormRow(props: FormRowProps) {
  const { title, required, disabled, action, onClick, hasInput, children } = props;
  const Frame = hasInput ? 'label' : 'div';
  return (
    <Frame
      className={`block px-15 ${disabled ? 'bg-page' : 'bg-white'} ${onClick ? 'cursor-pointer active:bg-press' : ''}`}
      onClick={onClick}
    >
      <div className="flex min-h-50 flex-col justify-center gap-6 border-line border-b py-12">
        {title && (
          <div className="title-and-value items-center gap-12 leading-20">
            <span className="relative text-14 text-ink">
              {required && <Mark />}
              {title}
            </span>
            {action}
          </div>
        )}
        {children}
      </div>
    </Frame>
  );
}

/** In the margin, so that all titles stand in one line. */
const Mark = () => (
  <span className="absolute -left-9 text-danger" role="img" aria-label="必填">
    *
  </span>
);
