import type { ReactNode } from 'react';
import { isClearRefusal } from '#/core/http/CallFailed';
import { serverMessage } from '#/core/http/handleError';
import { Spinner } from '#/ui/page/Spinner';
import { OldContentBar, TryAgain } from './TryAgain';
import type { useLoad } from './useLoad';

export interface LoadedProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  /** The button in the line above old content: "重新加载" by default. */
  retryLabel?: string;
  children(value: Value): ReactNode;
}

/**
 * Shows the value of `useLoad`. Until it is there: a spinner, or after a failure a button to try again.
 * If a later load fails, the old value stays, and a line above it says so.
 */
export function Loaded<Value>({ of: { value, error, reload }, retryLabel, children }: LoadedProps<Value>) {
  if (value === undefined)
    return error === undefined ? <Spinner /> : <TryAgain text={reasonOf(error)} onRetry={reload} />;
  return (
    <>
      {error !== undefined && <OldContentBar label={retryLabel} onRetry={reload} />}
      {children(value)}
    </>
  );
}

/** The reason of a refusal stays on the page, because its notice is soon gone. */
export const reasonOf = (error: unknown) =>
  (isClearRefusal(error) && serverMessage(Object(error).body, '')) || undefined;
