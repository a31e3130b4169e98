import type { ReactNode } from 'react';
import { useOnTop, usePage } from '#/stack';
import { IconButton } from './IconButton';
import { BackIcon, TickIcon } from './icons';
import { useTap } from './useTap';

interface ScreenProps {
  title: string;
  action?: ReactNode;
  /** What the back arrow does, if not the same as `back` of the page. */
  onBack?(): void;
  children: ReactNode;
}

/** The frame of a page: a white bar with back arrow, title and one action, and the content below. */
export function Screen({ title, action, onBack, children }: ScreenProps) {
  const { back } = usePage();
  return (
    <div className="flex h-full flex-col">
      <header className="grid shrink-0 grid-cols-[72px_1fr_72px] items-center bg-white pt-[env(safe-area-inset-top)]">
        <IconButton label="返回" className="justify-self-start" onClick={onBack ?? back}>
          <BackIcon className="size-24" />
        </IconButton>
        <h1 className="truncate text-center text-17 font-medium">{title}</h1>
        <div className="flex justify-end pr-15">{action}</div>
      </header>
      {children}
    </div>
  );
}

/** A button that is only a text, perhaps with an icon. */
export function TextButton({ onClick, children }: { onClick(): unknown; children: ReactNode }) {
  const { tap } = useTap(onClick);
  return (
    <button
      className="roomy pressable flex h-44 shrink-0 items-center gap-4 whitespace-nowrap text-15 text-brand"
      onClick={event => {
        event.stopPropagation(); // it may stand in a row that can be tapped itself
        void tap();
      }}
    >
      {children}
    </button>
  );
}

interface ButtonProps {
  /** While its promise is open the button takes no further taps. */
  onClick(): unknown;
  /** For what is not the main thing to do here. */
  quiet?: boolean;
  /** For what deletes something. */
  isDangerous?: boolean;
  /** For use within a card. */
  small?: boolean;
  /** Busy with work that began elsewhere. */
  busy?: boolean;
  disabled?: boolean;
  children: ReactNode;
}

export function Button({ onClick, quiet, isDangerous, small, busy, disabled, children }: ButtonProps) {
  const { isBusy, tap } = useTap(onClick);
  const isOnTop = useOnTop(); // no spinner while a question is open above the button
  const fill = isDangerous ? 'bg-danger' : 'bg-linear-to-r from-brand-light to-brand';
  const look = quiet ? 'bg-brand-soft text-brand' : `${fill} text-white`;
  const size = small
    ? 'roomy h-30 shrink-0 whitespace-nowrap px-16 text-13'
    : `min-h-44 w-full text-16 ${quiet || isDangerous ? '' : 'shadow-button'}`;
  return (
    <button
      aria-busy={isBusy || busy}
      className={`rounded-8 font-medium ${look} ${size} ${disabled ? 'opacity-50' : isBusy || busy ? '' : 'pressable'}`}
      disabled={isBusy || busy || disabled}
      onClick={tap}
    >
      <span className="relative">
        {(busy || (isBusy && isOnTop)) && <ButtonSpinner small={small} />}
        {children}
      </span>
    </button>
  );
}

/** Shown beside the text of a busy button, without moving the text. It appears late, so quick work shows none. */
const ButtonSpinner = ({ small }: { small?: boolean }) => (
  <i
    className={`appear-late absolute top-1/2 right-full -translate-y-1/2 ${small ? 'mr-3 size-11' : 'mr-8 size-18'}`}
  >
    <i className="block size-full animate-spin rounded-full border-2 border-current border-t-transparent" />
  </i>
);

/** The bar at the foot of a page that holds its main buttons. */
export function BottomBar({ children }: { children: ReactNode }) {
  return (
    <footer className="relative flex shrink-0 gap-12 rounded-t-12 border-line border-t bg-white px-15 pt-10 shadow-bar pb-[calc(10px+env(safe-area-inset-bottom))]">
      {children}
    </footer>
  );
}

export function Card({ onClick, children }: { onClick?(): void; children: ReactNode }) {
  return (
    <div
      className={`mx-12 mb-10 rounded-8 bg-white p-14 shadow-card ${onClick ? 'pressable' : ''}`}
      onClick={onClick}
    >
      {children}
    </div>
  );
}

interface LineProps {
  label: string;
  /** Cuts a long value instead of wrapping it. */
  oneLine?: boolean;
  children: ReactNode;
}

/** One line of a card or a detail page: what it is, and its value or "--". */
export function Line({ label, oneLine, children }: LineProps) {
  return (
    <div className="mt-6 flex text-13">
      <span className="max-w-1/2 shrink-0 text-faint">{label}：</span>
      <span className={`min-w-0 flex-1 text-soft ${oneLine ? 'truncate' : ''}`}>{children ?? '--'}</span>
    </div>
  );
}

export function Tick({ isOn }: { isOn: boolean }) {
  return (
    <span
      className={`grid size-20 shrink-0 place-items-center rounded-full border ${isOn ? 'border-brand bg-brand text-white' : 'border-off'}`}
    >
      {isOn && <TickIcon className="size-16" />}
    </span>
  );
}

export function Tag({ children }: { children: ReactNode }) {
  return <span className="rounded-4 bg-brand-soft px-6 py-2 text-12 text-brand">{children}</span>;
}

export function Spinner({ light }: { light?: boolean }) {
  return (
    <i
      role="progressbar"
      aria-label="加载中"
      className={`m-auto block size-28 animate-spin rounded-full border-2 border-t-transparent ${light ? 'border-white' : 'border-brand'}`}
    />
  );
}

interface EmptyProps {
  text?: string;
  /** For a section among others. */
  compact?: boolean;
  children?: ReactNode;
}

/** What a list or a page shows when it has nothing, with a button as `children` if there is one. */
export function Empty({ text = '暂无数据', compact, children }: EmptyProps) {
  return (
    <div
      className={`flex flex-col items-center px-24 text-center text-faint ${compact ? 'py-30' : 'py-120'}`}
    >
      <svg viewBox="0 0 120 80" className="mb-14 w-120" aria-hidden>
        <ellipse cx="60" cy="70" rx="46" ry="7" className="fill-line" />
        <path d="M34 22h52l10 26v18a4 4 0 0 1-4 4H28a4 4 0 0 1-4-4V48Z" className="fill-brand/20" />
        <path
          d="M24 48h20l4 8h24l4-8h20v18a4 4 0 0 1-4 4H28a4 4 0 0 1-4-4Z"
          className="fill-card stroke-brand/30"
          strokeWidth="1.5"
        />
        <path d="M44 12h32M50 4h20" className="stroke-brand/20" strokeWidth="3" strokeLinecap="round" />
      </svg>
      {text}
      {children && <div className="mt-16 w-140">{children}</div>}
    </div>
  );
}
