import { lazyPage, type Page } from '#/stack';
import type { OrganizationDetailResponseModel } from './records/OrganizationDetailResponseModel';

/** Modes: 1 found the user's first organisation and enter it, 2 found one and go back, 3 certify, 4 edit. */
export type OrganizationWizardArgs =
  | { mode: 1 | 2; detail?: undefined }
  | { mode: 3 | 4; detail: OrganizationDetailResponseModel; id: string; sizeText: string; typeText: string };

export const ManagementOrganizationPage: Page = lazyPage(() => import('./ManagementOrganizationPage'));
export const ManagementOrganizationDetailsPage: Page<{ id: string }> = lazyPage(
  () => import('./ManagementOrganizationDetailsPage'),
);
export const LnviteToJoinPage: Page<{ tenantId: string }> = lazyPage(() => import('./LnviteToJoinPage'));
export const ManagementCreateOrganizationPage: Page<OrganizationWizardArgs> = lazyPage(
  () => import('./wizard/ManagementCreateOrganizationPage'),
);
