import type { Page } from '#/stack';
import { Empty, Screen } from '#/ui/basics';

/**
 * A page that is not built yet. Write it in the `pages.ts` of its module with its real type, so that other modules
 * can already open it:
 *
 *     export const ClockInPage: Page<{ date?: string }> = notBuilt('打卡');
 */
export function notBuilt<Args extends object = {}, Result = void>(
  title: string,
  { isTab = false } = {},
): Page<Args, Result> {
  return function NotBuiltPage() {
    const content = <Empty text={`“${title}”还在建设中`} />;
    return isTab ? content : <Screen title={title}>{content}</Screen>;
  };
}
