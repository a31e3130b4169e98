import type { FilterValues } from '../../../kit/list/filters';
import type { interviewFilter } from '../interviewFilter';
import type { Role } from './rounds';

interface Query {
  skip: number;
  size: number;
  filter: FilterValues<typeof interviewFilter.fields>;
}

/** What the server is asked for. Keys without a value are not sent; it wants the two codes as texts. */
export function interviewQuery(role: Role, { skip, size, filter }: Query) {
  const { candidateName, postId, interviewDate: { from, to } = {}, interviewType, status } = filter;
  return {
    maxResultCount: size,
    skipCount: skip,
    type: role,
    candidateName,
    postId,
    interviewDateStart: from && `${from}T00:00:00.000`,
    interviewDateEnd: to && `${to}T23:59:59.000`,
    interviewType: interviewType?.toString(),
    status: status?.toString(),
  };
}
