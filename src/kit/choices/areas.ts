import type { AreasResponseModel as Area } from '#/records/AreasResponseModel';

/** A province, city and district as forms keep and send them. */
export interface AreaSelection {
  provinceId: string;
  cityId: string;
  countyId: string | null;
  provinceName: string;
  cityName: string;
  countyName: string | null;
  /** "江苏省 - 苏州市 - 虎丘区" */
  name: string;
}

const keys = ['provinceId', 'cityId', 'countyId', 'provinceName', 'cityName', 'countyName'] as const;
type AreaRecord = { [Key in (typeof keys)[number]]: string | null };

/** The areas of a record, if it has any. Some records have only the names, or only the ids. */
export function areaIn(record: AreaRecord | undefined): AreaSelection | undefined {
  if (!record || !keys.some(key => record[key])) return undefined;
  const texts = Object.fromEntries(keys.map(key => [key, record[key] ?? ''])) as Record<
    keyof AreaRecord,
    string
  >;
  const names = [texts.provinceName, texts.cityName, texts.countyName];
  return { ...texts, name: names.filter(Boolean).join(' - ') };
}

/** The areas as they are sent: all keys, with an empty text for a missing value. */
export const areaBody = (area: AreaSelection | undefined) =>
  Object.fromEntries(keys.map(key => [key, area?.[key] ?? ''])) as Record<keyof AreaRecord, string>;

/** Turns a province, city and district into the values of a form. */
function selectionOf([province, city, county]: readonly Area[]): AreaSelection {
  const names = [province?.name, city?.name, county?.name];
  return {
    provinceId: province?.id ?? '',
    cityId: city?.id ?? '',
    countyId: county?.id ?? '',
    provinceName: province?.name ?? '',
    cityName: city?.name ?? '',
    countyName: county?.name ?? '',
    name: names.filter(Boolean).join(' - '),
  };
}

/** The positions of the wheels for the areas chosen before. 0 for an area that is not found. */
export function resolveAreaIndexes(tree: readonly Area[], chosen: Partial<AreaSelection> = {}): number[] {
  let areas: readonly Area[] = tree;
  return [chosen.provinceId, chosen.cityId, chosen.countyId].map(id => {
    const index = areas.findIndex(area => id && area.id === id);
    areas = areas[index]?.childList ?? [];
    return Math.max(0, index);
  });
}

/** The areas at which the wheels stand, from the province down. */
export function pathAt(tree: readonly Area[], indexes: readonly number[]): Area[] {
  const path: Area[] = [];
  let areas: readonly Area[] | null = tree;
  for (const index of indexes) {
    const area: Area | undefined = areas?.[index];
    if (!area) break;
    path.push(area);
    areas = area.childList;
  }
  return path;
}

/** The areas at these positions. For a province without cities the district is null. Other missing values are empty texts. */
export function areasAt(tree: readonly Area[], indexes: readonly number[]): AreaSelection {
  const path = pathAt(tree, indexes);
  const selection = selectionOf(path);
  return path.length === 1 ? { ...selection, countyId: null, countyName: null } : selection;
}

/** Finds a place again by the administrative code that the map returns. */
export function findAreaByAdcode(tree: readonly Area[], adcode?: string | null): AreaSelection | undefined {
  const code = adcode?.trim();
  const path = code ? pathTo(code, tree) : [];
  return path.length ? selectionOf(path) : undefined;
}

function pathTo(code: string, areas: readonly Area[]): Area[] {
  for (const area of areas) {
    if (area.id === code) return [area];
    const below = pathTo(code, area.childList ?? []);
    if (below.length) return [area, ...below];
  }
  return [];
}
