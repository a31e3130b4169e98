import type { ReactNode } from 'react';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';

/** Like `useLoad`. It also loads again after each change on this page. */
export function usePageLoad<Value>(...[request, options]: Parameters<typeof useLoad<Value>>) {
  const loading = useLoad(request, options);
  usePageRecord(loading.reread);
  return loading;
}

interface PageLoadProps<Value> {
  load(signal: AbortSignal): Promise<Value>;
  children(value: Value): ReactNode;
}

/** A tab that loads its own figures when it is first shown. If that fails, the other tabs still work. */
export const PageLoad = <Value,>({ load, children }: PageLoadProps<Value>) => (
  <Loaded of={usePageLoad(load)}>{children}</Loaded>
);
