import { type ReactElement, type RefObject, useEffect, useRef } from 'react';
import { Virtualizer } from 'virtua';
import { useStore } from '../../core/Store';
import { Empty, Spinner } from '../../ui/basics';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { TryAgain } from '../load/TryAgain';
import type { PagedList } from './PagedList';

const TOP_GAP = 10;

interface RowsProps<Row> {
  list: PagedList<Row, any>;
  emptyText?: string;
  /** Draws one row. */
  children(row: Row): ReactElement;
}

/** The rows of a list, as many as fit the screen, between the pull to refresh and the foot that loads more. */
export function Rows<Row>({ list, emptyText, children }: RowsProps<Row>) {
  const { rows, loading, failed, isLoaded, isComplete } = useStore(list);
  const scroller = useRef<HTMLDivElement>(null);

  if (!isLoaded && failed) return <TryAgain onRetry={list.retry} />;
  if (!isLoaded) return <Spinner />;
  return (
    <PullToRefresh scroller={scroller} isRefreshing={loading === 'refresh'} onRefresh={list.refresh}>
      <div style={{ height: TOP_GAP }} />
      <Virtualizer scrollRef={scroller} startMargin={TOP_GAP} data={rows}>
        {children}
      </Virtualizer>
      {/* A page may have brought nothing to show, with more behind it. */}
      {rows.length > 0 || !isComplete ? <Foot list={list} scroller={scroller} /> : <Empty text={emptyText} />}
    </PullToRefresh>
  );
}

/** Loads more rows when it comes near, and says how far the list has come. */
export function Foot({
  list,
  scroller,
}: {
  list: PagedList<any, any>;
  scroller: RefObject<HTMLElement | null>;
}) {
  const { rows, failed, isComplete } = useStore(list);
  const end = list.options.endsBy !== 'one-page' && '没有更多了';
  const foot = useRef<HTMLButtonElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: watched anew after every page, since a short one may leave the foot in sight
  useEffect(() => {
    const watcher = new IntersectionObserver(([entry]) => entry!.isIntersecting && void list.more(), {
      root: scroller.current,
      rootMargin: '400px',
    });
    watcher.observe(foot.current!);
    return () => watcher.disconnect();
  }, [list, rows, scroller]);

  return (
    <button
      ref={foot}
      className="block w-full pt-6 pb-20 text-12 text-faint"
      disabled={!failed}
      onClick={list.retry}
    >
      {failed ? '加载失败，点击重试' : isComplete ? end : '加载中...'}
    </button>
  );
}
