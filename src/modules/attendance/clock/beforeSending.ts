import { CallFailed, refusal } from '#/core/http/CallFailed';
import { XEvent } from '#/core/XEvent';
import { openLayers } from '#/stack';

/** No step between a tap and the clock-in takes longer. */
const MAX_STEP_MS = 120_000;

/** Whether the phone has slept during a step. The user may have clocked in elsewhere since, so nothing may be sent. */
export const hasSleptSince = (start: number) => Date.now() - start > MAX_STEP_MS;

/**
 * For the steps between a tap and the clock-in that is sent. Who leaves the page meanwhile ends them, and reads at
 * once that nothing was stored.
 */
export function beforeSending(closing: AbortSignal, isShown = () => true) {
  const page = openLayers().at(-1);
  const unfinished = () => refusal('打卡未完成，请重新打卡');
  return {
    wait: <Value>(work: Promise<Value>) =>
      new Promise<Value>((done, fail) => {
        const start = Date.now();
        const end = () => fail(unfinished());
        if (closing.aborted) end();
        closing.addEventListener('abort', end);
        // An earlier clock-in was found meanwhile, and the user was told. This one would clock out.
        const stop = XEvent.on('clock_success', () => fail(new CallFailed('cancelled')));
        work.then(value => (hasSleptSince(start) ? end() : done(value)), fail).finally(stop);
      }),
    /** Call it before something opens. The user may have gone to another page or tab since the tap. */
    checkOnTop() {
      if (openLayers().at(-1) !== page || !isShown()) throw unfinished();
    },
  };
}
