export const taskSearch = {
  hint: '请输入计划、工单、任务、关联项目、关联订单编号',
  name: 'planOrderNoOrWorkOrderNoOrTaskNo',
};
