import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';
import type { OrganizationDetailResponseModel } from './records/OrganizationDetailResponseModel';

/** Modes: 1 create (from the operation guide), 2 create (from the user's list), 3 certify, 4 edit. */
export type OrganizationWizardArgs =
  | { mode: 1 | 2 }
  | { mode: 3 | 4; detail: OrganizationDetailResponseModel; id: string; sizeText: string; typeText: string };

export const ManagementOrganizationPage: Page = notBuilt('组织信息');
export const LnviteToJoinPage: Page<{ tenantId: string }> = notBuilt('加入组织');
export const ManagementCreateOrganizationPage: Page<OrganizationWizardArgs> = notBuilt('创建组织');
