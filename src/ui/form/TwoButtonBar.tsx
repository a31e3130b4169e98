import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';

interface TwoButtonBarProps {
  left: string;
  onLeft(): unknown;
  right: string;
  onRight(): unknown;
  busy?: boolean;
}

/** The foot of a step: cancel or back at the left, the main action at the right. */
export function TwoButtonBar({ left, onLeft, right, onRight, busy }: TwoButtonBarProps) {
  return (
    <BottomBar>
      <Button quiet onClick={onLeft}>
        {left}
      </Button>
      <Button busy={busy} onClick={onRight}>
        {right}
      </Button>
    </BottomBar>
  );
}
