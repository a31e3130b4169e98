import { useRef } from 'react';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Loaded, type LoadedProps } from './Loaded';

/** Like `Loaded`, for content that scrolls and loads again when it is pulled down. */
export function LoadedScroll<Value>({ children, ...props }: LoadedProps<Value>) {
  const scroller = useRef<HTMLDivElement>(null);
  const { isLoading, reload } = props.of;
  return (
    <Loaded {...props}>
      {value => (
        <PullToRefresh scroller={scroller} isRefreshing={isLoading} onRefresh={reload}>
          {children(value)}
        </PullToRefresh>
      )}
    </Loaded>
  );
}
