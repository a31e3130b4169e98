import type { ReactNode } from 'react';
import { Spinner } from '#/ui/basics';
import { TryAgain } from './TryAgain';
import type { useLoad } from './useLoad';

interface LoadedProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  children(value: Value): ReactNode;
}

/** What `useLoad` has brought; before that the waiting indicator, or the failure with a way to try again. */
export function Loaded<Value>({ of: { value, error, reload }, children }: LoadedProps<Value>) {
  if (value !== undefined) return children(value);
  if (error === undefined) return <Spinner />;
  return <TryAgain onRetry={reload} />;
}
