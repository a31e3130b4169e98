import type { ReactNode } from 'react';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';

interface SubmitBarProps {
  onClick(): unknown;
  /** Work that the page began elsewhere, such as an upload, must end first. */
  busy?: boolean;
  children?: ReactNode;
}

/** The foot of a form, with its one action. */
export function SubmitBar({ onClick, busy, children = '提交' }: SubmitBarProps) {
  return (
    <BottomBar>
      <Button busy={busy} onClick={onClick}>
        {children}
      </Button>
    </BottomBar>
  );
}
