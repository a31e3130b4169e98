import { refusal } from '#/core/http/CallFailed';
import { openLayers } from '#/stack';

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
        const end = () => fail(unfinished());
        if (closing.aborted) end();
        closing.addEventListener('abort', end);
        work.then(done, fail);
      }),
    /** Call it before something opens. The user may have gone to another page or tab since the tap. */
    checkOnTop() {
      if (openLayers().at(-1) !== page || !isShown()) throw unfinished();
    },
  };
}
