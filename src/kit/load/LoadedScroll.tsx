import { type ReactNode, useRef } from 'react';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Loaded } from './Loaded';
import type { useLoad } from './useLoad';

interface LoadedScrollProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  children(value: Value): ReactNode;
}

/** Content that scrolls and loads again when it is pulled down. If that fails, the old content stays. */
export function LoadedScroll<Value>({ of: loaded, children }: LoadedScrollProps<Value>) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <Loaded of={loaded}>
      {value => (
        <PullToRefresh scroller={scroller} isRefreshing={loaded.isLoading} onRefresh={loaded.reload}>
          {children(value)}
        </PullToRefresh>
      )}
    </Loaded>
  );
}
