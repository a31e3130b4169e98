import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { line } from '#/ui/icons';

const EDGE_GAP_PX = 8;
const ARROW_PX = 6;

const HelpIcon = line(
  <path d="M12 21a9 9 0 1 0 0-18 9 9 0 0 0 0 18ZM9.500 9.500a2.500 2.500 0 1 1 3.600 2.200c-.7.400-1.100.900-1.100 1.800m0 3v.1" />,
);

/** The name of a figure. With `help` it has a question mark that opens a bubble. */
export function FigureLabel({ label, help, className = 'text-12 text-faint' }: FigureLabelProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  return (
    <span className={`flex min-w-0 items-center gap-3 ${className}`}>
      <span className="truncate">{label}</span>
      {help && (
        <button
          aria-label={`${label}说明`}
          aria-expanded={Boolean(anchor)}
          className="roomy shrink-0"
          onClick={event => setAnchor(event.currentTarget)}
        >
          <HelpIcon className="size-14" />
        </button>
      )}
      {help && anchor && <Bubble text={help} anchor={anchor} onClose={() => setAnchor(undefined)} />}
    </span>
  );
}

interface FigureLabelProps {
  label: string;
  help?: string;
  className?: string;
}

/** A tap or scrolling closes it. It is not a layer of the stack, because the page beneath must still scroll. */
function Bubble({ text, anchor, onClose }: { text: string; anchor: HTMLElement; onClose(): void }) {
  const page = anchor.closest<HTMLElement>('.layer')!;
  const box = useRef<HTMLParagraphElement>(null);
  const arrow = useRef<HTMLElement>(null);
  const close = useEffectEvent(onClose);

  useLayoutEffect(() => {
    const [icon, frame] = [anchor.getBoundingClientRect(), page.getBoundingClientRect()];
    const { offsetWidth: width, offsetHeight: height, style } = box.current!;
    const middle = icon.left + icon.width / 2 - frame.left;
    const isAbove = icon.bottom + ARROW_PX + height > frame.bottom;
    const edge = (isAbove ? icon.top - ARROW_PX : icon.bottom + ARROW_PX) - frame.top;
    const left = Math.min(middle - width / 2, frame.width - width - EDGE_GAP_PX);
    Object.assign(style, {
      left: `${Math.max(EDGE_GAP_PX, left)}px`,
      top: `${isAbove ? edge - height : edge}px`,
    });
    Object.assign(arrow.current!.style, { left: `${middle}px`, top: `${edge}px` });
  }, [anchor, page]);

  useEffect(() => {
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    page.addEventListener('scroll', () => close(), options);
    document.addEventListener(
      'click',
      event => {
        event.stopPropagation(); // this tap only closes the bubble
        close();
      },
      options,
    );
    return () => listening.abort();
  }, [page]);

  return createPortal(
    <>
      <i ref={arrow} className="absolute -m-4 size-8 rotate-45 bg-ink" />
      <p
        ref={box}
        role="tooltip"
        className="absolute w-max max-w-[72%] whitespace-pre-line rounded-6 bg-ink px-14 py-10 text-13 text-card"
      >
        {text}
      </p>
    </>,
    page,
  );
}
