/** The sign of the app, as on its icon. */
export const Logo = ({ className = 'size-56' }: { className?: string }) => (
  <svg viewBox="0 0 56 56" className={className} role="img" aria-label="vuda">
    <defs>
      <linearGradient id="logo" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stopColor="#49bbfc" />
        <stop offset="1" stopColor="#4977fc" />
      </linearGradient>
    </defs>
    <rect width="56" height="56" rx="14" fill="url(#logo)" />
    <path
      d="m15 18 10.400 19.500a3 3 0 0 0 5.300 0L41 18"
      fill="none"
      stroke="#fff"
      strokeWidth="6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <circle cx="28" cy="17.500" r="3.500" fill="#fff" />
  </svg>
);
