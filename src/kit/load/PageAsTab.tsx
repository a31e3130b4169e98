import { CrashGuard, type Page } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Empty } from '#/ui/page/Empty';
import { Spinner } from '#/ui/page/Spinner';
import { TryAgain } from './TryAgain';
import { useLoad } from './useLoad';

const crashed = (
  <Empty hasFailed text="页面出现问题，请重新进入">
    <Button quiet onClick={() => location.reload()}>
      重新进入
    </Button>
  </Empty>
);

/** Fetches the code of a page and shows it here. If it fails or crashes, the other tabs still work. */
export function PageAsTab<Args extends object>({ page: Content, args }: { page: Page<Args>; args: Args }) {
  const code = useLoad(async () => Content.load?.());
  if (Content.load) return code.error ? <TryAgain onRetry={code.reload} /> : <Spinner />;
  return (
    <CrashGuard crashed={crashed}>
      <Content {...args} />
    </CrashGuard>
  );
}
