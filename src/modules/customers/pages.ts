import type { TokenScope } from '#/core/http/XHttp';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { lazyPage, type Page } from '#/stack';
import type {
  FollowuplogDetailResponseModel,
  VisitrecordDetailResponseModel,
} from './activity/records/activities';
import type { ContractsQueryItem } from './activity/records/ContractsQueryItem';
import type { OrderItem } from './activity/records/OrderItem';
import type { ContactPersonDetailResponseModel, ContactPersonItem } from './contacts/records/contactPersons';
import type { ReceiveAddressItem } from './contacts/records/ReceiveAddressItem';
import type { CustomerDetailResponseModel, CustomerPool } from './customer/records/customers';
import type { CustomerItem } from './customer/records/pickedCustomers';
import type { SalesOpportunityItem } from './opportunities/records/opportunities';
import type { ProductInfoItem } from './products/records/ProductInfoItem';
import type { StatisticsQuery, StatisticType } from './statistics/StatisticType';

/** A form that is opened with a customer does not let the user choose another one. */
export interface GivenCustomer {
  customerId?: string | null;
  customerName?: string | null;
}

/** The picker shows what belongs to this customer. It answers null if the user cleared the choice. */
type PickerOfCustomer<Row> = Page<{ customerId?: string | null; current?: Row | null }, Row | null>;

// home/

/** 客户管理: the frame with the three tabs. */
export const CrmHomePage: Page = lazyPage(() => import('./home/CrmHomePage'));
/** 客户管理工作台 */
export const CrmWorkbenchPage: Page = lazyPage(() => import('./home/CrmWorkbenchPage'));
/** 快捷新建设置 */
export const CrmWorkbenchQuickSettingPage: Page = lazyPage(
  () => import('./home/CrmWorkbenchQuickSettingPage'),
);
/** 客户地图. `queryType` is 1 for 负责, 2 for 参与 and 3 for 管理. `groupId` is a pool. */
export const CustomerMapPage: Page<{ queryType?: number; groupId?: string }, 'refresh'> = lazyPage(
  () => import('./home/CustomerMapPage'),
);

// statistics/

/** 仪表盘 */
export const CrmStatisticsPage: Page = lazyPage(() => import('./statistics/CrmStatisticsPage'));
/** 统计明细: the rows behind one figure of 仪表盘. Without a type it is empty. */
export const StatisticsListPage: Page<{ type?: StatisticType; title?: string; query?: StatisticsQuery }> =
  lazyPage(() => import('./statistics/StatisticsListPage'));
/** 跟进或拜访记录, of one customer. */
export const CustomerRecordTabPage: Page<{ customerId: string; customerName?: string | null }> = lazyPage(
  () => import('./statistics/CustomerRecordTabPage'),
);

// customer/

/** The view that a customer is opened from: 0 公海, 1 参与, 2 负责, 3 管理. */
export type CustomerBusinessType = 0 | 1 | 2 | 3;

/** 我管理的客户 */
export const CustomerManagePage: Page = lazyPage(
  () => import('./customer/customerLists'),
  'CustomerManagePage',
);
/** 我负责的客户 */
export const CustomerMasterPage: Page = lazyPage(
  () => import('./customer/customerLists'),
  'CustomerMasterPage',
);
/** 我参与的客户 */
export const CustomerParticipantPage: Page = lazyPage(
  () => import('./customer/customerLists'),
  'CustomerParticipantPage',
);
/** 客户公海池 */
export const CustomerSeaPage: Page = lazyPage(() => import('./customer/customerLists'), 'CustomerSeaPage');

/** Without a view it is the form of 我负责的客户. */
export interface CustomerFormArgs {
  businessType?: CustomerBusinessType;
  detail?: CustomerDetailResponseModel;
}

/** 新增客户, or 编辑客户 with `detail`. Answers the id of the customer. */
export const CustomerAddPage: Page<CustomerFormArgs, string> = lazyPage(
  () => import('./customer/CustomerAddPage'),
);

/** `groupId` and `isDefault` describe the pool that the customer was opened from. */
export interface CustomerDetailArgs {
  id: string | null;
  businessType: CustomerBusinessType;
  groupId?: string | null;
  isDefault?: boolean | null;
}

/** 客户详情 */
export const CustomerDetailPage: Page<CustomerDetailArgs, 'refresh'> = lazyPage(
  () => import('./customer/CustomerDetailPage'),
);
/** 选择客户. Answers null if the user cleared the choice. */
export const SelectCustomerPage: Page<{ current?: CustomerItem | null }, CustomerItem | null> = lazyPage(
  () => import('./customer/SelectCustomerPage'),
);
/** 选择公海 */
export const SelectCustomerGroupPage: Page<{}, readonly CustomerPool[]> = lazyPage(
  () => import('./customer/SelectCustomerGroupPage'),
);

export interface RolePerson {
  id: string;
  name: string;
}

export interface SelectRoleGroupsArgs {
  title: string;
  multiSelect?: boolean;
  /** These people are marked when the page opens. */
  chosen?: readonly RolePerson[];
  /** Shown above the roles, so that a participant without a role can be marked and unmarked too. */
  participants?: readonly RolePerson[];
}

/** Chooses people by their role, under the opener's title, such as 选择负责人. */
export const SelectRoleGroupsPage: Page<SelectRoleGroupsArgs, readonly RolePerson[]> = lazyPage(
  () => import('./customer/SelectRoleGroupsPage'),
);

// contacts/

