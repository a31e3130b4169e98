export function Spinner({ light }: { light?: boolean }) {
  return (
    <i
      role="progressbar"
      aria-label="加载中"
      className={`m-auto block size-28 animate-spin rounded-full border-2 border-t-transparent ${light ? 'border-white' : 'border-brand'}`}
    />
  );
}
