import type { IndustryResponseModel as Industry } from '#/records/IndustryResponseModel';

/** A path through the industries, as customers keep it. */
export interface IndustryLevels {
  firstLevel: string;
  secondLevel: string;
  threeLevel: string;
  fourLevel: string;
  firstName: string;
  secondName: string;
  threeName: string;
  fourName: string;
  /** All codes, from the first level down. */
  industry: string[];
}

const SEPARATOR = '\u2000-\u2000';

export const pathName = (path: readonly Industry[]) => path.map(({ name }) => name ?? '').join(SEPARATOR);

export function levelsOf(path: readonly Industry[]): IndustryLevels {
  const code = (level: number) => path[level]?.code ?? '';
  const name = (level: number) => path[level]?.name ?? '';
  return {
    firstLevel: code(0),
    secondLevel: code(1),
    threeLevel: code(2),
    fourLevel: code(3),
    firstName: name(0),
    secondName: name(1),
    threeName: name(2),
    fourName: name(3),
    industry: path.map(({ code }) => code ?? ''),
  };
}

/** The industry that a customer's record names, as its form shows it. */
export function industryRow(kept: { [Key in keyof Omit<IndustryLevels, 'industry'>]: unknown }) {
  const text = (key: keyof typeof kept) => String(kept[key] ?? '');
  const codes = [text('firstLevel'), text('secondLevel'), text('threeLevel'), text('fourLevel')] as const;
  const names = [text('firstName'), text('secondName'), text('threeName'), text('fourName')] as const;
  const [firstLevel, secondLevel, threeLevel, fourLevel] = codes;
  const [firstName, secondName, threeName, fourName] = names;
  return {
    industryName: names.filter(Boolean).join(SEPARATOR),
    industryMap: {
      ...{ firstLevel, secondLevel, threeLevel, fourLevel },
      ...{ firstName, secondName, threeName, fourName },
      industry: [...codes],
    },
  };
}

/** The name of an industry that is kept as two codes. Empty when the tree has no such industry. */
export function industryName(tree: readonly Industry[], first?: string | null, second?: string | null) {
  const top = tree.findLast(({ code }) => code === first);
  const below = top?.children.findLast(({ code }) => code === second);
  return [top?.name, below?.name].filter(Boolean).join(SEPARATOR);
}

/** A ticked industry, as filters keep and send it. */
export interface TickedIndustry {
  level: number;
  code: string;
  name: string;
  isChecked: true;
  /** True if the user's last tap on an industry below this one set a tick. */
  isCheckedText?: boolean;
}

/** Ticks the last industry of a path, or takes the tick away. */
export function toggled(ticked: readonly TickedIndustry[], path: readonly Industry[]): TickedIndustry[] {
  const { code, name } = path.at(-1)!;
  const isOn = !ticked.some(one => one.code === code);
  const ancestors = path.slice(0, -1).map(one => one.code);
  const others = ticked
    .filter(one => one.code !== code)
    .map(one => (ancestors.includes(one.code) ? { ...one, isCheckedText: isOn } : one));
  return isOn
    ? [...others, { level: path.length, code: code ?? '', name: name ?? '', isChecked: true }]
    : others;
}

/** Whether the industry or one below it is ticked. */
export const leadsToTicked = (industry: Industry, codes: ReadonlySet<string | null>): boolean =>
  codes.has(industry.code) || industry.children.some(child => leadsToTicked(child, codes));
