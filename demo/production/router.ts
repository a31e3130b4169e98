import { type Api, type Call, Refusal } from '../Api';
import type { Person } from '../people/people';
import type { Keys } from '../warehouse/Store';
import type { Plant } from './Plant';
import { plantOf } from './seed';

/** One request to production. */
export interface Asking extends Call {
  plant: Plant;
  /** The values of its path, query and body. */
  asked: Keys;
  user: Person;
}

/** Adds a route like 'PUT mes/rework-task/start/:id'. The path lies below "/api/" and is used as it stands. */
export type Router = (route: string, answer: (asking: Asking) => unknown) => void;

export const routerOf =
  (api: Api): Router =>
  (route, answer) => {
    const [method = '', path] = route.split(' ');
    const handle = (call: Call) => {
      const { session, body, query, params } = call;
      return answer({
        ...call,
        plant: plantOf(session),
        asked: { ...(typeof body === 'object' && body), ...query, ...params },
        user: session.organisation!.staff.find(({ id }) => id === session.userId)!,
      });
    };
    api[method.toLowerCase() as 'get' | 'post' | 'put' | 'delete'](`/api/${path}`, handle, 'tenant');
  };

function refuseShape(): never {
  throw new Refusal(400, '请求参数格式不正确');
}

/** A filter that takes one value. A list is refused. */
export const isSame = (value: unknown, asked: unknown) =>
  Array.isArray(asked) ? refuseShape() : asked == null || asked === '' || asked === value;

/** A filter that takes a list. A single value is refused. */
export const isListed = (value: unknown, asked: unknown) =>
  asked == null || (Array.isArray(asked) ? asked.length === 0 || asked.includes(value) : refuseShape());

/** Changes each of the records, and returns the server's words for those that it refuses. */
export function refusalsOf(ids: unknown, change: (id: string) => void): string[] {
  if (!Array.isArray(ids)) refuseShape();
  return ids.flatMap(id => {
    try {
      change(id);
      return [];
    } catch (error) {
      if (error instanceof Refusal) return [error.message];
      throw error;
    }
  });
}

// The two ways in which a success reply reports refusals.
export const byCode = (errorMessages: string[]) => ({
  code: errorMessages.length > 0 ? 1 : 0,
  errorMessages,
});
export const byCount = (errorMessages: string[]) => ({ errorCount: errorMessages.length, errorMessages });
