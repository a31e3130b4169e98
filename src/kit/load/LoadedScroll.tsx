import { type ReactNode, useRef } from 'react';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Loaded } from './Loaded';
import { OldContentBar } from './TryAgain';
import type { useLoad } from './useLoad';

interface LoadedScrollProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  /** The texts of the line that is shown when a refresh has failed. */
  oldContent?: { text: string; label: string };
  children(value: Value): ReactNode;
}

/** Content that scrolls and loads again when it is pulled down. If that fails, the old content stays. */
export function LoadedScroll<Value>({ of: loaded, oldContent, children }: LoadedScrollProps<Value>) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <Loaded of={loaded}>
      {value => (
        <>
          {loaded.error !== undefined && <OldContentBar {...oldContent} onRetry={loaded.reload} />}
          <PullToRefresh scroller={scroller} isRefreshing={loaded.isLoading} onRefresh={loaded.reload}>
            {children(value)}
          </PullToRefresh>
        </>
      )}
    </Loaded>
  );
}
