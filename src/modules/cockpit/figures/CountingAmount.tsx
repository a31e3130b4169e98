import { useEffect, useRef, useState } from 'react';
import { grouped } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { wantsLessMotion } from '#/phone/motion';
import { FittedText } from './FittedText';

const COUNTING_MS = 650;

interface CountingAmountProps {
  /** What the amount is, for screen readers. */
  label: string;
  value: number;
  /** 'funds' reads "1234.5" and counts up from 0 at first. 'stock' reads "1,234.50". */
  format: 'funds' | 'stock';
  /** The server's own text. It is shown in place of the value. */
  text?: string | null;
  isHidden?: boolean;
  className?: string;
}

/** An amount that counts from its old value to a new one. While it is hidden, the page contains only stars. */
export function CountingAmount({ label, value, format, text, isHidden, className }: CountingAmountProps) {
  const isFunds = format === 'funds';
  const final = text || (isFunds ? formatReal(value) : grouped(value, 2));
  const now = useCounting(value, isFunds, Boolean(text || isHidden));
  const onTheWay = () => (isFunds ? now.toFixed(/\.(\d*)/.exec(final)?.[1]?.length ?? 0) : grouped(now, 2));
  return (
    <span role="img" aria-label={`${label}，${isHidden ? '金额已隐藏' : final}`} className="block">
      <FittedText className={className}>
        {isHidden ? '*'.repeat(final.length) : now === value ? final : onTheWay()}
      </FittedText>
    </span>
  );
}

/** The number to show in this frame. */
function useCounting(value: number, startsAtZero: boolean, isUnseen: boolean) {
  const isStill = isUnseen || wantsLessMotion();
  const [now, setNow] = useState(startsAtZero ? 0 : value);
  const before = useRef(now);

  useEffect(() => {
    const from = before.current;
    const show = (number: number) => setNow((before.current = number));
    if (isStill || from === value) return show(value);
    const start = performance.now();
    let frame = requestAnimationFrame(function count() {
      const left = 1 - (performance.now() - start) / COUNTING_MS;
      show(left > 0 ? value - (value - from) * left ** 3 : value);
      if (left > 0) frame = requestAnimationFrame(count);
    });
    return () => cancelAnimationFrame(frame);
  }, [value, isStill]);

  return isStill ? value : now;
}
