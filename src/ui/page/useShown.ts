import { useEffect, useState } from 'react';
import { watchShown } from '#/phone/life';

/** False while the app is not on the screen. */
export function useShown() {
  const [isShown, setIsShown] = useState(true);
  useEffect(() => watchShown(setIsShown), []);
  return isShown;
}
