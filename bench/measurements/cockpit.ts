import { say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

/** How soon 资金 shows its figures after the answer, and how smoothly they count up. */
export default async function cockpit(bench: Bench) {
  const phone = await openWorkbench(bench);
  // The answer waits, so that the sliding of the page is not measured with it.
  const { release } = bench.demo.next('GET /api/mcs/funds/data', 'late');
  await phone.touch('经营驾驶舱');
  await phone.top().getByText('销采').waitFor();
  await phone.slowDown();
  setTimeout(release, 1000);
  const { shownMs, frames } = await phone.page.evaluate(timeFigures);
  say('Answer of 资金 to its figures, ms', Math.round(shownMs), '300');
  say('The amounts count up, frames a second', Math.round(frames), '55');
}

/** Runs in the browser. */
async function timeFigures() {
  const COUNTING_MS = 600;
  while (!document.querySelector('[aria-label^="今日收款，"]')) await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  const shown = performance.now();
  let count = 0;
  for (; performance.now() - shown < COUNTING_MS; count++) await new Promise(requestAnimationFrame);
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const answered = requests.find(({ name }) => name.includes('/mcs/funds/'))!.responseEnd;
  return { shownMs: shown - answered, frames: (count / COUNTING_MS) * 1000 };
}
