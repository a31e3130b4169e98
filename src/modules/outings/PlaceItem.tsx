import { useEffect, useEffectEvent, useState } from 'react';
import { type Fix, location } from '#/phone/location';
import { allow } from '#/phone/permissions';
import { coordinates } from '#/phone/points';
import { ClickItem } from '#/ui/form/ClickItem';
import { MapIcon } from '#/ui/icons';
import { coordinateText, type OutingValues } from './rules/registration';

/** Shown while there is no place. */
const hints = {
  locating: '正在定位...',
  refused: '请在手机设置中打开定位权限，再点击此处重试',
  failed: '定位失败，请检查手机定位是否打开，点击重试',
};

const POSITION_EVERY_MS = 300_000;

interface PlaceItemProps {
  address: string | undefined;
  onFound(place: Pick<OutingValues, 'address' | 'longitude' | 'latitude'>): void;
}

/** The phone's position, updated while the form is open. After a failure the last position stays. */
export function PlaceItem({ address, onFound }: PlaceItemProps) {
  const [state, setState] = useState<keyof typeof hints | 'found'>('locating');
  const [attempt, setAttempt] = useState(0);
  const fix = useEffectEvent((fix: Fix) => {
    onFound(placeAt(fix));
    setState(fix.address ? 'found' : 'failed');
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt starts the search again
  useEffect(() => {
    let stop = () => {};
    let isOver = false;
    void allow('location').then(isAllowed => {
      if (isOver) return;
      if (!isAllowed) return setState('refused');
      stop = location.watch({ everyMs: POSITION_EVERY_MS }, { fix, fail: () => setState('failed') });
    });
    return () => {
      isOver = true;
      stop();
    };
  }, [attempt]);

  function retry() {
    setState('locating');
    setAttempt(attempt + 1);
  }

  return (
    <ClickItem
      title="外出地点"
      required
      value={address}
      hint={state === 'found' ? undefined : hints[state]}
      icon={<MapIcon className="size-18" />}
      onClick={state === 'refused' || state === 'failed' ? retry : undefined}
    />
  );
}

/** If the address is unknown, the coordinates are used as the address. */
const placeAt = ({ address, lng, lat }: Fix) => ({
  address: address || coordinates({ lng, lat }),
  longitude: coordinateText(lng),
  latitude: coordinateText(lat),
});
