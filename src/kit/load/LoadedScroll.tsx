import { useRef, useState } from 'react';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Loaded, type LoadedProps } from './Loaded';

/** Like `Loaded`, for content that scrolls and loads again when it is pulled down. Any other load moves nothing. */
export function LoadedScroll<Value>({ children, ...props }: LoadedProps<Value>) {
  const scroller = useRef<HTMLDivElement>(null);
  const [isPulled, setPulled] = useState(false);

  async function refresh() {
    setPulled(true);
    await props.of.reload();
    setPulled(false);
  }

  return (
    <Loaded {...props}>
      {value => (
        <PullToRefresh scroller={scroller} isRefreshing={isPulled} onRefresh={refresh}>
          {children(value)}
        </PullToRefresh>
      )}
    </Loaded>
  );
}
