import { type ReactNode, useEffect, useRef } from 'react';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { pauseTaps } from '#/stack';
import { CloseIcon } from '#/ui/icons';
import type { EnteredSerial } from './enterSerials';

export const numbersOf = (entries: readonly EnteredSerial[]) =>
  entries.map(({ sequenceNo }) => sequenceNo ?? '');

/** Adds the entries whose number is not in the list yet. */
export function withSerials(entries: readonly EnteredSerial[], more: readonly EnteredSerial[]) {
  const known = new Set(entries.map(({ sequenceNo }) => sequenceNo));
  return [...entries, ...more.filter(({ sequenceNo }) => !known.has(sequenceNo))];
}

/** The back button asks before it drops scanned numbers. "取消" does not ask. */
export const useSerialsGuard = (isChanged: boolean) =>
  useLeaveQuestion(isChanged, { text: '序列号尚未保存，确定离开吗？' });

interface SerialChipsProps {
  serials: readonly string[];
  /** These numbers are shown as wrong. */
  rejected?: ReadonlySet<string>;
  /** Without it the chips can't be removed. */
  onRemove?(index: number): void;
  empty: ReactNode;
}

/** Serial numbers side by side. A new one is scrolled into sight. */
export function SerialChips({ serials, rejected, onRemove, empty }: SerialChipsProps) {
  const area = useRef<HTMLDivElement>(null);
  const shown = useRef(serials.length);
  useEffect(() => {
    if (serials.length > shown.current)
      area.current?.scrollTo({ top: area.current.scrollHeight, behavior: 'smooth' });
    shown.current = serials.length;
  }, [serials.length]);

  const look = 'flex items-center gap-6 rounded-6 bg-page px-10 text-13 text-ink break-all text-left';
  const shownSerial = (serial: string) =>
    rejected?.has(serial) ? (
      <span className="text-danger">
        {serial} <span className="whitespace-nowrap text-12">异常</span>
      </span>
    ) : (
      serial
    );
  return (
    <div ref={area} className="min-h-0 flex-1 overflow-y-auto">
      {serials.length === 0 && empty}
      <ul aria-label="序列号" className="flex flex-wrap gap-8">
        {serials.map((serial, index) => (
          <li key={serial} className="max-w-full">
            {onRemove ? (
              <button
                aria-label={`删除${serial}`}
                className={`pressable min-h-44 ${look}`}
                onClick={() => {
                  pauseTaps(); // the next number moves under the finger
                  onRemove(index);
                }}
              >
                {shownSerial(serial)}
                <CloseIcon className="size-14 shrink-0 text-danger" />
              </button>
            ) : (
              <span className={`py-6 ${look}`}>{shownSerial(serial)}</span>
            )}
          </li>
        ))}
      </ul>
    </div>
  );
}
