/** The code lists by type name: the first value, then the texts from there on. A "-" skips a value. */
const enums: Record<string, string> = {
  'AbpExtend.Identity.DocumentTypeEnum':
    '1 居民身份证 港澳台居民居住证 外国人居留证 外国人永久居留证 港澳通行证 台胞证 护照',
  'AbpExtend.Identity.GenderEnum': '1 男 女',
  'AbpExtend.Identity.OrganizationCertificationMode': '0 立即认证 暂不认证',
  'AbpExtend.Identity.OrganizationSizeEnum': '0 1-20人 21-50人 51-100人 101-500人 501-1000人 1000人以上',
  'AbpExtend.Identity.OrganizationTypeEnum':
    '0 未知 有限责任公司 股份有限公司 个体工商户 个人独资企业 事业单位',

  'CRM.Address.CustomerAddressEnum': '0 办公地址 收货地址 开票地址 工厂地址',
  'CRM.Clues.ManageStatusEnum': '0 未知 存续 在业 迁出 注销 吊销 停业',
  'CRM.Contact.BirthdayTypeEnum': '1 公历 农历',
  'CRM.Contact.ImportanceEnum': '0 未设置 关键决策人 重要影响人 普通联系人',
  'CRM.Contracts.ContractPaymentRuleEnum': '0 否 是',
  'CRM.Customer.ContactTypeEnum': '1 手机 固话 邮箱 传真 QQ 微信',
  'CRM.Customer.CustomerLevelEnum': '0 未分级 重点客户 普通客户 潜在客户',
  'CRM.Customer.CustomerNatureEnum': '0 未知 生产型 贸易型 服务型',
  'CRM.Customer.CustomerSourceEnum': '0 其他 展会 转介绍 电话开发 网络推广 老客户',
  'CRM.Customer.CustomerTypeEnum': '0 未知 终端客户 经销商 代理商',
  'CRM.Customer.PersonnelScaleEnum': '0 未知 50人以下 50-200人 200-500人 500-1000人 1000人以上',
  'CRM.Opportunity.BusinessTypeEnum': '0 无 销售商机 合同 订单',
  'CRM.Opportunity.CallTypeEnum': '1 客户 联系人',
  'CRM.Opportunity.ConnectStatusEnum': '0 未知 未接 已接通',
  'CRM.Opportunity.FollowUpWayEnum': '1 电话跟进 上门拜访 微信沟通 邮件往来 会议洽谈',
  'CRM.Opportunity.SalesResultEnum': '1 赢单 输单 无效',
  'CRM.Opportunity.SalesStatusEnum': '1 进行中 已结束',
  'CRM.Orders.ApprovalStatus': '0 未审核 审核中 已审核 已驳回',
  'CRM.Orders.DeliveryMethod': '0 快递发货 客户自提 无需配送 送货上门',
  'CRM.Orders.DeliveryOrderStatus': '0 未下单 部分下单 已下单',
  'CRM.Orders.DeliveryStatus': '0 未发货 部分发货 已发货',
  'CRM.Orders.InvoiceStatus': '0 未开票 部分开票 已开票 已作废',
  'CRM.Orders.OrderStatus': '0 正常 已作废',
  'CRM.Orders.OutboundStatus': '0 未出库 部分出库 已出库',
  'CRM.Orders.PaymentStatus': '0 未收款 部分收款 已收款 已逾期',
  'CRM.Orders.ReceiveStatus': '0 未签收 部分签收 已签收',
  'CRM.Settings.TargetSettings.PerformanceTargetStatisticsNode': '0 按订单创建时间 按订单审核时间 按回款时间',

  'HR.Induction.EducationEnum': '0 未知 初中及以下 高中 中专 大专 本科 硕士 博士',
  'HR.Interview.InterviewStatusEnum': '-1 全部 未开始 面试中 已结束 已取消',
  'HR.Interview.InterviewTypeEnum': '-1 全部 现场面试 电话面试 视频面试',

  'MES.Enums.CompleteStatusEnum': '0 未开始 进行中 已完成 已终止',
  'MES.Enums.ConfirmStatusEnum': '0 未确认 已确认',
  'MES.Enums.OrderCompleteStatusEnum': '0 未完成 部分完成 已完成',
  'MES.Enums.ProductionMaterialTypeEnums': '0 生产领料 生产补料 委外领料',
  'MES.Enums.WorkOrderStatusEnum': '0 未开始 进行中 已暂停 已完成 已终止',
  'MES.QualityInspection.CompletionStatusEnum': '0 未完成 已完成',
  'MES.QualityInspection.InspectionResultsEnum': '0 未检验 合格 不合格 让步接收',

  'OA.UserTask.DegreeType': '0 普通 重要 紧急 重要且紧急',
  'OA.UserTask.TaskExecutorType': '-1 全部 进行中 已完成 已逾期',
  'OA.UserTask.UserToDoSortType': '1 创建时间倒序 创建时间正序 截止时间倒序 截止时间正序',
  'OA.UserTask.WarmingTime':
    '0 开始前30分钟提醒 开始前1小时提醒 开始前2小时提醒 开始前一天提醒 开始后1小时提醒 开始后2小时提醒 结束前30分钟提醒',
  'OA.UserTask.WarmingType': '0 应用内提醒 短信提醒 电话提醒',

  'OMS.Enums.DeliveryOrders.DeliveryStatusEnum': '0 未发货 部分发货 已发货',
  'OMS.Enums.DeliveryOrders.ReceiveStatusEnum': '0 未签收 部分签收 已签收',
  'OMS.Enums.SaleOrders.ApprovalStatusEnum': '0 未审核 审核中 已驳回 已审核',
  'OMS.Enums.SaleOrders.DeliveryMethodEnum': '0 快递发货 客户自提 无需配送 送货上门',

  'PDC.Common.TimeUnit': '1 天 月 年',
  'PDC.Products.ProductAttachmentType': '1 外观标准 质量标准 图纸附件 - - - - - 其他',

  'WMS.Enums.CheckUnitTypeEnum': '0 供应商 客户 部门',
  'WMS.Enums.CompleteStatusEnum': '0 未完成 部分完成 已完成',
  'WMS.Enums.EndStatusEnum': '0 未完结 出库完结 已完结',
  'WMS.Enums.FinishStatusEnum': '0 未完结 已完结',
  'WMS.Enums.InWarehouseStatusEnum': '0 未入库 已入库 部分入库 无需入库',
  'WMS.Enums.ToExamineStatusEnum': '0 未审核 审核中 已审核 已驳回',
  'WMS.WarehousesStocks.OutboundInboundTypeEnum':
    '0 采购入库 其他入库 销售出库 其他出库 调拨出库 移库 调拨入库 委外生产入库 委外退料入库 生产领料出库 委外领料出库 生产倒扣料出库 生产交货入库',
  'WMS.WarehousesStocks.StockGroupShowEnum': '0 按产品 按库位 按批次 按生产日期',
  'WMS.WarehousesStocks.StockSearchTypeEnum': '0 按库位 按产品',
};

/** The members of one code list. Empty for an unknown list. */
export function membersOf(fullName: string) {
  // The list is split at spaces, so a text can't contain one. Keys lack the "Ruzazuz.VOZ." prefix,
  // which is cut off so that both forms of a name work. Places are numbered before "-" is filtered
  // out, so a skipped place still uses up its value: in 'PDC.Products.ProductAttachmentType' the
  // texts get 1, 2 and 3, five places are skipped, and 其他 is 9 with the name Item8. An unknown
  // list leaves no texts, which gives an empty result here and null in textOf.
  const [first, ...texts] = enums[fullName.replace(/^Ruzazuz\.VOZ\./, '')]?.split(' ') ?? [];
  return texts
    .map((description, index) => ({
      name: `Item${index}`,
      value: Number(first) + index,
      description,
    }))
    .filter(member => member.description !== '-');
}

/** The text of a value: `textOf('HR.Interview.InterviewStatusEnum', 2)`. */
export const textOf = (name: string, value: number) =>
  membersOf(name).find(member => member.value === value)?.description ?? null;
