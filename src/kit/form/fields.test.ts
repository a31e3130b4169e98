import { expect, test } from 'vitest';
import { Form } from './Form';
import { bodyOf, type FormField, missingIn } from './fields';

interface Task {
  phone: string;
  hasReminder: boolean | null;
  remindAt: string | null;
  isUrgent: boolean | null;
}

const fields: readonly FormField<Task>[] = [
  {
    kind: 'text',
    label: '电话',
    key: 'phone',
    check: ({ phone }) => phone.length !== 11 && '电话格式不正确',
  },
  { kind: 'switch', label: '提醒', key: 'hasReminder' },
  {
    kind: 'date',
    label: '提醒时间',
    key: 'remindAt',
    withTime: true,
    must: '请选择提醒时间',
    isShown: ({ hasReminder }) => hasReminder,
  },
  {
    kind: 'choice',
    label: '紧急',
    key: 'isUrgent',
    must: '请选择是否紧急',
    options: [{ value: false, label: '否' }],
  },
];
const task: Task = { phone: '', hasReminder: null, remindAt: null, isUrgent: false };

test.each<[Partial<Task>, string | undefined]>([
  [{}, undefined],
  [{ phone: '138' }, '电话格式不正确'],
  [{ hasReminder: true }, '请选择提醒时间'],
  [{ isUrgent: null }, '请选择是否紧急'],
])('a task with %o gets the message %s', (changes, message) => {
  expect(missingIn(fields, { ...task, ...changes })).toBe(message);
});

test('a hidden row is still sent, a time keeps its hours, and an untouched switch is off', () => {
  const remindAt = '2026-05-01T08:30:00.000';
  expect(bodyOf(fields, { ...task, remindAt })).toEqual({
    phone: '',
    hasReminder: false,
    remindAt,
    isUrgent: false,
  });
});

test('a default that comes late does not replace what the user has set or emptied', () => {
  const form = new Form(task);
  form.suggest({ phone: '13800000001' });
  expect(form.state).toMatchObject({ values: { phone: '13800000001' }, isChanged: false });
  form.change({ phone: '' });
  form.suggest({ phone: '13800000002', hasReminder: true });
  expect(form.values).toMatchObject({ phone: '', hasReminder: true });
});
