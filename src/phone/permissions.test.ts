/*
 * Checks how `allow` explains, asks and remembers, with a fake `navigator` that answers "prompt"
 * to every permission query. What was explained or granted is therefore known only from the
 * module's own memory, and each test gets an empty one by loading the module through `newRun`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const camera = vi.fn<() => Promise<{ getTracks(): [] }>>();
const position = vi.fn();
/**
 * The camera code takes only this error name as a refusal.
 */
const refuse = () => Promise.reject(new DOMException('', 'NotAllowedError'));

beforeEach(() => {
  vi.resetModules(); // a new run of the app
  vi.stubGlobal('navigator', {
    permissions: { query: async () => ({ state: 'prompt' }) },
    mediaDevices: { getUserMedia: camera },
    geolocation: { getCurrentPosition: position },
  });
});
afterEach(() => vi.unstubAllGlobals());

/** Loads the module again, and records which explanations are shown. */
async function newRun() {
  const { allow, explanation } = await import('./permissions');
  // Imported after the reset too, so this is the same store that the new permissions module writes
  // to.
  const { notices } = await import('#/core/notices');
  const explained: (string | undefined)[] = [];
  const whileAsked =
    <Answer>(answer: () => Answer) =>
    () => {
      // Read while the question is open, because `allow` clears the explanation once it has the
      // answer.
      explained.push(explanation.state.shown?.title);
      return answer();
    };
  return { allow, explanation, notices, explained, whileAsked };
}

test('each kind is explained once a run, and a refusal says where to go', async () => {
  const { allow, explanation, notices, explained, whileAsked } = await newRun();
  camera.mockImplementation(whileAsked(refuse));
  // The error carries its own PERMISSION_DENIED, since the code compares `code` with that field.
  position.mockImplementation((_: unknown, fail: (error: object) => void) =>
    whileAsked(() => fail({ code: 1, PERMISSION_DENIED: 1 }))(),
  );
  expect(await allow('camera')).toBe(false);
  expect(notices.state.notice?.text).toBe('请在您的手机设置中打开相机权限');
  expect(explanation.state.shown).toBeUndefined();
  // The camera is asked again, but without an explanation: hence the undefined in the list below.
  expect(await allow('camera')).toBe(false);
  expect(await allow('location')).toBe(false);
  expect(explained).toEqual(['拍摄权限说明', undefined, '定位权限说明']);
});

test('what was granted is not asked for again', async () => {
  const { allow } = await newRun();
  // The mock outlives a test, so earlier calls would spoil the count below.
  camera.mockReset().mockResolvedValue({ getTracks: () => [] });
  expect(await allow('camera')).toBe(true);
  expect(await allow('camera')).toBe(true);
  expect(camera).toHaveBeenCalledTimes(1);
});

test('a phone without a camera has refused nothing', async () => {
  const { allow, notices } = await newRun();
  camera.mockRejectedValue(new DOMException('', 'NotFoundError'));
  expect(await allow('camera')).toBe(true);
  expect(notices.state.notice).toBeUndefined();
});
