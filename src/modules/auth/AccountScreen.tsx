import type { ReactNode } from 'react';
import { usePage } from '#/stack';
import { BackIcon } from '#/ui/icons';

interface Props {
  title?: string;
  hint?: string;
  /** Shown in place of the back button. */
  bar?: ReactNode;
  children: ReactNode;
}

/** The frame of the sign-in, registration and password pages. */
export function AccountScreen({ title, hint, bar = <BackControl />, children }: Props) {
  return (
    <div className="relative h-full overflow-y-auto bg-white">
      <Head />
      <div className="relative flex min-h-full flex-col pt-[env(safe-area-inset-top)] pb-[calc(16px+env(safe-area-inset-bottom))]">
        <header className="flex h-44 shrink-0 items-center px-15">{bar}</header>
        <main className="flex flex-1 flex-col px-28">
          {title && (
            <>
              <h1 className="mt-56 text-[26px] leading-36 font-medium">{title}</h1>
              <p className="mt-4 mb-32 text-14 text-faint">{hint}</p>
            </>
          )}
          {children}
        </main>
      </div>
    </div>
  );
}

export function BackControl() {
  const { back } = usePage();
  return (
    <button className="pressable -ml-8 flex h-44 items-center text-15" onClick={back}>
      <BackIcon className="size-22" />
      返回
    </button>
  );
}

const Head = () => (
  <svg viewBox="0 0 375 260" className="absolute inset-x-0 top-0 w-full" aria-hidden>
    <defs>
      <linearGradient id="head" x1="0" y1="0" x2="0.25" y2="1">
        <stop offset="0" stopColor="var(--color-brand-soft)" />
        <stop offset="1" stopColor="var(--color-card)" />
      </linearGradient>
    </defs>
    <path d="M0 0h375v150c-60 60-120 20-200 50S40 262 0 220Z" fill="url(#head)" />
    <circle cx="322" cy="66" r="78" fill="var(--color-card)" opacity="0.45" />
    <circle cx="352" cy="132" r="34" fill="var(--color-brand)" opacity="0.06" />
  </svg>
);
