import type { Page } from '#/stack';
import { Screen } from '#/ui/basics';
import { NotBuilt } from './NotBuilt';

export const NotBuiltPage: Page<{ title: string }> = ({ title }) => (
  <Screen title={title}>
    <NotBuilt title={title} />
  </Screen>
);

/**
 * A page that is still to be built. It stands in the `pages.ts` of its module, where other modules can already use it:
 *
 *     export const ClockInPage: Page<{ date?: string }> = notBuilt('打卡');
 */
export const notBuilt = <Args extends object = {}, Result = void>(title: string): Page<Args, Result> => {
  const PageToBuild = () => <NotBuiltPage title={title} />;
  return PageToBuild;
};
