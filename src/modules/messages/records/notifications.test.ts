/*
 * Pins down how strict the notification records are: which parts must be present, which types
 * pass, and what a missing field becomes. The same input is given to two related records where
 * they should differ, so that a field loosened or tightened by mistake shows up here.
 */
import { expect, test } from 'vitest';
import {
  NotificationWorkflowapproveccResponseModel,
  NotificationWorkflowapproveResponseModel,
} from './approvalNotices';
import { approvalTask } from './approvalTask';
import { NotificationAgencyResponseModel, NotificationTodoResponseModel } from './toDoNotices';
import { EventWarningResponseModel } from './warnings';

/**
 * The two times that each approval notice requires; spread into payloads that should be readable.
 */
const times = { noticeTime: '2024-05-06T07:08:09', starTime: '2024-05-06T07:08:09' };

test('a notice needs its "App", whatever stands beside it', () => {
  const notice = { WebApp: null, App: { instanceId: 'i', applicantName: '王伟', ...times } };
  expect(NotificationWorkflowapproveResponseModel.fromJson(notice).App).toMatchObject({
    instanceId: 'i',
    applicantName: '王伟',
    activityId: null,
  });
  // The error names the path of the bad field, so the test can tell a missing `App` from a missing
  // time within it.
  expect(() => NotificationWorkflowapproveResponseModel.fromJson({ WebApp: notice.App })).toThrow('.App:');
  expect(() => NotificationWorkflowapproveResponseModel.fromJson({ App: { instanceId: 'i' } })).toThrow(
    'noticeTime',
  );
});

test('kinds of notices differ in what they let pass', () => {
  // A number as the applicant's name passes where the field is `untyped` and throws where it is
  // `text`.
  const copy = { App: { applicantName: 7, ...times } };
  expect(NotificationWorkflowapproveccResponseModel.fromJson(copy).App.applicantName).toBe(7);
  expect(() => NotificationWorkflowapproveResponseModel.fromJson(copy)).toThrow('applicantName');

  // Has no `App.id`, which the notification record turns into null but the stricter record
  // refuses.
  const toDo = { App: { startedAt: '2024-05-06', endAt: '2024-05-07', creationTime: '2024-05-06' }, id: 'n' };
  expect(NotificationTodoResponseModel.fromJson(toDo)).toMatchObject({ id: 'n', name: null });
  expect(() => NotificationAgencyResponseModel.fromJson(toDo)).toThrow('App.id');

  // Nothing is required here, so even an empty object can be read.
  expect(EventWarningResponseModel.fromJson({})).toEqual({
    App: null,
    id: null,
    name: null,
    ModuleName: null,
  });
});

test('a to-do names its approval in full, or none', () => {
  const task = { instanceId: 'i', taskId: 't', userId: 'u', tantenId: 'o', activityId: 'a' };
  expect(approvalTask(JSON.stringify(task))).toEqual(task);
  // The empty text and "{" fail to parse; null, "[]" and "5" parse, but lack the fields; the last
  // has one required field set to null.
  for (const other of [null, '', '{', '[]', '5', JSON.stringify({ ...task, activityId: null })])
    expect(approvalTask(other), String(other)).toBeUndefined();
});
