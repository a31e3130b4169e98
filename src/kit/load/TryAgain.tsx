import { useEffect, useEffectEvent } from 'react';
import { onNetworkReturn } from '#/phone/life';
import { Button, Empty } from '#/ui/basics';

interface TryAgainProps {
  text?: string;
  onRetry(): unknown;
}

/** Stands in place of what could not be loaded. It tries again at a tap, and by itself when the network returns. */
export function TryAgain({ text = '加载失败', onRetry }: TryAgainProps) {
  const retry = useEffectEvent(onRetry);
  useEffect(() => onNetworkReturn(() => void retry()), []);
  return (
    <Empty text={text}>
      <Button quiet onClick={onRetry}>
        重新加载
      </Button>
    </Empty>
  );
}
