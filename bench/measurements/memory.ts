import { say } from '../figures';
import { type Bench, openWorkbench, type Phone } from '../phone';

export default async function memory(bench: Bench) {
  const phone = await openWorkbench(bench);
  await phone.page.emulateMedia({ reducedMotion: 'reduce' }); // shorter movements
  await phone.touch('外出登记');
  await openRows(phone, 10);
  const before = await heapMb(phone);
  await openRows(phone, 50);
  const growth = `${Math.round(((await heapMb(phone)) / before - 1) * 100)} %`;
  say(`Memory after 50 pages, against ${before.toFixed(1)} MB before`, growth, 'within 20 %');
}

async function openRows(phone: Phone, times: number) {
  for (let round = 0; round < times; round++) {
    await phone.touch('外出地点');
    await phone.top().getByText('外出登记详情').waitFor();
    await phone.back();
  }
}

async function heapMb({ page, devtools }: Phone) {
  await devtools.send('Performance.enable');
  for (let pass = 0; pass < 3; pass++) {
    await page.waitForTimeout(100); // lets React drop what it holds of the last page
    await devtools.send('HeapProfiler.collectGarbage');
  }
  const { metrics } = await devtools.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'JSHeapUsedSize')!.value / 1e6;
}
