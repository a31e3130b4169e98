/*
 * Answers three map requests from one fixed list of places, which is parsed once when the module
 * loads. Tiles show the places as labels, suggestions filter them by text, and a position gets the
 * address of the place nearest to it. No handler changes the list, so requests don't affect one
 * another.
 */
import type { Api } from '../Api';
import { drawTile } from './mapTiles';

/** Name, province, city, district, street, number; longitude and latitude as Chinese maps have them. */
const places = `
苏州恒精机械有限公司 江苏省 苏州市 吴中区 320506 0512 东吴南路 88号 120.6332 31.2401
苏州恒精机械二厂 江苏省 苏州市 相城区 320507 0512 春申湖中路 392号 120.6421 31.3735
吴中经济开发区管理委员会 江苏省 苏州市 吴中区 320506 0512 吴中大道 1368号 120.6189 31.2452
苏州火车站 江苏省 苏州市 姑苏区 320508 0512 苏站路 27号 120.6107 31.3293
昆山精密部件产业园 江苏省 苏州市 昆山市 320583 0512 前进东路 1号 120.9976 31.3822
无锡新锐轴承有限公司 江苏省 无锡市 新吴区 320214 0510 锡梅路 128号 120.4182 31.5129
无锡硕放物流中心 江苏省 无锡市 新吴区 320214 0510 机场路 1号 120.4321 31.5014
常州宏达电机有限公司 江苏省 常州市 武进区 320412 0519 武宜南路 377号 119.9441 31.6812
宁波海锐模具有限公司 浙江省 宁波市 北仑区 330206 0574 大碶沿山河南路 68号 121.8219 29.8911
宁波舟山港集装箱码头 浙江省 宁波市 北仑区 330206 0574 迎宾路 8号 121.8492 29.9342
温州华兴阀门有限公司 浙江省 温州市 龙湾区 330303 0577 滨海大道 339号 120.8164 27.8672
上海虹桥站 上海市 - 闵行区 310112 021 申贵路 1500号 121.3201 31.1941
上海新国际博览中心 上海市 - 浦东新区 310115 021 龙阳路 2345号 121.5659 31.2113
松江重型机械厂 上海市 - 松江区 310117 021 荣乐东路 2369号 121.2762 31.0121
东莞嘉成五金制品有限公司 广东省 东莞市 - 441900 0769 长安镇振安东路 128号 113.8139 22.8151
佛山铭泰铝业有限公司 广东省 佛山市 南海区 440605 0757 狮山镇博爱中路 60号 113.0252 23.1361
深圳科技园 广东省 深圳市 南山区 440305 0755 科技南路 18号 113.9531 22.5401
深圳宝安国际机场 广东省 深圳市 宝安区 440306 0755 机场道 1011号 113.8145 22.6245`
  .trim()
  .split('\n')
  .map((line, index) => {
    // This service sends an empty list for a missing text.
    const [name, province, city, district, adcode, citycode, street, number, lng, lat] = line
      .split(' ')
      .map(part => (part === '-' ? [] : part));
    // The id comes from the position in the list, B00 for the first place and B017 for the
    // eighteenth. A line inserted in the middle therefore changes the ids of all places after it.
    return { id: `B0${index}`, name, province, city, district, adcode, citycode, street, number, lng, lat };
  });

/** The map web service: tiles, suggestions while typing, and the address of a point. */
export function map(api: Api) {
  // The coordinates are text in the list, but the projection in `drawTile` calculates with
  // numbers. They are converted once here, and all tile requests share the result.
  const labels = places.map(({ name, lng, lat }) => ({
    name: `${name}`,
    lng: Number(lng),
    lat: Number(lat),
  }));
  // A tile depends only on its path and the fixed labels, so the same address gives the same
  // picture and may be cached for a day.
  api.get(
    '/v3/tiles/:z/:x/:y',
    ({ params: { z, x, y } }) =>
      new Response(drawTile(Number(z), Number(x), Number(y), labels), {
        headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' },
      }),
    'anonymous',
  );

  api.get(
    '/v3/assistant/inputtips',
    ({ query: { keywords = '', city = '' } }) => {
      // The keyword may lie in the name or the street. The province is searched together with the
      // city because Shanghai has an empty list as its city, which adds nothing to the text; 上海市
      // is found through the province.
      const tips = places
        .filter(
          place =>
            `${place.name}${place.street}`.includes(keywords) &&
            `${place.province}${place.city}`.includes(city),
        )
        .map(({ id, name, province, city, district, adcode, street, number, lng, lat }) => ({
          id,
          name,
          district: [province, city, district].flat().join(''),
          adcode,
          location: `${lng},${lat}`,
          address: `${street}${number}`,
          typecode: '170200',
          city: [],
        }));
      // The service also sends bus lines, which have no position.
      const line = { id: [], name: `${keywords}专线`, district: [], adcode: [], location: [], address: [] };
      // The bus line is part of the count: two matching places give "3", and no match still gives
      // "1".
      return {
        status: '1',
        info: 'OK',
        infocode: '10000',
        count: `${tips.length + 1}`,
        tips: [...tips, line],
      };
    },
    'anonymous',
  );

  api.get(
    '/v3/geocode/regeo',
    ({ query: { location = '' } }) => {
      // The longitude comes first, as in the `location` values that the replies send.
      const [lng = 0, lat = 0] = location.split(',').map(Number);
      // Measured in degrees, which is enough for comparing. A degree of longitude gets shorter
      // away from the equator: at latitude 31 it counts as about 0.86 of a degree of latitude.
      const distance = (place: (typeof places)[number]) =>
        Math.hypot((Number(place.lng) - lng) * Math.cos((lat * Math.PI) / 180), Number(place.lat) - lat);
      // The demo answers with an address for every position.
      const near = places.toSorted((a, b) => distance(a) - distance(b)).slice(0, 5);
      const { name, province, city, citycode, district, adcode, street, number } = near[0]!;
      return {
        status: '1',
        info: 'OK',
        infocode: '10000',
        regeocode: {
          formatted_address: [province, city, district, street, number, name].flat().join(''),
          addressComponent: {
            country: '中国',
            province,
            city,
            citycode,
            district,
            adcode,
            township: [],
            streetNumber: { street, number },
          },
          pois: near.map(place => ({
            id: place.id,
            name: place.name,
            address: `${place.street}${place.number}`,
            location: `${place.lng},${place.lat}`,
          })),
        },
      };
    },
    'anonymous',
  );
}
