/*
 * Decides what can be done to a customer and carries it out. `customerActions` joins one list from
 * the record, the page arguments and the approval setting, with helpers adding the parts for pool
 * customers, for other customers and for review. Some actions send directly; others first open a
 * page, a question or a picker. Those that ask first share `sendIfAgreed` and `sendChosen`, which
 * answer undefined when the user backs out, so that a cancelled action can be told from a finished
 * one.
 */
import { refusal } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import type { Action } from '#/kit/actions/Action';
import { sendChange } from '#/kit/actions/sendChange';
import { choosePhone } from '#/kit/contacts/CallButton';
import { approvalDetailsAction, startApprovalAction } from '#/modules/approvals';
import {
  ContactPersonAddPage,
  CustomerAddPage,
  type CustomerDetailArgs,
  DeliveryAddressCreateEditPage,
  FollowRecordAddPage,
  type RolePerson,
  SelectCustomerGroupPage,
  SelectRoleGroupsPage,
  VisitRecordAddPage,
} from '#/modules/customers/pages';
import { SalesOrderAddPage } from '#/modules/orders';
import { push } from '#/stack';
import { CustomerIcon, MapIcon, MessageIcon, NoteIcon, OrderIcon, PhoneIcon } from '#/ui/icons';
import { confirm } from '#/ui/overlays/overlays';
import type { CustomerDetailResponseModel as Customer } from './records/customers';
import { phonesOfCustomer } from './rules/customerPhones';
import { participantsOf } from './rules/participants';
import { customerViews, PARTICIPANT, POOL } from './views';

const APPROVAL_FLAG = 'CRM.Customer';
const UNDER_REVIEW = 1;
/**
 * Exported for the stamp on the detail page, which thereby shows under the same condition as 反审.
 */
export const CUSTOMER_REVIEWED = 2;

/**
 * All that can be done to a customer in the view that it was opened from. The first four stand in the bar.
 * Neither 审核 nor 发起审批 is offered until `needsApproval` is known.
 */
export function customerActions(
  customer: Customer,
  args: CustomerDetailArgs,
  needsApproval: boolean | undefined,
): readonly Action[] {
  const { id, businessType } = args;
  const isInPool = businessType === POOL;
  // The forms get id and name from the loaded record, with nulls turned into strings, while the
  // requests below use the id from the arguments.
  const given = { customerId: customer.id ?? '', customerName: customer.customerName ?? '' };
  const forOrder = { customerNo: customer.customerNo ?? '', ownerName: customer.masterUserName ?? '' };
  // `isOffered` is set last and replaces one that the action brings, so this does not suit an
  // action with a condition of its own.
  const forOwners = (action: Action): Action => ({ ...action, isOffered: !isInPool });
  // The order counts, because of the bar. Among the offered actions, a pool customer starts with
  // 跟进记录, 领取, 打电话 and 编辑; any other with 跟进记录, 拜访记录, 销售订单 and 打电话.
  return [
    { label: '+跟进记录', Icon: MessageIcon, run: () => push(FollowRecordAddPage, given) },
    forOwners({ label: '+拜访记录', Icon: MapIcon, run: () => push(VisitRecordAddPage, given) }),
    forOwners({
      label: '+销售订单',
      Icon: OrderIcon,
      run: () => push(SalesOrderAddPage, { ...given, ...forOrder }),
    }),
    {
      label: '领取',
      Icon: CustomerIcon,
      isOffered: isInPool,
      send: () => claim(id),
      done: '领取成功',
      removes: true,
    },
    { label: '打电话', Icon: PhoneIcon, run: () => choosePhone(phonesOfCustomer(customer)) },
    {
      label: '编辑',
      Icon: NoteIcon,
      // The record in `detail` sets editing apart from creating: the lists push the same page with
      // the business type alone.
      run: () => push(CustomerAddPage, { businessType, detail: customer }),
    },
    ...(isInPool
      ? poolActions(args)
      : [
          { label: '新建联系人', run: () => push(ContactPersonAddPage, given) },
          ...participantActions(customer, args),
          { label: '新增收货地址', run: () => push(DeliveryAddressCreateEditPage, given) },
          ...handOverActions(args),
        ]),
    ...reviewActionsOf(customer, args, needsApproval),
    {
      label: '删除',
      isDangerous: true,
      // As the question says, deleting can fail while other modules need the customer, so a
      // refusal is to be expected here.
      run: () =>
        sendIfAgreed(
          { title: '删除', isDangerous: true },
          '客户数据若已被其他模块作为必填字段引用时将会删除失败，是否继续？（如联系人、收货地址、商机、报价单等）',
          () =>
            XHttp.delete(`${customerViews[businessType].base}/delete`, undefined, { params: { ids: id } }),
        ),
      done: '删除成功',
      removes: true,
    },
  ];
}

async function claim(id: string | null) {
  // Anything but a plain `true` counts as a refusal and is thrown, so an answer that arrives
  // without an error is not yet taken for a claimed customer.
  if ((await XHttp.postJson('/api/customersea/receive', [id])) !== true) throw refusal('领取失败');
}

/** Answers true when the request is done. */
async function sendIfAgreed(
  dialog: { title: string; isDangerous?: boolean },
  question: string,
  send: () => Promise<unknown>,
) {
  // `send` is a function and not a promise so that the request starts only after the user has
  // agreed.
  if (!(await confirm(question, dialog))) return;
  await sendChange(send());
  return true;
}

