import type { TokenScope } from '#/core/http/XHttp';

/** A value in a definition, or a function that makes it from what the page was opened with. */
export type ByArgs<Args, Value> = Value | ((args: Args) => Value);

export const forArgs = <Args, Value>(given: ByArgs<Args, Value>, args: Args): Value =>
  typeof given === 'function' ? (given as (args: Args) => Value)(args) : given;

/** The `scope` that a page was opened with. Lists and filters ask with its token. */
export function scopeIn(args: object | undefined): TokenScope | undefined {
  const { scope } = Object(args) as { scope?: TokenScope };
  const isScope = scope === 'host' || scope === 'business' || 'token' in Object(scope);
  return isScope ? scope : undefined;
}
