/*
 * Serves one fixed list of customers, built when the module loads, then filtered and paged on each
 * request.
 */
import { type Api, paged } from './Api';
import { daysAgo } from './moments';
import { matching, pick } from './rows';

const names = `杭州联创自动化有限公司 合肥德丰电器有限公司 南京金鼎重工有限公司 昆山精密部件有限公司
  常州瑞泰纺织机械有限公司 无锡宏达液压件厂 宁波东港船舶配件有限公司 嘉兴恒丰包装设备有限公司
  上海浦江新能源汽车动力系统工程技术研究中心有限公司 南通远航电机有限公司 绍兴越达泵业有限公司 湖州天成物流装备有限公司`;

/**
 * Splitting on whitespace also swallows the line breaks and indents inside names, so a name can't
 * hold a space. Index 0 gives customer-1, KH001, 200 days ago.
 */
const rows = names.split(/\s+/).map((customerName, index) => ({
  id: `customer-${index + 1}`,
  customerNo: `KH${String(index + 1).padStart(3, '0')}`,
  customerName,
  creationTime: daysAgo(200 - index * 9),
  country: '中国',
  detailedAddress: `${customerName.slice(0, 2)}市经济开发区创业路${index * 12 + 8}号`,
  isCustomer: true,
  customerIndustryText: pick(['通用设备制造', '电气机械', '专用设备制造'], index),
}));

/** The customers that a form can choose from. */
export function customers(api: Api) {
  api.get('/api/customer/query-customer-list', ({ query }) => paged(matching(rows, query), query), 'tenant');
}
