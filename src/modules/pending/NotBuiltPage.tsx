import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';
import { NotBuilt } from './NotBuilt';

/** Opens in place of a page that is not there yet. */
export const NotBuiltPage: Page<{ title: string }> = ({ title }) => (
  <Screen title={title}>
    <NotBuilt title={title} />
  </Screen>
);
