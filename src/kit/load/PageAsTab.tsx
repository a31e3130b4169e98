import { CrashGuard, type Page } from '#/stack';
import { Empty } from '#/ui/basics';
import { Loaded } from './Loaded';
import { useLoad } from './useLoad';

/** Fetches the code of a page and shows it here. If it fails or crashes, the other tabs still work. */
export function PageAsTab<Args extends object>({ page: Content, args }: { page: Page<Args>; args: Args }) {
  const code = useLoad(async () => {
    await Content.load?.();
    return true;
  });
  return (
    <Loaded of={code}>
      {() => (
        <CrashGuard crashed={<Empty text="页面出现问题，请稍后重试" />}>
          <Content {...args} />
        </CrashGuard>
      )}
    </Loaded>
  );
}
