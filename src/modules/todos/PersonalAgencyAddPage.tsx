import { XEvent } from '#/core/XEvent';
import { enumOptions } from '#/kit/filter/enumOptions';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { LongTextRow } from '#/ui/form/LongTextRow';
import { ToDoExecutorsRow, ToDoFilesRow, ToDoPeriodRow } from './entryRows';
import type { AgencyFormArgs } from './pages';
import { loadToDo, saveToDo } from './requests';
import { firstToDoEntry, type ToDoEntry, toDoBody } from './rules/toDoEntry';

const degrees = () => enumOptions('Ruzazuz.VOZ.OA.UserTask.DegreeType')({ scope: 'host' });
const reminderTimes = () => enumOptions('Ruzazuz.VOZ.OA.UserTask.WarmingTime')({ scope: 'host' });

const kindOf = ({ isSchedule }: AgencyFormArgs) => (isSchedule ? '日程' : '待办');
const isReminded = ({ isWarming }: ToDoEntry) => isWarming;

function fields(_: ToDoEntry, args: AgencyFormArgs): FormField<ToDoEntry>[] {
  const kind = kindOf(args);
  const isToDo = () => !args.isSchedule;
  return [
    {
      kind: 'own',
      label: '执行人',
      key: 'executors',
      must: '请选择执行人',
      isShown: isToDo,
      check({ executors }) {
        const withoutAccount = executors.find(({ hostId }) => !hostId);
        return withoutAccount && `${withoutAccount.displayName ?? ''}还没有账号，不能作为执行人`;
      },
      draw: row => <ToDoExecutorsRow {...row} />,
    },
    { kind: 'text', label: `${kind}标题`, key: 'title', hint: `请输入${kind}标题`, must: '请输入标题' },
    {
      kind: 'own',
      label: args.isSchedule ? '日程事项' : '待办描述',
      key: 'description',
      draw: row => <LongTextRow {...row} hint={`请输入${kind}描述`} />,
    },
    { kind: 'own', label: '附件', key: 'attachments', draw: row => <ToDoFilesRow {...row} /> },
    {
      kind: 'choice',
      label: '重要程度',
      ask: '重要程度',
      key: 'degreeType',
      textKey: 'degreeTypeName',
      must: '请选择重要程度',
      options: degrees,
    },
    // The start is always set: it can be changed, but not emptied.
    {
      kind: 'own',
      label: '日期',
      key: 'endAt',
      must: '请选择结束时间',
      draw: row => <ToDoPeriodRow {...row} />,
    },
    { kind: 'switch', label: '同步至日程', key: 'isSynchronizeDate', isShown: isToDo },
    { kind: 'switch', label: '定时提醒', key: 'isWarming' },
    {
      kind: 'choice',
      label: '提醒时间',
      ask: '提醒时间',
      key: 'warmingTime',
      textKey: 'warmingTimeName',
      must: '请选择提醒时间',
      isShown: isReminded,
      options: reminderTimes,
    },
    { kind: 'shown', label: '提醒方式', text: () => '即时提醒', must: '请选择提醒方式', isShown: isReminded },
  ];
}

/** Makes or edits a personal to-do or a schedule entry. */
export default formPage<ToDoEntry, AgencyFormArgs, 'saved'>({
  title: args => `${args.agencyData ? '编辑' : '新增'}${kindOf(args)}`,
  // The page beneath may be old, and saving replaces the whole entry.
  load: async ({ agencyData }, signal) =>
    agencyData ? { agencyData: await loadToDo(agencyData.id, signal) } : {},
  start: args => firstToDoEntry(args),
  // Fetched ahead. If that fails, the picker asks again and says why.
  opened: () => Promise.allSettled([degrees(), reminderTimes()]),
  fields,
  checkOrder: ['执行人', '日期'],
  noticeKind: 'toast',
  submitLabel: '保存',
  cancelLabel: '取消',
  isRepeatable: ({ agencyData }) => !!agencyData,
  async send({ values }, args) {
    await saveToDo(toDoBody(values, args), args.agencyData?.id);
    if (args.agencyData) XEvent.post('personal-agency-details-option');
    else XEvent.post(args.isSchedule ? 'calendar-option' : 'personal-agency-option');
    return 'saved';
  },
  done: args => `${args.agencyData ? '更新' : '创建'}${kindOf(args)}成功`,
});
