import { expect, test } from 'vitest';
import { EmployeeList } from '#/modules/people/records/companyTree';
import { withPersonToggled } from './chosenPeople';
import { phoneOnCard, roleColour, valueOnCard } from './employeeCard';

const person = (id: string, hostId: string | null, name = '张明') =>
  EmployeeList.fromJson({ id, hostId, name });

test('two people without an account are ticked one by one, even with the same name', () => {
  const both = withPersonToggled(withPersonToggled([], person('a', null)), person('b', null));
  expect(both.map(({ id }) => id)).toEqual(['a', 'b']);
  expect(withPersonToggled(both, person('a', null)).map(({ id }) => id)).toEqual(['b']);
});

test('a person who was renamed since can be unticked', () => {
  expect(
    withPersonToggled(withPersonToggled([], person('a', 'host')), person('a', 'host', '张小明')),
  ).toEqual([]);
});

test.each([
  ['BPM管理员', '#ff6e6e'],
  ['PM成员', '#4da1ff'],
  ['系统管理员', 'var(--color-brand)'],
])('the role %s has the colour %s', (role, colour) => expect(roleColour(role)).toBe(colour));

test('the card calls the last phone number, and shows the first working day without its time', () => {
  const row = (key: string, value: string | null) => ({ key, value, name: '' });
  expect(phoneOnCard([row('Phone', '1'), row('Phone', '2'), row('Email', 'a@b')])).toBe('2');
  expect(valueOnCard(row('InDate', '2024-03-01T08:30:00'))).toBe('2024-03-01');
  expect(valueOnCard(row('InDate', '去年'))).toBe('');
});
