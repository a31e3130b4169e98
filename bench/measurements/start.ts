import { gzipSync } from 'node:zlib';
import { say } from '../figures';
import { type Bench, newPhone } from '../phone';

export default async function start(bench: Bench) {
  const { page } = await newPhone(bench, null);
  const scripts = new Map<string, Promise<number>>();
  page.on('response', response => {
    if (response.request().resourceType() !== 'script') return;
    scripts.set(
      response.url(),
      response.body().then(body => gzipSync(body).length),
    );
  });
  await page.goto(bench.demo.url);
  await page.getByPlaceholder('请输入账号或手机号').fill('13800000001');
  const sizes = await Promise.all(scripts.values());
  const sum = sizes.reduce((one, other) => one + other, 0);
  say('JavaScript before the sign-in page can be used, KiB', (sum / 1024).toFixed(1), 'at most 150');
}
