import { useEffect, useEffectEvent } from 'react';

/** What pages announce to others that may be open beneath them, and what comes with it. */
export interface Events {
  /** The server says that the user has left the organisation. */
  isOrganization: undefined;
  /** The session is over and the sign-in page is to be shown. */
  sessionEnded: undefined;
  /** The password of this account was set anew. */
  saveNewPassword: { account: string; password: string };
  /** The workbench tab was tapped: its number of to-dos is counted anew. */
  refreshTaskCenterCount: undefined;
  message: undefined;
  'interview-option': undefined;
  'interview-filter': Record<string, unknown>;
}

export type EventName = keyof Events;

const bus = new EventTarget();

/** A named event bus. Values arrive in a later turn, after the poster's own work; nothing is kept for latecomers. */
export const XEvent = {
  post<Name extends EventName>(name: Name, ...[value]: Events[Name] extends undefined ? [] : [Events[Name]]) {
    setTimeout(() => bus.dispatchEvent(new CustomEvent(name, { detail: value })));
  },

  /** Calls the listener until the returned function is called. */
  on<Name extends EventName>(name: Name, listener: (value: Events[Name]) => void) {
    const hear = (event: Event) => listener((event as CustomEvent).detail);
    bus.addEventListener(name, hear);
    return () => bus.removeEventListener(name, hear);
  },
};

/** Listens as long as the component is mounted, also while its page is covered. */
export function useEvent<Name extends EventName>(name: Name, listener: (value: Events[Name]) => void) {
  const hear = useEffectEvent(listener);
  useEffect(() => XEvent.on(name, value => hear(value)), [name]);
}
