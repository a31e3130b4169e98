import { standAtGate } from '../../e2e/attendance/clocking';
import { median, say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

/** From the tap on 打卡 to the round button. The position is known, and the time of the server is taken off. */
export default async function clockIn(bench: Bench) {
  const phone = await openWorkbench(bench);
  const { page } = phone;
  await standAtGate(page);
  await phone.slowDown();

  const rounds: Awaited<ReturnType<typeof timeNextTap>>[] = [];
  for (let round = 0; round < 6; round++) {
    const [times] = await Promise.all([page.evaluate(timeNextTap), phone.touch(/^打卡$/)]);
    rounds.push(times);
    await phone.top().getByText('已进入').waitFor();
    await phone.back();
  }
  const [first, ...later] = rounds;
  say('Tap on 打卡 to an enabled button, first time, ms', Math.round(first!.enabled));
  say('Tap on 打卡 to an enabled button, ms', Math.round(median(later.map(one => one.enabled))), '300');
  say(
    '… and to the end of the pause after a page opens, ms',
    Math.round(median(later.map(one => one.tappable))),
  );
}

/** Runs in the browser. */
async function timeNextTap() {
  performance.clearResourceTimings();
  const tapped = await new Promise<number>(done =>
    addEventListener('click', event => done(event.timeStamp), { once: true, capture: true }),
  );
  async function frameWith(selector: string) {
    while (!document.querySelector(selector)) await new Promise(requestAnimationFrame);
    return performance.now() - tapped;
  }
  const enabled = await frameWith('button[aria-label$="班打卡"]:enabled');
  const tappable = await frameWith('.tap-guard[hidden]');

  // The rules and the day are read side by side.
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const awaited = requests.filter(({ name }) => /clock-config|current-day-clock/.test(name));
  const server = Math.max(0, ...awaited.map(one => one.responseStart - one.requestStart));
  return { enabled: enabled - server, tappable: tappable - server };
}
