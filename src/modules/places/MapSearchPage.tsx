/*
 * Lets the user settle on one point of a map and closes with it as a place. Suggestions, taps on
 * the map and the phone's own position end in `pick`, which checks the range, marks the point,
 * looks up its address and has it confirmed in a sheet. Setting `search` starts a lookup and opens
 * the panel below the field; clearing it closes the panel. Refs hold what must be readable at
 * once, before the next render: the typed words, a running pick, and what has already moved the
 * map.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { toast } from '#/core/notices';
import { busyHere } from '#/kit/load/busyHere';
import { useClosing } from '#/kit/load/useClosing';
import { type Fix, location } from '#/phone/location';
import { places } from '#/phone/places';
import type { Point } from '#/phone/points';
import { showOverlay, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { SearchField } from '#/ui/inputs/SearchField';
import { type MapMarker, type MapSight, MapView, UNKNOWN_SIGHT } from '#/ui/map/MapView';
import { Screen } from '#/ui/page/Screen';
import { ConfirmPlaceSheet } from './ConfirmPlaceSheet';
import type { MapSearchArgs, PickedPlace } from './pages';
import { isWithinRange, pickedPlace, startingPoint, startingWords } from './rules/picking';
import { SuggestionPanel } from './SuggestionPanel';
import { type PlaceSearch, useSuggestions } from './useSuggestions';

const ZOOMS = { firstResult: 15, phone: 16, place: 17, tap: 19 };

interface Candidate {
  at: Point;
  /** Stands at the top of the sheet that asks for confirmation. */
  heading: string;
  zoom: number;
  /** Of a suggestion. */
  name?: string;
  address?: string;
}

export default function MapSearchPage(args: MapSearchArgs) {
  const { close } = usePage<PickedPlace>();
  const closing = useClosing();
  const start = startingPoint(args);
  const metres = args.fineTuningRange ?? 0;
  const [sight, setSight] = useState(start ? { center: start, zoom: ZOOMS.place } : UNKNOWN_SIGHT);
  // Without a range the opener's point gets a marker. With one it becomes the centre of the drawn
  // area instead, and a marker appears only after a pick.
  const [marker, setMarker] = useState<MapMarker | undefined>(
    start && metres <= 0 ? { key: 'pick', at: start } : undefined,
  );
  const [me, setMe] = useState<Fix>();
  const [words, setWords] = useState(() => startingWords(args));
  // A starting point suppresses the first search: with a location and the keyword 会展, the field
  // shows 会展 but nothing is looked up yet.
  const [search, setSearch] = useState<PlaceSearch | undefined>(words && !start ? { words } : undefined);
  // The map follows the phone's first position only while nothing else has moved it.
  const moved = useRef({ atAll: !!start, toResult: !!start });
  // The field's clear button changes the words and searches in one go.
  const typed = useRef(words);
  // Set before the first await in `pick`, so a second tap is ignored while the address loads or
  // the sheet is open.
  const isPicking = useRef(false);

  // Also handles the map's own moves, so a first position that arrives late does not pull the map
  // away from them.
  function show(sight: MapSight) {
    moved.current.atAll = true;
    setSight(sight);
  }

  const suggestions = useSuggestions(
    search,
    args.searchRegion?.trim() || me?.city || me?.cityCode,
    ([first]) => {
      // Only the first search with a result moves the map, and only if the page opened without a
      // point. Later searches leave the map where it is.
      if (!first || moved.current.toResult) return;
      moved.current.toResult = true;
      show({ center: first, zoom: ZOOMS.firstResult });
    },
  );

  // `isAsked` is false for the attempt at the start, which fails silently. A user who pressed the
  // button is told about the failure and always gets the map centred on the position.
  async function locate({ isAsked }: { isAsked: boolean }) {
    const fix = await location.current().catch(() => undefined);
    if (closing.aborted) return;
    if (!fix) return isAsked && toast('定位失败，请检查手机定位服务是否开启');
    setMe(fix);
    if (isAsked || !moved.current.atAll) show({ center: fix, zoom: ZOOMS.phone });
  }
  const locateAtStart = useEffectEvent(() => void locate({ isAsked: false }));
  useEffect(() => locateAtStart(), []);

  function type(text: string) {
    // The ref is written as well as the state because `look` may run in the same event, before a
    // render delivers the new words.
    typed.current = text;
    setWords(text);
  }

  function look({ isTyping = false } = {}) {
    if (!isTyping) hideKeyboard();
    // Makes a new object even for equal words, so pressing 搜索 again repeats the search. Blank
    // words clear it and close the panel.
    setSearch(typed.current.trim() ? { words: typed.current } : undefined);
  }

  async function pick({ at, heading, zoom, name, address }: Candidate) {
    if (!isWithinRange(at, args)) return toast('超出范围');
    if (isPicking.current) return;
    isPicking.current = true;
    try {
      hideKeyboard();
      setSearch(undefined);
      setMarker({ key: 'pick', at, title: name });
      show({ center: at, zoom });
      const found = await busyHere(places.at(at));
      // Without an answer no sheet opens and the page stays. The `finally` still frees the guard,
      // so the user can pick again.
      if (!found) return;
      const place = pickedPlace(at, found, name, address);
      if (await showOverlay(ConfirmPlaceSheet, { name: heading, place })) close(place);
    } finally {
      isPicking.current = false;
    }
  }

  function pickPosition() {
    // The phone's position passes the same range check as any other point. Without a known
    // position nothing is picked: the map is only centred once a fix arrives, and the user has to
    // choose again.
    if (me) return pick({ at: me, heading: '我的位置', zoom: ZOOMS.place });
    setSearch(undefined);
    toast('正在重新定位，请稍后再试');
    return locate({ isAsked: true });
  }

  return (
    <Screen title={args.title ?? '定位微调'}>
      <div className="relative grid min-h-0 flex-1">
        <MapView
          sight={sight}
          onMove={show}
          me={me}
          markers={marker && [marker]}
          area={start && metres > 0 ? { center: start, metres } : undefined}
          onTap={at => at.lat > 0 && at.lng > 0 && pick({ at, heading: '地图选点', zoom: ZOOMS.tap })}
          onLocate={() => locate({ isAsked: true })}
        />
        <div className="pointer-events-none absolute inset-12 flex flex-col gap-8 *:pointer-events-auto *:rounded-12 *:bg-card *:shadow-card">
          <div className="flex h-52 shrink-0 items-center gap-12 pr-14 pl-8">
            <SearchField
              live
              value={words}
              hint="搜索地址或地点"
              onChange={type}
              onSearch={isTyping => look({ isTyping })}
            />
            <TextButton onClick={() => look()}>搜索</TextButton>
          </div>
          {search && (
            <div className="max-h-300 min-h-100 overflow-y-auto overscroll-contain">
              <SuggestionPanel
                suggestions={suggestions}
                knowsPosition={!!me}
                onPick={({ lat, lng, name, displayAddress: address }) =>
                  pick({ at: { lat, lng }, heading: name, zoom: ZOOMS.place, name, address })
                }
                onPickPosition={pickPosition}
              />
            </div>
          )}
        </div>
      </div>
    </Screen>
  );
}

const hideKeyboard = () => (document.activeElement as HTMLElement | null)?.blur();
