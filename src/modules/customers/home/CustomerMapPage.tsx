/*
 * Shows the customers around the user on a map. The first position starts a search, and later ones
 * only update the user's mark and the distances. Choosing a radius searches again around the
 * newest position. Tapping a customer zooms in and puts a card where the status text was, and
 * closing the card brings back the earlier sight. If the detail page reports a change, the points
 * are loaded again and the page beneath is told as well.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { notice } from '#/core/notices';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { usePosition } from '#/kit/load/usePosition';
import { openNavigation } from '#/kit/navigation/openNavigation';
import type { CustomerPointItem } from '#/modules/customers/customer/records/customers';
import { CustomerDetailPage } from '#/modules/customers/pages';
import { distance, type Point } from '#/phone/points';
import { type Page, push, showOverlay, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { CloseIcon, ForwardIcon, PinIcon, TickIcon } from '#/ui/icons';
import { type MapSight, MapView, UNKNOWN_SIGHT } from '#/ui/map/MapView';
import { Panel } from '#/ui/overlays/Panel';
import { Screen } from '#/ui/page/Screen';
import { customerDistanceText, markerColour, type Radius, radii } from './rules/customerMap';
import { type PointSearch, useCustomerPoints } from './useCustomerPoints';

const POSITION_EVERY_MS = 2000;
const CLOSE_AFTER_REFUSAL_MS = 2000;
const CUSTOMER_ZOOM = 18;

/**
 * Adds `lat` and `lng`, which cannot be null, so that a customer can be passed wherever a point is
 * wanted: as a centre, for a distance or for navigation.
 */
type Located = CustomerPointItem & Point;

export default function CustomerMapPage(shown: Pick<PointSearch, 'queryType' | 'groupId'>) {
  const { willAnswer } = usePage<'refresh'>();
  const [me, setMe] = useState<Point>();
  // A position may arrive while the sheet of radii is open.
  const newest = useRef(me);
  // Always one of the objects in `radii`, never a copy, because this page and the sheet compare
  // radii with `===`.
  const [radius, setRadius] = useState<Radius>(radii[3]);
  const [sight, setSight] = useState(UNKNOWN_SIGHT);
  // Undefined until the first position arrives, since a search needs a centre.
  const [search, setSearch] = useState<PointSearch>();
  /** `before` is what the map showed before the user first tapped a customer. */
  const [selection, setSelection] = useState<{ customer: Located; before: MapSight }>();
  const { points, state, retry } = useCustomerPoints(search);
  const position = usePosition(
    ({ lat, lng }) => {
      // True only for the first position, so the map does not jump back to the user every two
      // seconds. It must come before the next line, which fills the ref.
      if (!newest.current) searchAround({ lat, lng }, radius);
      newest.current = { lat, lng };
      // Skips a render while the user stands still. Before the first position `me?.lat` is
      // undefined and differs from any number, so `me.lng` is read only when `me` exists.
      if (lat !== me?.lat || lng !== me.lng) setMe({ lat, lng });
    },
    { everyMs: POSITION_EVERY_MS, withoutAddress: true },
  );
  useCloseWithoutPermission(position.state === 'refused');

  // Clears the selection directly rather than with `unselect`, which would first bring back the
  // old sight. The new centre and zoom replace it anyway.
  function searchAround(center: Point, { km, zoom }: Radius) {
    setSelection(undefined);
    setSight({ center, zoom });
    setSearch({ longitude: center.lng, latitude: center.lat, radiusKm: km, ...shown });
  }

  async function chooseRadius() {
    const chosen = await showOverlay(RadiusSheet, { current: radius });
    // The sheet was closed without a choice, so the radius and the search stay.
    if (!chosen) return;
    setRadius(chosen);
    // Reads the ref, because `me` in this closure is as old as the tap that opened the sheet.
    if (newest.current) searchAround(newest.current, chosen);
    else notice.error('定位信息获取失败，请重试');
  }

  function select(customer: Located) {
    // Going from one customer straight to another keeps the first `before`. After tapping A and
    // then B, closing the card returns to the sight from before A, not to the close view of A.
    setSelection({ customer, before: selection?.before ?? sight });
    setSight({ center: customer, zoom: CUSTOMER_ZOOM });
  }

  async function open({ id }: Located) {
    if (!(await push(CustomerDetailPage, { id, businessType: 2 }))) return;
    // The customer has changed, or is gone. The list beneath must learn of it too.
    willAnswer('refresh');
    // The card holds the customer as it was before the change, so it is closed.
    unselect();
    // A copy with the same values. React ignores a state that is the identical object, so the copy
    // is what makes the page search again.
    setSearch(search && { ...search });
  }

  // Also runs when the map is tapped with nothing selected, and then the sight stays as it is.
  function unselect() {
    if (selection) setSight(selection.before);
    setSelection(undefined);
  }

  // Undefined until the user's position is known. The bubble and the card then leave the distance
  // out.
  const awayOf = (customer: Point) => me && customerDistanceText(distance(me, customer));
  const markers = locatedOf(points).map(customer => ({
    key: customer.id ?? '',
    at: customer,
    look: <Bubble customer={customer} away={awayOf(customer)} />,
    onTap: () => select(customer),
  }));
  // The last radius stands for all customers, so the button drops the words for "nearby".
  const isAll = radius === radii.at(-1);

  // Gives false when there is nothing to say, and then no status is drawn. The status is a button
  // that asks for the position again, so it is enabled only while `me` is missing.
  function statusOf() {
    // Without the permission the page closes, so there is nothing to try again.
    if (!me) return position.state !== 'refused' && position.hint;
    if (state === 'loading') return '加载中...';
    // Waits for `done`, because an empty list after a failure does not mean that there are no
    // customers. The bar at the top reports the failure.
    return state === 'done' && markers.length === 0 && '该范围内暂无客户';
  }
  const status = statusOf();

  return (
    <Screen title="客户地图">
      {state === 'failed' && <TryAgainBar onRetry={retry} />}
      <div className="relative grid min-h-0 flex-1">
        <MapView
          sight={sight}
          onMove={setSight}
          me={me}
          markers={markers}
          onTap={unselect}
          onLocate={() => me && setSight({ center: me, zoom: radius.zoom })}
        />
        {selection ? (
          <CustomerCard
            customer={selection.customer}
            away={awayOf(selection.customer)}
            onOpen={() => open(selection.customer)}
            onClose={unselect}
          />
        ) : (
          status && (
            <button
              className="absolute inset-x-12 top-12 mx-auto min-h-44 w-fit rounded-8 bg-card px-15 text-13 text-soft shadow-card"
              disabled={!!me}
              onClick={position.retry}
            >
              {status}
            </button>
          )
        )}
      </div>
      <div className="shrink-0 bg-card pb-[env(safe-area-inset-bottom)]">
        <button
          className="pressable flex h-50 w-full items-center gap-4 px-15 text-15"
          onClick={chooseRadius}
        >
          {isAll ? '展示' : '展示附近'}
          <b className="font-medium text-brand">{radius.label}</b>
          {!isAll && '的客户'}
          <ForwardIcon className="ml-auto size-16 rotate-90 text-faint" />
        </button>
      </div>
    </Screen>
  );
}

