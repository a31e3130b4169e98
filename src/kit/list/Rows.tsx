import { type ReactElement, type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Virtualizer } from 'virtua';
import { useStore } from '#/core/Store';
import { reasonOf } from '#/kit/load/Loaded';
import { OldContentBar, TryAgain } from '#/kit/load/TryAgain';
import { Empty } from '#/ui/page/Empty';
import { PullToRefresh } from '#/ui/page/PullToRefresh';
import { Spinner } from '#/ui/page/Spinner';
import type { PagedList } from './PagedList';

const TOP_GAP_PX = 10;

interface RowsProps<Row> {
  list: PagedList<Row, any>;
  emptyText?: string;
  head?: ReactNode;
  /** Draws one row. */
  children(row: Row): ReactElement;
}

/** The rows of a list. Only those on the screen are drawn. Pulling down refreshes, scrolling down loads more. */
export function Rows<Row>({ list, emptyText, head, children }: RowsProps<Row>) {
  const { rows, loading, failed, error, isLoaded, isComplete } = useStore(list);
  const scroller = useRef<HTMLDivElement>(null);
  const [top, setTop] = useState(TOP_GAP_PX);
  const [measure] = useState(() => watchHeight(setTop));

  if (!isLoaded && failed)
    return (
      <div className="flex-1 overflow-y-auto">
        <TryAgain text={reasonOf(error)} onRetry={list.retry} />
      </div>
    );
  if (!isLoaded) return <Spinner />;
  return (
    <>
      {failed && failed !== 'more' && <OldContentBar onRetry={list.retry} />}
      <PullToRefresh scroller={scroller} isRefreshing={loading === 'refresh'} onRefresh={list.refresh}>
        <div ref={measure} style={{ paddingTop: TOP_GAP_PX }}>
          {head}
        </div>
        <div className="takes-taps">
          <Virtualizer scrollRef={scroller} startMargin={top} data={rows}>
            {children}
          </Virtualizer>
        </div>
        {/* A page can be empty although more pages follow. */}
        {rows.length > 0 || !isComplete ? (
          <ListFoot list={list} scroller={scroller} />
        ) : (
          <Empty text={emptyText} />
        )}
      </PullToRefresh>
    </>
  );
}

/** Reports the height of the head, which may grow when its figures arrive. */
const watchHeight = (tell: (height: number) => void) => (element: HTMLElement | null) => {
  if (!element) return;
  const watcher = new ResizeObserver(() => tell(element.offsetHeight));
  watcher.observe(element);
  return () => watcher.disconnect();
};

/** The last line of the list. Loads more rows before it comes into sight, and says whether there are more. */
export function ListFoot({
  list,
  scroller,
}: {
  list: PagedList<any, any>;
  scroller: RefObject<HTMLElement | null>;
}) {
  const { rows, failed, isComplete } = useStore(list);
  const isCut = failed && !isComplete;
  const end = list.options.endsBy !== 'one-page' && '没有更多了';
  const foot = useRef<HTMLButtonElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: checked again after each page, because the foot may still be in sight
  useEffect(() => {
    const watcher = new IntersectionObserver(([entry]) => entry!.isIntersecting && void list.more(), {
      root: scroller.current,
      rootMargin: '400px',
    });
    watcher.observe(foot.current!);
    return () => watcher.disconnect();
  }, [list, rows, scroller]);

  // Without `overflow-anchor` the browser keeps the foot in sight when a page arrives, and jumps over the new rows.
  return (
    <button
      ref={foot}
      className="block w-full pt-6 pb-20 text-12 text-faint [overflow-anchor:none]"
      disabled={!isCut}
      onClick={() => list.retry()}
    >
      {isCut ? '加载失败，点击重试' : isComplete ? end : '加载中...'}
    </button>
  );
}
