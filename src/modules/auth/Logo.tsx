/** The logo of the app. */
export const Logo = ({ className = 'size-56' }: { className?: string }) => (
  <img src="/logo.svg" alt="vuda" className={className} draggable={false} />
);
