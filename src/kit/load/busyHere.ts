import { busy } from '#/core/notices';
import { openLayers } from '#/stack';

/**
 * Waits for what is to be shown next. Undefined when the user has gone back meanwhile: it would open
 * above a page that did not ask for it.
 */
export async function busyHere<Value>(work: Promise<Value>): Promise<Value | undefined> {
  const page = openLayers().at(-1);
  const value = await busy(work);
  return openLayers().at(-1) === page ? value : undefined;
}
