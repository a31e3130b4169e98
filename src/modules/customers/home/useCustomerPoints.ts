import { useEffect, useState } from 'react';
import { showError } from '#/core/http/handleError';
import { XHttp } from '#/core/http/XHttp';
import { isLastPage } from '#/kit/list/PagedList';
import { CustomerPointItem } from '#/modules/customers/customer/records/customers';
import { pageOf, required } from '#/records/codec';

const PAGE_SIZE = 100;

export interface PointSearch {
  longitude: number;
  latitude: number;
  radiusKm: number;
  queryType?: number;
  groupId?: string;
}

interface Found {
  search?: PointSearch;
  points: readonly CustomerPointItem[];
  state: 'loading' | 'done' | 'failed';
}

/** Loads one page after the other. A new search starts again. After a failure it waits for `retry`. */
export function useCustomerPoints(search: PointSearch | undefined) {
  const [found, setFound] = useState<Found>({ search, points: [], state: 'loading' });
  if (found.search !== search) setFound({ search, points: [], state: 'loading' });

  useEffect(() => {
    if (!found.search || found.state !== 'loading') return;
    const asking = new AbortController();
    const { signal } = asking;
    const body = { maxResultCount: PAGE_SIZE, skipCount: found.points.length, ...found.search };
    XHttp.postJson('/api/customer/query-customer-Point-list', body, {
      as: required(pageOf(CustomerPointItem)),
      signal,
    }).then(
      page => {
        if (signal.aborted) return;
        const points = [...found.points, ...page.items];
        const state = isLastPage(page, PAGE_SIZE, points.length) ? 'done' : 'loading';
        setFound({ ...found, points, state });
      },
      error => {
        if (signal.aborted) return;
        showError(error);
        setFound({ ...found, state: 'failed' });
      },
    );
    return () => asking.abort();
  }, [found]);

  return { ...found, retry: () => setFound({ ...found, state: 'loading' }) };
}
