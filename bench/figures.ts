import type { Phone } from './phone';

/** Prints one line of the report. */
export const say = (what: string, value: string | number, aim = '') =>
  console.log(`  ${what.padEnd(60)} ${String(value).padStart(8)}${aim && `   aim ${aim}`}`);

export const median = (values: readonly number[]) =>
  [...values].sort((one, other) => one - other)[values.length >> 1]!;

/** Counts the frames that reach the screen after a page starts to move, or after `performance.mark('move')`. */
export async function framesPerSecond(
  { browser, page }: Phone,
  durationMs: number,
  move: () => Promise<unknown>,
) {
  await page.evaluate(() => {
    performance.clearMarks('move');
    const mark = ({ target }: Event) => {
      if (!(target as Element).matches('.layer')) return; // a button that was pressed
      removeEventListener('transitionrun', mark);
      performance.mark('move');
    };
    addEventListener('transitionrun', mark);
  });
  await browser.startTracing(page, {
    categories: [
      'blink.user_timing',
      'disabled-by-default-devtools.timeline.frame',
      'devtools.timeline.frame',
    ],
  });
  await move();
  await page.waitForTimeout(600);
  // On a busy machine the movement may begin late.
  await page.waitForFunction(
    ms => performance.now() - (performance.getEntriesByName('move')[0]?.startTime ?? Infinity) > ms,
    durationMs,
  );
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as {
    traceEvents: { name: string; ts: number }[];
  };
  const start = traceEvents.find(({ name }) => name === 'move')!.ts;
  const drawn = traceEvents.filter(
    ({ name, ts }) => name === 'DrawFrame' && ts > start && ts < start + durationMs * 1000,
  );
  return (drawn.length / durationMs) * 1000;
}

/** Scrolls the list on the top page for two seconds at 3,000 pixels a second, like a strong flick. */
export const framesWhileScrolling = (phone: Phone) =>
  framesPerSecond(phone, 2000, () =>
    phone.rows().evaluate(async scroller => {
      performance.mark('move');
      const start = performance.now();
      for (let now = start; now - start < 2000; now = await new Promise(requestAnimationFrame))
        scroller.scrollTop = (now - start) * 3;
    }),
  );

/** The time from an event until a frame with this element has been painted. */
export async function untilPainted(
  { page }: Phone,
  selector: string,
  type: string,
  act: () => Promise<void>,
) {
  const measuring = await page.evaluateHandle(
    ([type, selector]) => ({
      result: new Promise<number>(resolve => {
        async function wait({ timeStamp }: Event) {
          do await new Promise(requestAnimationFrame);
          while (!document.querySelector(selector));
          // A timer that is set before a frame runs after that frame has been painted.
          setTimeout(() => resolve(performance.now() - timeStamp));
        }
        addEventListener(type, wait, { once: true, capture: true });
      }),
    }),
    [type, selector] as const,
  );
  await act();
  return measuring.evaluate(({ result }) => result);
}
