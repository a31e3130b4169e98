import { framesPerSecond, median, say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

export default async function openingPages(bench: Bench) {
  const phone = await openWorkbench(bench);
  const { page } = phone;
  await phone.touch('外出登记'); // the first opening fetches and compiles the code, and is not counted
  await phone.rows().waitFor();
  await phone.back();
  await phone.slowDown();

  const waits: number[] = [];
  for (let round = 0; round < 5; round++) {
    await page.evaluate(() => {
      let tapped = 0;
      addEventListener('click', event => (tapped = event.timeStamp), { once: true, capture: true });
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector('.layer[data-phase=entering]')) return;
        observer.disconnect();
        // The frame after the next one begins when the new page has been painted.
        requestAnimationFrame(() =>
          setTimeout(() =>
            document.documentElement.setAttribute('data-wait', String(performance.now() - tapped)),
          ),
        );
      }).observe(document.body, {
        subtree: true,
        childList: true,
        attributes: true,
        attributeFilter: ['data-phase'],
      });
    });
    await phone.touch('外出登记');
    await phone.rows().waitFor();
    waits.push(Number(await page.evaluate(() => document.documentElement.getAttribute('data-wait'))));
    await phone.back();
  }
  say('Tap to the first picture of a pushed page, ms', Math.round(median(waits)), '100');

  const slides: number[] = [];
  for (let round = 0; round < 3; round++) {
    slides.push(await framesPerSecond(phone, 300, () => phone.touch('外出登记')));
    await phone.back();
  }
  say('Frames a second while a page slides in', Math.round(median(slides)), '55');
}
