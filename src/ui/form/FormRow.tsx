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

/** A row for what needs the whole width: it stands below the title. */
export function FormRow(props: FormRowProps) {
  const { title, required, disabled, action, onClick, hasInput, children } = props;
  const Frame = hasInput ? 'label' : 'div';
  return (
    <Frame
      className={`block bg-white px-15 ${onClick ? 'cursor-pointer active:bg-press' : ''}`}
      onClick={onClick}
    >
      <div className="flex min-h-50 flex-col justify-center gap-6 border-line border-b py-12">
        {title && (
          <div className="title-and-value items-center gap-12 leading-20">
            <span className={`relative ${disabled ? 'text-13 text-faint' : 'text-14 text-ink'}`}>
              {required && <Mark />}
              {title}
            </span>
            {action}
          </div>
        )}
        {/* As in other rows, a grey box shows where to type. Its margins keep the row low. */}
        <div
          className={
            hasInput && !disabled
              ? '-mb-5 flex flex-col rounded-6 bg-page px-10 py-7 first:-mt-5'
              : 'contents'
          }
        >
          {children}
        </div>
      </div>
    </Frame>
  );
}

/** A row with its value beside the title, as most rows are. A locked one is low, because nobody taps it. */
export function InlineRow({
  title,
  required,
  disabled,
  onClick,
  hasInput,
  children,
}: Omit<FormRowProps, 'action'>) {
  const Frame = hasInput ? 'label' : 'div';
  const size = disabled ? 'min-h-30 py-4 text-13' : 'min-h-46 py-5 text-14';
  return (
    <Frame
      className={`block bg-white px-15 ${onClick ? 'cursor-pointer active:bg-press' : ''}`}
      onClick={onClick}
    >
      <div className={`flex items-center justify-between gap-12 border-line border-b leading-20 ${size}`}>
        <span className={`relative max-w-1/2 shrink-0 ${disabled ? 'self-start text-faint' : 'text-ink'}`}>
          {required && <Mark />}
          {title}
        </span>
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
