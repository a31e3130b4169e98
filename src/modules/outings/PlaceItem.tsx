import { usePosition } from '#/kit/load/usePosition';
import type { Fix } from '#/phone/location';
import { coordinates } from '#/phone/points';
import { SelectRow } from '#/ui/form/SelectRow';
import { MapIcon } from '#/ui/icons';
import { coordinateText, type OutingValues } from './rules/registration';

interface PlaceItemProps {
  address: string | undefined;
  onFound(place: Pick<OutingValues, 'address' | 'longitude' | 'latitude'>): void;
}

/** The phone's position, updated while the form is open. After a failure the last position stays. */
export function PlaceItem({ address, onFound }: PlaceItemProps) {
  const { hint, retry } = usePosition(fix => onFound(placeAt(fix)));
  return (
    <SelectRow
      title="外出地点"
      required
      value={address}
      hint={hint}
      icon={<MapIcon className="size-18" />}
      onClick={retry}
    />
  );
}

/** If the address is unknown, the coordinates are used as the address. */
const placeAt = ({ address, lng, lat }: Fix) => ({
  address: address || coordinates({ lng, lat }),
  longitude: coordinateText(lng),
  latitude: coordinateText(lat),
});
