/*
 * Asks the user to confirm one place before it is handed on. The caller builds the place first and
 * awaits the answer: 确定 closes with true, while 取消 goes back without a value, which MapSearchPage
 * treats as no choice.
 */
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { MapIcon } from '#/ui/icons';
import { Panel } from '#/ui/overlays/overlays';
import type { PickedPlace } from './pages';

/**
 * `name` is only the heading, such as 我的位置 or 地图选点, and is not part of the result.
 */
export const ConfirmPlaceSheet: Page<{ name: string; place: PickedPlace }, true> = ({ name, place }) => {
  const { close, back } = usePage<true>();
  return (
    <Panel shape="sheet" title="确认选择该地点">
      <div className="mx-15 flex gap-10 rounded-12 bg-page p-14">
        <MapIcon className="size-22 shrink-0 text-brand" />
        <div className="min-w-0">
          <p className="line-clamp-2 text-15 font-medium">{name}</p>
          <p className="mt-2 line-clamp-2 text-13 text-soft">{place.address}</p>
          <p className="mt-4 text-12 text-faint tabular-nums">
            {place.lng},{place.lat}
          </p>
        </div>
      </div>
      <div className="flex gap-12 p-15">
        <Button quiet onClick={back}>
          取消
        </Button>
        <Button onClick={() => close(true)}>确定</Button>
      </div>
    </Panel>
  );
};
