import { expect, test } from 'vitest';
import { handledBy } from './handledBy';

test('a department that is known only by its name is not replaced', async () => {
  const { mainDepartment } = handledBy({
    userId: 'managerId',
    userName: 'managerName',
    departmentId: 'managerDepartmentId',
    departmentName: 'managerDepartmentName',
  });
  const saved = { managerId: 'user-01', managerName: '陈建国', managerDepartmentName: '质检部' };
  const { signal } = new AbortController();
  expect(await mainDepartment({ ...saved, managerDepartmentId: null }, signal)).toEqual({});
});
