/*
 * Shows a consent checkbox whose state lives with the caller: a tap anywhere on the row bubbles to
 * the outer element, which hands the opposite of `isOn` to `onChange`.
 */
import type { ReactNode } from 'react';
import { Tick } from '#/ui/inputs/Tick';

interface ConsentRowProps {
  isOn: boolean;
  onChange(isOn: boolean): void;
  /** The links to what the user agrees to. */
  children: ReactNode;
}

export const ConsentRow = ({ isOn, onChange, children }: ConsentRowProps) => (
  <div
    className="flex min-h-44 cursor-pointer items-center justify-center gap-8 text-13 text-soft"
    onClick={() => onChange(!isOn)}
  >
    <button role="checkbox" aria-checked={isOn} aria-label="我已阅读并同意">
      <Tick isOn={isOn} />
    </button>
    <span>我已阅读并同意{children}</span>
  </div>
);