/** The customers that have a position, each once. */
function locatedOf(points: readonly CustomerPointItem[]) {
  // A repeated id keeps its first place in the order but takes the values of its last point.
  const byId = new Map<string | null, Located>();
  for (const point of points) {
    const { id, latitude: lat, longitude: lng } = point;
    // Compares with null instead of testing for truth, so a coordinate of 0 still counts as a
    // position.
    if (lat !== null && lng !== null) byId.set(id, { ...point, lat, lng });
  }
  return [...byId.values()];
}

/**
 * Tells the user why, waits two seconds so that the notice can be read, and then closes the page.
 */
function useCloseWithoutPermission(isRefused: boolean) {
  const { close } = usePage();
  // The effect event reaches the current `close` without being a dependency, so other renders do
  // not restart the timer.
  const leave = useEffectEvent(() => close());
  useEffect(() => {
    if (!isRefused) return;
    notice.error('需要定位权限才能使用地图功能');
    const timer = setTimeout(() => leave(), CLOSE_AFTER_REFUSAL_MS);
    // Cancels the closing if the user leaves first or the refusal ends within the two seconds.
    return () => clearTimeout(timer);
  }, [isRefused]);
}

interface CustomerProps {
  customer: Located;
  /** The distance from the user. */
  away?: string;
}

/**
 * Shows the name and the distance as one label, with a clipped triangle below it as the pointer.
 * Only the name is shortened when space runs out.
 */
function Bubble({ customer, away }: CustomerProps) {
  // If this gives no colour, the inline styles have no effect and the brand classes show.
  const colour = markerColour(customer.customerStateColor);
  return (
    <div className="flex flex-col items-center">
      <div
        className="flex max-w-220 rounded-full border-2 border-brand bg-card px-12 py-5 text-12 font-medium"
        style={{ borderColor: colour }}
      >
        <span className="truncate">{customer.customerName ?? '客户'}</span>
        {away && <span className="shrink-0">/{away}</span>}
      </div>
      <i
        className="-mt-1 h-6 w-9 bg-brand [clip-path:polygon(0_0,100%_0,50%_100%)]"
        style={{ backgroundColor: colour }}
      />
    </div>
  );
}

interface CustomerCardProps extends CustomerProps {
  onOpen(): Promise<void>;
  onClose(): void;
}

/**
 * Shows the tapped customer with its actions. A missing name appears as '--' in the title, but
 * navigation gets '目的地', which makes sense as the name of a destination.
 */
function CustomerCard({ customer, away, onOpen, onClose }: CustomerCardProps) {
  const { customerName, detailedAddress } = customer;
  return (
    <section className="absolute inset-x-12 top-12 rounded-12 bg-card p-15 text-13 text-soft shadow-card">
      <h2 className="line-clamp-2 pr-30 text-16 font-medium text-ink">{customerName ?? '--'}</h2>
      <IconButton label="关闭" className="absolute top-4 right-2 text-faint" onClick={onClose}>
        <CloseIcon />
      </IconButton>
      {detailedAddress && (
        <p className="mt-8 line-clamp-2">
          <PinIcon className="mr-3 inline size-14 align-[-2px]" />
          {detailedAddress}
        </p>
      )}
      {away && <p className="mt-6">距离：{away}</p>}
      <div className="mt-12 grid grid-cols-2 gap-12">
        <Button quiet onClick={() => openNavigation(customerName ?? '目的地', customer)}>
          导航
        </Button>
        <Button onClick={onOpen}>详情</Button>
      </div>
    </section>
  );
}

/**
 * Answers with the tapped object from `radii` itself, which keeps the comparisons by identity
 * valid. One tap both chooses and closes.
 */
const RadiusSheet: Page<{ current: Radius }, Radius> = ({ current }) => {
  const { close } = usePage<Radius>();
  return (
    <Panel shape="sheet" title="筛选范围" closeButton>
      {radii.map(radius => (
        <button
          key={radius.km}
          aria-current={radius === current}
          className="flex h-48 w-full items-center justify-between px-20 text-15 active:bg-press aria-[current=true]:text-brand"
          onClick={() => close(radius)}
        >
          {radius.label}
          {radius === current && <TickIcon className="size-18" />}
        </button>
      ))}
    </Panel>
  );
};
