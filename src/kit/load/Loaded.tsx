import type { ReactNode } from 'react';
import { Spinner } from '#/ui/page/Spinner';
import { TryAgain } from './TryAgain';
import type { useLoad } from './useLoad';

interface LoadedProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  children(value: Value): ReactNode;
}

/** Shows the value of `useLoad`. Until it is there: a spinner, or after a failure a button to try again. */
export function Loaded<Value>({ of: { value, error, reload }, children }: LoadedProps<Value>) {
  if (value !== undefined) return children(value);
  if (error === undefined) return <Spinner />;
  return <TryAgain onRetry={reload} />;
}
