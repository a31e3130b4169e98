import { lazyPage, type Page } from '#/stack';
import type { OrganizationDetailResponseModel } from './records/organisationDetails';

/** Modes: 1 found the user's first organisation and enter it, 2 found one and go back, 3 certify, 4 edit. */
export type OrganizationWizardArgs =
  | { mode: 1 | 2; detail?: undefined }
  | { mode: 3 | 4; detail: OrganizationDetailResponseModel; id: string; sizeText: string; typeText: string };

/** 组织信息 */
export const ManagementOrganizationPage: Page = lazyPage(() => import('./ManagementOrganizationPage'));
/** 管理组织 */
export const ManagementOrganizationDetailsPage: Page<{ id: string }> = lazyPage(
  () => import('./ManagementOrganizationDetailsPage'),
);
/** 邀请加入 */
export const LnviteToJoinPage: Page<{ tenantId: string }> = lazyPage(() => import('./LnviteToJoinPage'));
/** 创建组织, 组织认证, 编辑组织 */
export const ManagementCreateOrganizationPage: Page<OrganizationWizardArgs> = lazyPage(
  () => import('./wizard/ManagementCreateOrganizationPage'),
);
