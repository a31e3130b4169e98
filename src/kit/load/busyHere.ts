import { busy } from '#/core/notices';
import { isOnTop, openLayers } from '#/stack';

/**
 * Shows the waiting indicator while something loads that is to be shown next, such as the entries of a picker.
 * Returns undefined if the user goes back meanwhile, or if another page has opened.
 */
export async function busyHere<Value>(work: Promise<Value>): Promise<Value | undefined> {
  const layer = openLayers().at(-1);
  let stop = () => {};
  const stopped = new Promise<undefined>(resolve => (stop = () => resolve(undefined)));
  if (layer) layer.stopWaiting = stop;
  try {
    const value = await busy(Promise.race([work, stopped]));
    return isOnTop(layer) ? value : undefined;
  } finally {
    if (layer?.stopWaiting === stop) layer.stopWaiting = undefined;
  }
}
