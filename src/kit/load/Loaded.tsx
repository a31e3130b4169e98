import type { ReactNode } from 'react';
import { Spinner } from '#/ui/page/Spinner';
import { OldContentBar, TryAgain } from './TryAgain';
import type { useLoad } from './useLoad';

export interface LoadedProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  /** The texts of the line above old content. */
  oldContent?: { text: string; label: string };
  children(value: Value): ReactNode;
}

/**
 * Shows the value of `useLoad`. Until it is there: a spinner, or after a failure a button to try again.
 * If a later load fails, the old value stays, and a line above it says so.
 */
export function Loaded<Value>({ of: { value, error, reload }, oldContent, children }: LoadedProps<Value>) {
  if (value === undefined) return error === undefined ? <Spinner /> : <TryAgain onRetry={reload} />;
  return (
    <>
      {error !== undefined && <OldContentBar {...oldContent} onRetry={reload} />}
      {children(value)}
    </>
  );
}
