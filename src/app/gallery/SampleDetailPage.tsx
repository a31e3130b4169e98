import type { Action } from '#/kit/actions/Action';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { ContractIcon, NoteIcon, PhoneIcon, SendIcon, SwitchIcon, TrashIcon } from '#/ui/icons';

interface Order {
  no: string;
  customer: string | null;
  isReviewed: boolean;
}

/** Stands in for the server's data. */
const stored: Order = { no: 'CRM-XSDD-20260501', customer: '苏州恒精机械有限公司', isReviewed: false };
const soon = <Value,>(answer: () => Value) =>
  new Promise<Value>(resolve => setTimeout(() => resolve(answer()), 800));
const review = (isReviewed: boolean) => () => soon(() => Object.assign(stored, { isReviewed }));
const nothing = async () => undefined;

const fields: readonly Field<Order>[] = [
  ['订单编号', 'no', 'copy'],
  ['关联客户', 'customer'],
  ['审核状态', order => (order.isReviewed ? '已审核' : '未审核')],
  ['备注', () => null],
];

const actionsOf = ({ isReviewed }: Order): Action[] => [
  {
    label: '审核',
    isMain: true,
    isOffered: !isReviewed,
    question: '确定审核该单据吗？',
    send: review(true),
    done: '操作成功',
  },
  { label: '反审', Icon: SwitchIcon, isOffered: isReviewed, send: review(false), done: '操作成功' },
  { label: '编辑', Icon: NoteIcon, isOffered: !isReviewed, run: nothing },
  { label: '打电话', Icon: PhoneIcon, run: nothing },
  { label: '发起审批', Icon: SendIcon, run: nothing },
  { label: '查看合同', Icon: ContractIcon, run: nothing },
  {
    label: '删除',
    Icon: TrashIcon,
    isDangerous: true,
    isOffered: !isReviewed,
    question: '确定删除该单据吗？',
    send: () => soon(() => undefined),
    done: '删除成功',
    removes: true,
  },
];

/** A document with what can be done to it. */
export const SampleDetailPage = detailPage<Order, {}>({
  title: '单据详情',
  load: () => soon(() => ({ ...stored })),
  Content: ({ of: order }) => <Fields title="基本信息" of={order} fields={fields} />,
  actions: actionsOf,
});
