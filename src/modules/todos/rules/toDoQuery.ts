/** What both filters keep. An empty text means "not chosen". */
type Conditions = Partial<Record<'titleContent' | 'startTime' | 'endTime' | 'sortType', string>>;

export type WorkConditions = Conditions & { appName?: string };
export type PersonalConditions = Conditions & { statusType?: string };

/**
 * Stands in for a missing sort and for an empty one.
 */
const DEFAULT_SORT = '1';

/**
 * The end runs to the last second of its day, so the same day at both ends still covers that whole
 * day.
 */
const sharedQuery = ({ titleContent, startTime, endTime, sortType }: Conditions) => ({
  title: titleContent ?? '',
  startAt: startTime ? `${startTime}T00:00:00.000` : null,
  endAt: endTime ? `${endTime}T23:59:59.000` : null,
  sortType: sortType || DEFAULT_SORT,
});

export const workToDoQuery = (filter: WorkConditions = {}) => ({
  source: filter.appName ?? '',
  ...sharedQuery(filter),
});

/**
 * An empty state spreads nothing, so the key is left out; '0' is a non-empty text and is sent.
 */
export const personalToDoQuery = (filter: PersonalConditions = {}) => ({
  ...sharedQuery(filter),
  ...(filter.statusType && { taskExecutorType: filter.statusType }),
});
