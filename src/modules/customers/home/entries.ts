import { toast } from '#/core/notices';
import { SPUtils } from '#/core/session/SPUtils';
import type { MenuTile } from '#/kit/menu/MenuTiles';
import {
  CallRecordPage,
  ContactPersonAddPage,
  ContactPersonPage,
  CustomerAddPage,
  type CustomerBusinessType,
  CustomerManagePage,
  CustomerMasterPage,
  CustomerParticipantPage,
  CustomerSeaPage,
  DeliveryAddressPage,
  FollowRecordAddPage,
  FollowRecordPage,
  SalesOpportunityAddPage,
  SalesOpportunityPage,
  VisitRecordAddPage,
  VisitRecordPage,
} from '#/modules/customers/pages';
import { ReturnedMoneyPlanPage, ReturnMoneyPage, SalesOrderAddPage, SalesOrderPage } from '#/modules/orders';
import { push } from '#/stack';
import { TruckIcon } from '#/ui/goodsIcons';
import {
  CompanyIcon,
  ContactsIcon,
  CustomerIcon,
  InfoIcon,
  MapIcon,
  NoteIcon,
  OrderIcon,
  PersonIcon,
  PhoneIcon,
} from '#/ui/icons';
import { OpportunityIcon, PaymentIcon, PaymentPlanIcon, PoolIcon } from './crmIcons';
import { type QuickEntry, type QuickOrder, quickOrderIn } from './rules/quickEntries';

export const crmSections: Record<string, readonly MenuTile[]> = {
  客户管理: [
    ['客户公海池', PoolIcon, CustomerSeaPage],
    ['我负责的客户', PersonIcon, CustomerMasterPage],
    ['我参与的客户', CustomerIcon, CustomerParticipantPage],
    ['我管理的客户', CompanyIcon, CustomerManagePage],
    ['联系人', ContactsIcon, ContactPersonPage],
    ['客户收货地址', TruckIcon, DeliveryAddressPage],
  ],
  商机管理: [
    ['销售商机', OpportunityIcon, SalesOpportunityPage],
    ['跟进记录', NoteIcon, FollowRecordPage],
    ['拜访记录', MapIcon, VisitRecordPage],
    ['通话记录', PhoneIcon, CallRecordPage],
  ],
  订单管理: [['销售订单', OrderIcon, SalesOrderPage]],
  回款管理: [
    ['回款计划', PaymentPlanIcon, ReturnedMoneyPlanPage],
    ['回款', PaymentIcon, ReturnMoneyPage],
  ],
};

export const crmApplications = Object.values(crmSections).flat();

const newCustomer = (businessType: CustomerBusinessType) => ({
  open: () => void push(CustomerAddPage, { businessType }),
});

/** By the name of the picture that is stored with each. */
const quickTiles: Record<string, MenuTile> = {
  follow_record: ['新增跟进记录', NoteIcon, FollowRecordAddPage],
  visit_record: ['新增拜访记录', MapIcon, VisitRecordAddPage],
  customer_participant: ['新增负责客户', PersonIcon, newCustomer(2)],
  customer_master: ['新增参与客户', CustomerIcon, newCustomer(1)],
  customer_manage: ['新增管理客户', CompanyIcon, newCustomer(3)],
  customer_sea: ['新增公海客户', PoolIcon, newCustomer(0)],
  business_manage: ['新增销售商机', OpportunityIcon, SalesOpportunityAddPage],
  sales_order: ['新增销售订单', OrderIcon, SalesOrderAddPage],
  contact_person: ['新增联系人', ContactsIcon, ContactPersonAddPage],
};

const firstOrder: QuickOrder = {
  selected: Object.entries(quickTiles).map(([picture, [title]]) => ({
    title,
    image: `assets/images/workbench/crm/${picture}_add_logo.png`,
  })),
  available: [],
};

export const tileOfEntry = ({ title }: QuickEntry): MenuTile =>
  [...Object.values(quickTiles), ...crmApplications].find(tile => tile[0] === title) ?? [
    title,
    InfoIcon,
    { open: () => toast('暂未开通，敬请期待') },
  ];

const QUICK_ORDER_KEY = 'crm_quick_order';

export const storedQuickOrder = () => quickOrderIn(SPUtils.getMap(QUICK_ORDER_KEY)) ?? firstOrder;
export const storeQuickOrder = (order: QuickOrder) => SPUtils.setMap(QUICK_ORDER_KEY, order);