/** 联系人 */
export const ContactPersonPage: Page = lazyPage(() => import('./contacts/contactLists'), 'ContactPersonPage');
/** 新建联系人, or 编辑联系人 with `detail`. With `isFromRecord` it answers the id and name of the new contact. */
export const ContactPersonAddPage: Page<
  GivenCustomer & { detail?: ContactPersonDetailResponseModel; isFromRecord?: boolean },
  'refresh' | ContactPersonItem
> = lazyPage(() => import('./contacts/ContactPersonAddPage'));
/** 联系人详情 */
export const ContactPersonDetailPage: Page<{ id: string | null }, 'refresh'> = lazyPage(
  () => import('./contacts/ContactPersonDetailPage'),
);
/** 选择联系人, several of them. */
export const SelectContactPersonPage: Page<
  GivenCustomer & { current?: readonly ContactPersonItem[] },
  readonly ContactPersonItem[]
> = lazyPage(() => import('./contacts/contactPickers'), 'SelectContactPersonPage');
/** 选择联系人, one of them. Answers null if the user cleared the choice. */
export const SelectOneContactPersonPage: Page<
  GivenCustomer & { current?: ContactPersonItem | null },
  ContactPersonItem | null
> = lazyPage(() => import('./contacts/contactPickers'), 'SelectOneContactPersonPage');
/** 客户收货地址 */
export const DeliveryAddressPage: Page = lazyPage(
  () => import('./contacts/contactLists'),
  'DeliveryAddressPage',
);
/** 新建收货地址, or 编辑收货地址 with `addressItem`. */
export const DeliveryAddressCreateEditPage: Page<
  GivenCustomer & { addressItem?: ReceiveAddressItem },
  'refresh'
> = lazyPage(() => import('./contacts/DeliveryAddressCreateEditPage'));
/** 收货地址详情 */
export const DeliveryAddressDetailPage: Page<{ id: string | null }, 'refresh'> = lazyPage(
  () => import('./contacts/DeliveryAddressDetailPage'),
);

// activity/

/** Opens the form of a follow-up or visit: blank, for a customer and maybe one of its contacts, or to edit `detail`. */
export interface ActivityFormArgs<Detail> extends GivenCustomer {
  contact?: Pick<ContactPersonItem, 'id' | 'name'>;
  detail?: Detail;
}

/** Opens the detail of a follow-up or visit record. */
export interface ActivityDetailArgs {
  id: string;
  unViewCommentCount?: number | null;
  /** The organisation of the notification that led here. Without it, the current one. */
  scope?: TokenScope;
  /** The user's record in that organisation. */
  user?: UserInfoResponseModel;
}

/** 跟进记录 */
export const FollowRecordPage: Page = lazyPage(() => import('./activity/activityLists'), 'FollowRecordPage');
/** 新建跟进记录 */
export const FollowRecordAddPage: Page<
  ActivityFormArgs<FollowuplogDetailResponseModel>,
  'refresh'
> = lazyPage(() => import('./activity/FollowRecordAddPage'));
/** 跟进记录详情 */
export const FollowRecordDetailPage: Page<ActivityDetailArgs, 'refresh'> = lazyPage(
  () => import('./activity/activityDetails'),
  'FollowRecordDetailPage',
);
/** 拜访记录 */
export const VisitRecordPage: Page = lazyPage(() => import('./activity/activityLists'), 'VisitRecordPage');
/** 新建拜访记录 */
export const VisitRecordAddPage: Page<ActivityFormArgs<VisitrecordDetailResponseModel>, 'refresh'> = lazyPage(
  () => import('./activity/VisitRecordAddPage'),
);
/** 拜访记录详情 */
export const VisitRecordDetailPage: Page<ActivityDetailArgs, 'refresh'> = lazyPage(
  () => import('./activity/activityDetails'),
  'VisitRecordDetailPage',
);
/** 通话记录 */
export const CallRecordPage: Page = lazyPage(() => import('./activity/activityLists'), 'CallRecordPage');
/** 通话记录详情 */
export const CallRecordDetailPage: Page<{ id: string | null }, 'refresh'> = lazyPage(
  () => import('./activity/CallRecordDetailPage'),
);
/** 选择合同 */
export const SelectContractsPage: PickerOfCustomer<ContractsQueryItem> = lazyPage(
  () => import('./activity/businessPickers'),
  'SelectContractsPage',
);
/** 选择订单 */
export const SelectOrderPage: PickerOfCustomer<OrderItem> = lazyPage(
  () => import('./activity/businessPickers'),
  'SelectOrderPage',
);

// opportunities/ and products/

/** 销售商机 */
export const SalesOpportunityPage: Page = lazyPage(() => import('./opportunities/SalesOpportunityPage'));
/** 新建商机, or 编辑商机 with `id`. */
export const SalesOpportunityAddPage: Page<{ id?: string | null }, 'refresh'> = lazyPage(
  () => import('./opportunities/SalesOpportunityAddPage'),
);
/** 销售商机详情 */
export const SalesOpportunityDetailPage: Page<{ id: string | null }, 'refresh'> = lazyPage(
  () => import('./opportunities/SalesOpportunityDetailPage'),
);
/** 选择商机 */
export const SelectSalesOpportunityPage: PickerOfCustomer<SalesOpportunityItem> = lazyPage(
  () => import('./opportunities/SelectSalesOpportunityPage'),
);
/** 销售订单选产品. Each product of the answer has its `units`. */
export const SelectProductPage: Page<{ customerId: string }, readonly ProductInfoItem[]> = lazyPage(
  () => import('./products/SelectProductPage'),
);
