import { cloneElement, type ReactElement, useLayoutEffect, useRef } from 'react';

type Props = Record<string, any>;

/**
 * Returns the previous element if only its function props have changed, so React does not draw it again.
 * Its functions call the newest ones. They must be event handlers, not functions that draw.
 */
export function useSameElement(element: ReactElement<Props>): ReactElement {
  const newest = useRef(element.props);
  const kept = useRef<ReactElement<Props>>(undefined);
  const same = kept.current && looksAlike(kept.current, element) ? kept.current : forwarding(element, newest);
  useLayoutEffect(() => {
    newest.current = element.props;
    kept.current = same;
  });
  return same;
}

function looksAlike({ type, props }: ReactElement<Props>, other: ReactElement<Props>) {
  const isAlike = (key: string) =>
    typeof props[key] === 'function'
      ? typeof other.props[key] === 'function'
      : props[key] === other.props[key];
  return type === other.type && Object.keys({ ...props, ...other.props }).every(isAlike);
}

function forwarding(element: ReactElement<Props>, newest: { current: Props }) {
  const handlers: Props = {};
  for (const [key, value] of Object.entries(element.props))
    if (typeof value === 'function') handlers[key] = (...args: unknown[]) => newest.current[key]?.(...args);
  return cloneElement(element, handlers);
}
