/**
 * Turns a compact text of codes and names into a tree of provinces, cities and counties. Each pair
 * of the six digits stands for one level, so the code alone tells where an entry belongs. areasIn
 * scans the whole text for one parent and calls itself for each area it finds. The tree is built
 * once, as the module loads, so the text must be defined above `areas`.
 */
const codes = `
310000上海市 310100市辖区 310112闵行区 310114嘉定区 310115浦东新区 310117松江区
320000江苏省 320200无锡市 320211滨湖区 320214新吴区 320281江阴市 320400常州市 320411新北区 320412武进区
320500苏州市 320505虎丘区 320506吴中区 320507相城区 320508姑苏区 320509吴江区 320583昆山市
330000浙江省 330200宁波市 330206北仑区 330212鄞州区 330282慈溪市 330300温州市 330303龙湾区 330382乐清市
440000广东省 440300深圳市 440305南山区 440306宝安区 440307龙岗区 440600佛山市 440605南海区 440606顺德区
441900东莞市 442000中山市
810000香港特别行政区`;

interface Area {
  id: string;
  parentId: string | null;
  provinceId: string;
  cityId: string | null;
  name: string;
  level: number;
  childList: Area[] | null;
}

/** Provinces with their cities and counties. Some cities have no counties, some provinces no cities. */
export const areas = areasIn(null);

function areasIn(parent: Area | null): Area[] | null {
  const level = (parent?.level ?? 0) + 1;
  const found = codes
    .trim()
    .split(/\s+/)
    .flatMap(entry => {
      const id = entry.slice(0, 6);
      // Below 320500 the level is 3 and the prefix has 2 * (3 - 1) = 4 digits, "3205". So 320505
      // belongs here and 320211 does not. The top level has no parent and asks for no prefix.
      const isHere = levelOf(id) === level && id.startsWith(parent?.id.slice(0, 2 * (level - 1)) ?? '');
      if (!isHere) return [];
      const area: Area = {
        id,
        parentId: parent?.id ?? null,
        provinceId: `${id.slice(0, 2)}0000`,
        cityId: level > 1 ? `${id.slice(0, 4)}00` : null,
        name: entry.slice(6),
        level,
        childList: null,
      };
      // The recursive call needs only the id and level of the area, so it can run before childList
      // is filled.
      return [{ ...area, childList: areasIn(area) }];
    });
  // Null, not an empty list, marks an area without children. The recursion ends by itself, because
  // levelOf never returns 4.
  return found.length ? found : null;
}

function levelOf(id: string) {
  return id.endsWith('0000') ? 1 : id.endsWith('00') ? 2 : 3;
}
