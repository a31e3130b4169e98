import gcoord from 'gcoord';
import type { Page } from 'playwright-core';
import { sites } from '../../demo/attendance/groups';

/** Puts the phone so many metres north of the factory gate, and lets the app know it. */
export async function standAtGate(page: Page, metresNorth = 0) {
  const { longitude: lng, latitude: lat } = sites[0]!;
  // A phone measures in other coordinates than the map has.
  const [longitude, latitude] = gcoord.transform(
    [lng, lat + metresNorth / 111_195],
    gcoord.GCJ02,
    gcoord.WGS84,
  );
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude, latitude });
}
