import { type ComponentProps, createContext, useContext, useEffect, useEffectEvent } from 'react';
import { onNetworkReturn } from '#/phone/life';
import { pauseTaps } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { Empty } from '#/ui/page/Empty';

interface TryAgainProps {
  text?: string;
  /** Gets `quiet` when the network is back: the user did not ask for it, so a failure needs no notice. */
  onRetry(options?: { quiet: boolean }): unknown;
}

/** Shown instead of content that could not be loaded. It tries again at a tap, and by itself when the network returns. */
export function TryAgain({ text = '加载失败', onRetry }: TryAgainProps) {
  useRetryOnline(onRetry);
  return (
    <Empty hasFailed text={text}>
      <Button quiet onClick={onRetry}>
        重新加载
      </Button>
    </Empty>
  );
}

/** The same in one line, for a page that is still useful without the missing part. */
export function TryAgainBar({
  text = '加载失败',
  label = '重新加载',
  onRetry,
}: TryAgainProps & { label?: string }) {
  useRetryOnline(onRetry);
  return (
    <div className="flex shrink-0 items-center justify-between gap-12 bg-brand-soft px-15 text-13 text-soft">
      {text}
      <TextButton onClick={onRetry}>{label}</TextButton>
    </div>
  );
}

/** True below a line that already says that the page is out of date. Its button loads everything again. */
export const IsPageOld = createContext(false);

/** Above content that could not be loaded again. After a change it may be out of date. */
export function OldContentBar(props: ComponentProps<typeof TryAgainBar>) {
  if (useContext(IsPageOld)) return null;
  return (
    <div ref={keepPlaceBelow} className="shrink-0">
      <TryAgainBar text="刷新失败，当前展示上次成功数据" {...props} />
    </div>
  );
}

/** The bar comes and goes by itself. What stands below stays in its place, or takes no taps for a moment. */
function keepPlaceBelow(bar: HTMLElement | null) {
  if (!bar) return;
  const content = bar.nextElementSibling;
  const height = bar.offsetHeight;
  if (!height) return; // in a tab that is not shown
  const moveBy = (distance: number) => {
    if (content && content.scrollTop > 0) content.scrollTop += distance;
    else if (!bar.closest('[inert]')) pauseTaps();
  };
  moveBy(height);
  return () => moveBy(-height);
}

function useRetryOnline(onRetry: TryAgainProps['onRetry']) {
  const retry = useEffectEvent(onRetry);
  useEffect(() => onNetworkReturn(() => void retry({ quiet: true })), []);
}
