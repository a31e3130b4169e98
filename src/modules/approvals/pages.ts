import { lazyPage, type Page } from '#/stack';
import type { ApprovalLink } from './SelectApprovalPage';

/** 选择出差/外出记录. Lets the user link a form to one of their own approvals. */
export const SelectApprovalPage: Page<{ correlationType?: number }, ApprovalLink> = lazyPage(
  () => import('./SelectApprovalPage'),
);
