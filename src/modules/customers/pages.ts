import type { TokenScope } from '#/core/XHttp';
import { notBuilt } from '#/modules/pending';
import { lazyPage, type Page } from '#/stack';
import type { CustomerItem } from './records/CustomerItem';

/** Opens the detail of a follow-up or visit record. */
export interface ActivityDetailArgs {
  id: string;
  unViewCommentCount?: number | null;
  /** The organisation of the notification that led here. Without it, the current one. */
  scope?: TokenScope;
}

export const CrmHomePage: Page = notBuilt('客户管理');
export const CrmWorkbenchPage: Page = notBuilt('客户管理工作台');
export const CrmStatisticsPage: Page = notBuilt('销售统计');
export const StatisticsListPage: Page = notBuilt('统计明细');
export const SelectContactPersonPage: Page = notBuilt('选择联系人');
export const SelectContractsPage: Page = notBuilt('选择合同');
/** Answers null if the user took the mark away. */
export const SelectCustomerPage: Page<{ current?: CustomerItem | null }, CustomerItem | null> = lazyPage(
  () => import('./SelectCustomerPage'),
);
export const SelectOrderPage: Page = notBuilt('选择订单');
export const SelectSalesOpportunityPage: Page = notBuilt('选择销售机会');
export const CustomerSeaPage: Page = notBuilt('客户公海');
export const CallRecordPage: Page = notBuilt('通话记录');
export const ContactPersonPage: Page = notBuilt('联系人');
export const ContactPersonAddPage: Page = notBuilt('新建联系人');
export const ContactPersonDetailPage: Page = notBuilt('联系人详情');
export const CustomerManagePage: Page = notBuilt('我管理的客户');
export const CustomerMasterPage: Page = notBuilt('我负责的客户');
export const CustomerParticipantPage: Page = notBuilt('我参与的客户');
export const CustomerAddPage: Page = notBuilt('新建客户');
export const FollowRecordPage: Page = notBuilt('跟进记录');
export const FollowRecordAddPage: Page = notBuilt('新建跟进记录');
export const FollowRecordDetailPage: Page<ActivityDetailArgs, 'refresh'> = notBuilt('跟进详情');
export const VisitRecordPage: Page = notBuilt('拜访记录');
export const VisitRecordAddPage: Page = notBuilt('新建拜访记录');
export const VisitRecordDetailPage: Page<ActivityDetailArgs, 'refresh'> = notBuilt('拜访详情');