/** Answers true when the request is done. With nothing marked in the picker, nothing is sent. */
async function sendChosen<Thing>(
  chosen: readonly Thing[] | undefined,
  send: (chosen: readonly Thing[]) => Promise<unknown>,
) {
  // Undefined, from a picker that was left without an answer, is treated like an empty choice.
  if (!chosen?.length) return;
  await sendChange(send(chosen));
  return true;
}

/** Lets the user choose who is in charge from now on. */
async function giveToChosenPerson(title: string, url: string, id: string | null) {
  // Without `multiSelect` the picker answers with one person at most. The filter runs before
  // `sendChosen` checks the length, so whoever reaches the request has both an id and a name.
  const people = await push(SelectRoleGroupsPage, { title });
  return sendChosen(
    people?.filter(person => person.id && person.name),
    ([person]) => XHttp.postJson(url, { ids: [id], userId: person!.id, userName: person!.name }),
  );
}

function participantActions(customer: Customer, { id, businessType }: CustomerDetailArgs): Action[] {
  const { base } = customerViews[businessType];
  // Without `participants` the picker shows just its columns; 删除参与人 passes the present ones, which
  // then stand above them. No `chosen` is passed, so nobody is marked at the start.
  const choose = (title: string, participants?: readonly RolePerson[]) =>
    push(SelectRoleGroupsPage, { title, multiSelect: true, participants });
  return [
    {
      label: '添加参与人',
      run: async () =>
        sendChosen(await choose('添加参与人'), users =>
          XHttp.postJson(`${base}/add-participant`, { ids: [id], users }),
        ),
      done: '添加成功',
    },
    {
      label: '删除参与人',
      // Sends bare ids, whereas 添加参与人 sends each person with id and name.
      run: async () =>
        sendChosen(await choose('删除参与人', participantsOf(customer)), users =>
          XHttp.postJson(`${base}/delete-participant`, { ids: [id], userIds: users.map(user => user.id) }),
        ),
      done: '删除成功',
    },
  ];
}

/**
 * Called for customers outside the pool only. In the participant view 移交客户 is held back.
 */
function handOverActions({ id, businessType }: CustomerDetailArgs): Action[] {
  const { base } = customerViews[businessType];
  return [
    {
      label: '移交客户',
      isOffered: businessType !== PARTICIPANT,
      run: () => giveToChosenPerson('选择人员', `${base}/transfer`, id),
      done: '移交成功',
      removes: true,
    },
    {
      label: '释放到公海',
      run: () =>
        sendIfAgreed({ title: '释放到公海' }, '是否确定将该客户释放到客户公海池', () =>
          XHttp.postJson(`${base}/release`, [id]),
        ),
      done: '释放成功',
      removes: true,
    },
  ];
}

/**
 * `groupId` and `isDefault` come from the pool whose list the customer was opened from.
 */
const poolActions = ({ id, groupId, isDefault }: CustomerDetailArgs): Action[] => [
  {
    label: '分配',
    run: () => giveToChosenPerson('选择负责人', '/api/customersea/allocation', id),
    done: '分配成功',
    removes: true,
  },
  {
    label: '添加至其它公海',
    // Uses `closes` where its neighbours use `removes`: the customer is added to pools, not taken
    // out of the one in view.
    run: async () =>
      sendChosen(await push(SelectCustomerGroupPage, {}), pools =>
        XHttp.put('/api/poolgroup/add-customer', { customerIds: [id], groupIds: pools.map(pool => pool.id) }),
      ),
    done: '添加成功',
    closes: true,
  },
  {
    label: '从公海移除',
    isOffered: isDefault != null, // a new customer is not opened from a pool
    // `isDefault` has three cases: with null or undefined the action is not offered, with true the
    // user gets a notice and nothing is sent, and with false the question follows. The notice
    // branch answers undefined, just like a declined question.
    async run() {
      if (isDefault) return void notice.error('"全部"公海客户分组为系统默认分组,不可从该组移除客户');
      return sendIfAgreed(
        { title: '移除' },
        '确认将所选客户移除该公海分组吗？移除该分组的客户不会被彻底删除，在“全部公海客户”可见。',
        () => XHttp.put(path`/api/poolgroup/${groupId}/remove-customer`, { customerIds: [id] }),
      );
    },
    done: '移除成功',
    removes: true,
  },
];

function reviewActionsOf(
  { approvalStatus, instanceId }: Customer,
  { id, businessType }: CustomerDetailArgs,
  needsApproval: boolean | undefined,
): Action[] {
  const { base } = customerViews[businessType];
  // Status 1 and 2 close the customer to a new review; any other value, null included, leaves it
  // open. An open customer gets 发起审批 when `needsApproval` is true and 审核 when it is false, never
  // both.
  const isOpen = approvalStatus !== UNDER_REVIEW && approvalStatus !== CUSTOMER_REVIEWED;
  return [
    approvalDetailsAction(APPROVAL_FLAG, instanceId),
    {
      ...startApprovalAction(APPROVAL_FLAG, { customerId: id, businessType }),
      isOffered: isOpen && needsApproval === true,
    },
    {
      label: '审核',
      isOffered: isOpen && needsApproval === false,
      question: '是否审核客户?',
      send: () => XHttp.put(`${base}/approval`, { id }),
      done: '审核成功',
    },
    {
      label: '反审',
      isOffered: approvalStatus === CUSTOMER_REVIEWED,
      send: () => XHttp.put(`${base}/re-approval`, { id }),
      // Differs from `send` by `isContinue` alone, so a change to the address or the id has to be
      // made in both.
      insist: () => XHttp.put(`${base}/re-approval`, { id, isContinue: true }),
      done: '反审成功',
    },
  ];
}
