import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const ManagementOrganizationPage: Page = notBuilt('组织信息');
export const LnviteToJoinPage: Page = notBuilt('加入组织');
