import type { ReactNode } from 'react';

/** One line that is never cut: it becomes smaller until it fits. */
export const FittedText = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <span className={`block overflow-hidden ${className}`}>
    <span ref={keepFitted} className="block w-max origin-left whitespace-nowrap tabular-nums">
      {children}
    </span>
  </span>
);

function keepFitted(text: HTMLElement) {
  const box = text.parentElement!;
  const watcher = new ResizeObserver(() => {
    const scale = box.clientWidth / text.offsetWidth;
    text.style.transform = scale < 1 ? `scale(${scale})` : '';
  });
  watcher.observe(text);
  watcher.observe(box);
  return () => watcher.disconnect();
}
