import { useEffect, useEffectEvent, useState } from 'react';
import { type Fix, location, type WatchOptions } from '#/phone/location';
import { allow } from '#/phone/permissions';
import { useOnTop } from '#/stack';

const hints = {
  locating: '正在定位...',
  refused: '请在浏览器或手机设置中允许定位，再点击此处重试',
  failed: '定位失败，请检查手机定位是否打开，点击重试',
};

const POSITION_EVERY_MS = 300_000;

/**
 * Follows the phone's position while a form is open. A failure does not reach `onFix`, so the last position stays.
 * `hint` is for a row that has no place yet. `retry` is set after a failure, or if the address is missing.
 */
export function usePosition(
  onFix: (fix: Fix) => void,
  { everyMs = POSITION_EVERY_MS, withoutAddress }: Partial<WatchOptions> = {},
) {
  const [state, setState] = useState<keyof typeof hints | 'found'>('locating');
  const [attempt, setAttempt] = useState(0);
  // A covered map would only cost battery.
  const waitMs = useOnTop() ? everyMs : Math.max(everyMs, POSITION_EVERY_MS);
  const fix = useEffectEvent((fix: Fix) => {
    onFix(fix);
    setState(fix.address || withoutAddress ? 'found' : 'failed');
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt starts the search again
  useEffect(() => {
    let stop = () => {};
    let isOver = false;
    void allow('location').then(isAllowed => {
      if (isOver) return;
      if (!isAllowed) return setState('refused');
      stop = location.watch({ everyMs: waitMs, withoutAddress }, { fix, fail: () => setState('failed') });
    });
    return () => {
      isOver = true;
      stop();
    };
  }, [attempt, waitMs, withoutAddress]);

  function retry() {
    setState('locating');
    setAttempt(attempt + 1);
  }

  return {
    state,
    hint: state === 'found' ? undefined : hints[state],
    retry: state === 'refused' || state === 'failed' ? retry : undefined,
  };
}
