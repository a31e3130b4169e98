import { expect, test } from 'vitest';
import { IndustryResponseModel } from '#/records/IndustryResponseModel';
import { industryName, leadsToTicked, levelsOf, type TickedIndustry, toggled } from './industries';

const industry = (code: string, name: string, children: object[] = []) =>
  IndustryResponseModel.fromJson({ code, name, children });
const machines = industry('C', '制造业', [industry('C34', '通用设备', [industry('C341', '锅炉')])]);
const general = machines.children[0]!;
const boilers = general.children[0]!;

test('a path names all four levels, chosen or not', () => {
  expect(levelsOf([machines, general, boilers])).toEqual({
    firstLevel: 'C',
    secondLevel: 'C34',
    threeLevel: 'C341',
    fourLevel: '',
    firstName: '制造业',
    secondName: '通用设备',
    threeName: '锅炉',
    fourName: '',
    industry: ['C', 'C34', 'C341'],
  });
});

test.each([
  ['C', 'C34', '制造业\u2000-\u2000通用设备'],
  ['C', 'X', '制造业'],
  ['X', 'C34', ''],
  [null, null, ''],
])('the codes %s and %s are called "%s"', (first, second, name) => {
  expect(industryName([machines], first, second)).toBe(name);
});

test('ticks keep their order, and a ticked industry shows whether one below it is ticked', () => {
  const tick = (ticked: TickedIndustry[], ...path: IndustryResponseModel[]) => toggled(ticked, path);
  let ticked = tick([], machines);
  ticked = tick(ticked, machines, general, boilers);
  expect(ticked).toEqual([
    { level: 1, code: 'C', name: '制造业', isChecked: true, isCheckedText: true },
    { level: 3, code: 'C341', name: '锅炉', isChecked: true },
  ]);
  expect(leadsToTicked(general, new Set(['C341']))).toBe(true);

  ticked = tick(ticked, machines, general, boilers);
  expect(ticked).toMatchObject([{ code: 'C', isCheckedText: false }]);
  ticked = tick(tick(tick(ticked, machines, general), machines), machines);
  expect(ticked.map(({ code }) => code)).toEqual(['C34', 'C']);
});
