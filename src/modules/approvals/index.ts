import { lazyPage } from '#/stack';

export { openApprovalForm } from './openApprovalForm';
export type { ApprovalLink } from './SelectApprovalPage';

/** Lets the user link a form to one of their own approvals. */
export const SelectApprovalPage = lazyPage(() => import('./SelectApprovalPage'));
