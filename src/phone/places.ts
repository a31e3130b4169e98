import { settings } from '#/core/config/settings';
import { fieldsOf } from '#/core/fieldsOf';
import { formatReal } from '#/core/format/formats';
import { send } from '#/core/http/transport';
import type { Point } from './points';

/** The address of a point. Texts that the map does not know are empty. */
export interface Place {
  address: string;
  /** The nearest known place, or the street. */
  abbrAddress: string;
  province: string;
  city: string;
  district: string;
  /** Province, city and district in one. */
  cpd: string;
  cityCode: string;
  adcode: string;
}

/** A place whose name fits what somebody is typing. */
export interface AmapSuggestion extends Point {
  id: string;
  name: string;
  address: string;
  province: string;
  city: string;
  district: string;
  /** From the province down to the street. */
  displayAddress: string;
  /** For the second line of a row. */
  subtitleAddress: string;
}

const MAX_TIPS = 20;
const WHOLE_COUNTRY = '全国';

/** The map's web service. It gets no token and no device id. After a failed request the texts of a place are empty. */
export const places = {
  async at({ lat, lng }: Point): Promise<Place> {
    const query = { extensions: 'all', location: `${formatReal(lng)},${formatReal(lat)}` };
    return readPlace(await ask('v3/geocode/regeo', query));
  },

  /** Searches in the city first. If it finds nothing there, it searches everywhere. Undefined if the service does not answer. */
  async tips(
    city: string | null | undefined,
    words: string,
    signal?: AbortSignal,
  ): Promise<AmapSuggestion[] | undefined> {
    const keywords = words.trim();
    if (!keywords) return [];
    const query = { keywords, citylimit: 'false', datatype: 'poi' };
    const look = async (more?: { city: string }) => {
      const answer = await ask('v3/assistant/inputtips', { ...query, ...more }, signal);
      return answer ? parseSuggestions(answer) : undefined;
    };
    const place = city?.trim();
    const found = place && place !== WHOLE_COUNTRY ? await look({ city: place }) : [];
    return found?.length || signal?.aborted ? found : look();
  },
};

async function ask(path: string, query: Record<string, string>, signal?: AbortSignal): Promise<unknown> {
  const address = `${settings.mapService}${path}?${new URLSearchParams({ key: settings.mapServiceKey, ...query })}`;
  try {
    const answer = fieldsOf(await (await send(address, { method: 'GET', headers: {}, signal })).json());
    return answer.status === '1' ? answer : undefined;
  } catch {
    return undefined;
  }
}

export function readPlace(answer: unknown): Place {
  const { formatted_address, addressComponent, pois } = fieldsOf(fieldsOf(answer).regeocode);
  const parts = fieldsOf(addressComponent);
  const [province, city, district] = [parts.province, parts.city, parts.district].map(textOf) as Texts;
  const nearest = fieldsOf(Array.isArray(pois) ? pois[0] : undefined);
  const abbrAddress = textOf(nearest.address) + textOf(nearest.name);
  return {
    address: textOf(formatted_address),
    abbrAddress: abbrAddress.trim() ? abbrAddress : streetOf(parts),
    province,
    city,
    district,
    cpd: province + city + district,
    cityCode: textOf(parts.citycode),
    adcode: textOf(parts.adcode),
  };
}

type Texts = [string, string, string];

function streetOf({ township, streetNumber }: Record<string, unknown>) {
  const isText = typeof streetNumber === 'string';
  const { street, number } = fieldsOf(streetNumber);
  return textOf(township) + (isText ? streetNumber : textOf(street) + textOf(number));
}

/** The tips that can be shown on the map, at most twenty. */
export function parseSuggestions(answer: unknown): AmapSuggestion[] {
  const { tips } = fieldsOf(answer);
  return (Array.isArray(tips) ? tips : [])
    .flatMap(tip => suggestionOf(fieldsOf(tip)) ?? [])
    .slice(0, MAX_TIPS);
}

function suggestionOf(tip: Record<string, unknown>): AmapSuggestion | undefined {
  const point = pointOf(tip.location);
  const [name, address, district] = [tip.name, tip.address, tip.district].map(textOf) as Texts;
  if (!point || !name || !(address || district)) return undefined;
  const [province, city] = [textOf(tip.province), textOf(tip.city)];
  const displayAddress = province + city + district + address;
  const subtitleAddress = district.trim() || displayAddress;
  return {
    ...point,
    id: textOf(tip.id),
    name,
    address,
    province,
    city,
    district,
    displayAddress,
    subtitleAddress,
  };
}

/** "116.4,39.9": the longitude comes first. */
function pointOf(location: unknown): Point | undefined {
  const match = /^\s*(-?[\d.]+)\s*,\s*(-?[\d.]+)\s*$/.exec(textOf(location));
  const [lng, lat] = [Number(match?.[1]), Number(match?.[2])];
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : undefined;
}

/** The service sends an empty list for a missing text. */
function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.filter(part => typeof part === 'string').join('');
  return value == null || typeof value === 'object' ? '' : String(value);
}
