/** Calls back whenever the app comes back to the screen, until the returned function is called. */
export const onResume = (listener: () => void) => watchShown(isShown => isShown && listener());

/** Calls back whenever the app leaves the screen or comes back to it. */
export function watchShown(listener: (isShown: boolean) => void): () => void {
  const look = () => listener(document.visibilityState === 'visible');
  document.addEventListener('visibilitychange', look);
  return () => document.removeEventListener('visibilitychange', look);
}

/** Calls back whenever the phone has a network again, until the returned function is called. */
export function onNetworkReturn(listener: () => void): () => void {
  addEventListener('online', listener);
  return () => removeEventListener('online', listener);
}
