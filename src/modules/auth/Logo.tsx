import logo from './logo.svg';

/** The logo of the app. */
export const Logo = ({ className = 'size-56' }: { className?: string }) => (
  <img src={logo} alt="vuda" className={className} draggable={false} />
);
