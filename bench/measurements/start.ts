import { execFileSync } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { clientIn } from '../../demo/builtClient';
import { startDemo } from '../../demo/startDemo';
import { median, say } from '../figures';
import { type Bench, newPhone } from '../phone';

/** Lighthouse's mobile line (150 ms, 1.6 Mbit/s) in the values that Lighthouse gives to the browser: ms, bytes a second. */
const mobileLine = {
  offline: false,
  latency: 562.5,
  downloadThroughput: (1474.56 * 1024) / 8,
  uploadThroughput: (675 * 1024) / 8,
};

const ROUNDS = 5;

/** The first start, with an empty cache, a slow processor and a mobile line. */
export default async function start(bench: Bench) {
  const folder = await mkdtemp(join(tmpdir(), 'bare-'));
  // In a process of its own: this one runs Vite for development, and would get React's development build.
  execFileSync(
    process.execPath,
    ['node_modules/vite/bin/vite.js', 'build', 'bench/bare', '--outDir', folder, '--logLevel', 'error'],
    { env: { ...process.env, NODE_ENV: 'production' } },
  );
  const bareServer = await startDemo({ client: clientIn(folder) });
  try {
    // The three take turns, so that a busy moment of the machine slows all of them.
    const rounds = [];
    for (let round = 0; round < ROUNDS; round++) {
      rounds.push({
        bare: await timeTo({ ...bench, demo: bareServer }, null, '你好'),
        signIn: await timeTo(bench, null, '忘记密码'),
        messages: await timeTo(bench, '13800000001', '审批助手'),
      });
    }
    const bare = median(rounds.map(round => round.bare.ms));
    say('Start of a bare React page, ms', Math.round(bare));
    say('Start to the launch picture, ms', Math.round(median(rounds.map(round => round.signIn.paintMs))));
    for (const [name, title, times, kib] of [
      ['signIn', 'the sign-in page', 1.3, 105],
      ['messages', "a signed-in user's messages", 1.55, 125],
    ] as const) {
      const ms = median(rounds.map(round => round[name].ms));
      say(`Start to ${title}, ms`, Math.round(ms));
      say('  times the bare page', (ms / bare).toFixed(2), `at most ${times}`);
      say(
        '  JavaScript until then, compressed, KiB',
        rounds[0]![name].scriptKib.toFixed(1),
        `at most ${kib}`,
      );
    }
  } finally {
    bareServer.close();
    await rm(folder, { recursive: true });
  }
}

/** From the request for the page until the frame that shows this text has been drawn. */
async function timeTo(bench: Bench, account: string | null, text: string) {
  const { page, devtools, slowDown } = await newPhone(bench, account);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', mobileLine);
  await slowDown();
  await page.addInitScript(wanted => {
    new MutationObserver((_changes, observer) => {
      if (!document.getElementById('app')?.textContent.includes(wanted)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => console.debug(performance.mark('shown').name)));
    }).observe(document, { subtree: true, childList: true });
  }, text);
  // Waiting for a console message costs the page nothing; polling would.
  await Promise.all([
    page.waitForEvent('console', message => message.text() === 'shown'),
    page.goto(bench.demo.url),
  ]);
  const figures = await page.evaluate(() => {
    const ms = performance.getEntriesByName('shown')[0]!.startTime;
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(file => file.name.endsWith('.js') && file.responseEnd < ms);
    return {
      ms,
      paintMs: performance.getEntriesByType('paint')[0]?.startTime ?? ms,
      scriptKib: scripts.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1024,
    };
  });
  await page.context().close();
  return figures;
}
