/** The pages of the strip. Each step taps a text, or types into the search field. `ready` is the text that appears last. */
export const scenes: { caption: string; steps: (string | RegExp | { search: string })[]; ready: string }[] = [
  { caption: 'Messages', steps: [], ready: '客户管理助手' },
  { caption: 'Clocking in', steps: ['工作台', '打卡'], ready: '已进入' },
  {
    caption: 'Warehouse',
    steps: ['工作台', '仓储管理', '申请管理', '销售出库申请', { search: 'XSCKSQ-1001' }, '出库', '出库产品'],
    ready: '产品分录1',
  },
  {
    caption: 'Production',
    steps: ['工作台', '生产管理', '生产工单', /^进行中/, { search: 'SCGD-1023' }, 'SCGD-1023'],
    ready: '工单任务(',
  },
  {
    caption: 'Customers',
    steps: ['工作台', '客户管理', '我负责的客户', { search: '杭州联创' }, /^杭州联创/],
    ready: '更多',
  },
  { caption: 'Cockpit', steps: ['工作台', '经营驾驶舱', '显示资产金额'], ready: '今日收款' },
];
