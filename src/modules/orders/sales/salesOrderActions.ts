import { sendForCode } from '#/core/http/sendForCode';
import { XHttp } from '#/core/http/XHttp';
import type { Action } from '#/kit/actions/Action';
import { approvalDetailsAction, startApprovalAction } from '#/modules/approvals';
import { CloseIcon, ContractIcon, SwitchIcon } from '#/ui/icons';
import type { OrderDetailResponseModel } from './records/salesOrders';

const NOT_VOID = 0;
const NOT_REVIEWED = 0;
const REVIEWED = 2;
const APPROVAL = 'CRM.SalesOrder';
const INTERNAL_ORDERS = '“OMS-销售订单管理-内部销售订单”';

/** Offer neither 审核 nor 发起审批 until `needsApproval` is known. Otherwise a button could change during a tap. */
export function salesOrderActions(
  order: OrderDetailResponseModel,
  needsApproval: boolean | undefined,
): Action[] {
  const { id, orderStatus, approvalStatus, instanceId } = order;
  if (orderStatus !== NOT_VOID) return [];
  const isNew = approvalStatus === NOT_REVIEWED;
  const isReviewed = approvalStatus === REVIEWED;
  const sending = (method: 'postJson' | 'put', url: string) => () =>
    sendForCode(options => XHttp[method](url, { ids: [id] }, options), {
      success: 'not-one',
      empty: 'unknown',
    });
  return [
    {
      label: '审核',
      isMain: true,
      isOffered: isNew && needsApproval === false,
      question: '是否确定对订单发起审核？',
      send: sending('postJson', '/api/order/audit'),
      done: `单据审核通过\n系统已自动在\n${INTERNAL_ORDERS}\n处创建内部销售订单！`,
    },
    { ...approvalDetailsAction(APPROVAL, instanceId), Icon: ContractIcon },
    {
      ...startApprovalAction(APPROVAL, { salesOrderId: id }),
      isMain: true,
      isOffered: isNew && needsApproval === true,
    },
    {
      label: '作废',
      Icon: CloseIcon,
      isDangerous: true,
      isOffered: isNew || isReviewed,
      question: '“部分回款”/“全部回款”或者“全部出库”状态的订单不允许作废，是否继续？',
      send: sending('put', '/api/order/cancel'),
      done: '操作成功',
    },
    {
      label: '反审',
      Icon: SwitchIcon,
      isOffered: isReviewed,
      question: '是否确定对订单发起反审？',
      send: sending('postJson', '/api/order/counterReview'),
      done: `单据反审成功\n系统已自动删除\n${INTERNAL_ORDERS}\n处对应的内部销售订单！`,
    },
  ];
}
