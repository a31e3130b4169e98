import { useEffect } from 'react';
import { Store, useStore } from '#/core/Store';

/** The second tap of a double tap comes within this time. */
const TAP_PAUSE_MS = 350;
/** A busy phone needs this long to hand over the taps that were made while it drew a page. */
const MIN_PAUSE_MS = 50;

const guard = new Store({ isOn: false });
let timer: ReturnType<typeof setTimeout>;
let lastTapAt = 0;

/**
 * For a short time no tap counts, so that the second tap of a double tap does not hit what has just appeared.
 * The stack does this whenever a page or an overlay opens or closes. Call it yourself when a tap puts other
 * buttons under the finger within one page, such as the next step of a picker.
 */
export function pauseTaps() {
  pauseFor(TAP_PAUSE_MS);
}

/** For a page that opens: the time that it took to load counts as a part of the pause. */
export function pauseTapsFromLastTap() {
  pauseFor(Math.max(MIN_PAUSE_MS, lastTapAt + TAP_PAUSE_MS - performance.now()));
}

function pauseFor(ms: number) {
  guard.set({ isOn: true });
  clearTimeout(timer);
  timer = setTimeout(() => guard.set({ isOn: false }), ms);
}

/** An invisible cover that takes the taps during the pause. The back button and the keyboard still work. */
export function TapGuard() {
  const { isOn } = useStore(guard);
  useEffect(() => {
    const noteTap = () => (lastTapAt = performance.now());
    addEventListener('click', noteTap, { capture: true });
    return () => removeEventListener('click', noteTap, { capture: true });
  }, []);
  return (
    <div
      className="tap-guard"
      hidden={!isOn}
      // A finger that came down during the pause does not count when it is lifted after the pause.
      onTouchEnd={event => event.cancelable && event.preventDefault()}
      // The field that has the focus keeps it.
      onMouseDown={event => event.preventDefault()}
    />
  );
}
