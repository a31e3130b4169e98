import { say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

const ANSWER_MS = 200;

/** How soon 仪表盘 has all its figures on a slow line. */
export default async function dashboard(bench: Bench) {
  const phone = await openWorkbench(bench);
  await phone.touch('客户管理');
  await phone.top().getByText('快捷入口').waitFor();
  await phone.devtools.send('Network.enable');
  await phone.devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: ANSWER_MS,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });
  await phone.slowDown();
  const [shownMs] = await Promise.all([phone.page.evaluate(timeFigures), phone.touch('仪表盘')]);
  say(`Tap on 仪表盘 to all figures, ${ANSWER_MS} ms an answer, ms`, Math.round(shownMs), '1500');
}

/** Runs in the browser. */
async function timeFigures() {
  const SECTION_COUNT = 5;
  const { timeStamp } = await new Promise<Event>(tapped =>
    addEventListener('touchend', tapped, { once: true }),
  );
  while (document.querySelectorAll('section[aria-busy=false]').length < SECTION_COUNT)
    await new Promise(requestAnimationFrame);
  if (document.querySelector('section [aria-label$="，--"]')) throw new Error('A figure could not be loaded');
  return performance.now() - timeStamp;
}
