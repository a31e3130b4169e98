import { useEffect, useEffectEvent } from 'react';
import type { OwnRow } from '#/kit/form/fields';
import { busyHere } from '#/kit/load/busyHere';
import { useLoad } from '#/kit/load/useLoad';
import { usePosition } from '#/kit/load/usePosition';
import { MapSearchPage } from '#/modules/places';
import { coordinates, type Point } from '#/phone/points';
import { push } from '#/stack';
import { SelectRow } from '#/ui/form/SelectRow';
import { MapIcon } from '#/ui/icons';
import { loadFineTuningRange } from './requests';
import type { VisitValues } from './rules/activityForm';

/** The address for the row and for the stamp on a photo. Empty while there is no position. */
export const shownVisitAddress = ({ place, fix }: VisitValues) =>
  place?.address ?? (fix ? fix.address || coordinates(fix) : '');

/** The place of a new visit. It follows the phone until the user has picked a place nearby on the map. */
export function VisitPlaceRow({ title, values, change, fill }: OwnRow<VisitValues['place'], VisitValues>) {
  const { state, hint, retry } = usePosition(fix => fill({ fix }));
  const range = useLoad(loadFineTuningRange);
  const { fix } = values;

  const noFix = state === 'refused' || state === 'failed' ? state : undefined;
  const tell = useEffectEvent(fill);
  useEffect(() => tell({ noFix }), [noFix]);

  async function fineTune({ lat, lng }: Point) {
    // The map must not open without the limit. Ask again if it has not arrived.
    const fineTuningRange = range.value ?? (await busyHere(loadFineTuningRange()));
    if (fineTuningRange === undefined) return;
    const picked = await push(MapSearchPage, { title: '定位微调', location: { lat, lng }, fineTuningRange });
    if (picked) change({ place: { longitude: picked.lng, latitude: picked.lat, address: picked.address } });
  }

  return (
    <SelectRow
      title={title}
      required
      value={shownVisitAddress(values)}
      hint={hint}
      icon={<MapIcon className="size-18" />}
      onClick={fix ? () => fineTune(fix) : retry}
    />
  );
}
