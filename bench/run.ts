import { startDemo } from '../demo/startDemo';
import { launchChromium } from '../e2e/support/launchChromium';
import type { Bench } from './phone';

/** A measurement is one file in `measurements/` and one line here. `longList.ts` is a short one to start from. */
const measurements: Record<string, () => Promise<{ default(bench: Bench): Promise<void> }>> = {
  start: () => import('./measurements/start'),
  openingPages: () => import('./measurements/openingPages'),
  longList: () => import('./measurements/longList'),
  directory: () => import('./measurements/directory'),
  longDocument: () => import('./measurements/longDocument'),
  reportForms: () => import('./measurements/reportForms'),
  longOrder: () => import('./measurements/longOrder'),
  memory: () => import('./measurements/memory'),
  cockpit: () => import('./measurements/cockpit'),
  customers: () => import('./measurements/customers'),
  dashboard: () => import('./measurements/dashboard'),
  clockIn: () => import('./measurements/clockIn'),
};

/** Prints how quick the built app is on a slow phone. Runs the named measurements, or all. A slow result does not fail. */
export async function measure(names: readonly string[]) {
  for (const name of names.length ? names : Object.keys(measurements)) {
    const load = measurements[name];
    if (!load) throw new Error(`No measurement is called ${name}`);
    const demo = await startDemo();
    const browser = await launchChromium();
    try {
      await (await load()).default({ browser, demo });
    } finally {
      await browser.close();
      demo.close();
    }
  }
}
