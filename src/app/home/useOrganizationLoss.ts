import { useRef } from 'react';
import { notice } from '#/core/notices';
import { useEvent } from '#/core/XEvent';
import { endSession } from '#/modules/auth';
import { confirm } from '#/ui/overlays/overlays';

/** Tells a user once that they were removed from the organisation, then ends the session. */
export function useOrganizationLoss() {
  const isTold = useRef(false);
  useEvent('isOrganization', async () => {
    if (isTold.current) return; // several requests may have been refused
    isTold.current = true;
    await confirm('您已不在当前组织，请重新登录。', { cancel: false, closable: false });
    await endSession();
    notice.success('退出成功');
  });
}
