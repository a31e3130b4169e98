import { useEffect, useEffectEvent } from 'react';

/** The events that pages send to other open pages, each with the type of its value. */
interface Events {
  /** The server says that the user has left the organisation. */
  isOrganization: undefined;
  /** The session is over and the sign-in page is to be shown. */
  sessionEnded: undefined;
  /** The user has left, or the session has ended. Copies of their documents must go. */
  signedOut: undefined;
  /** This account has a new password. */
  saveNewPassword: { account: string; password: string };
  /** The workbench counts its to-dos again. */
  refreshTaskCenterCount: undefined;
  message: undefined;
  /** A machine was added or renamed, or has new members. */
  machine_manage: undefined;
  /** The members of a machine have changed. */
  option_machine_employee: undefined;
  set_employee_face: undefined;
  /** An organisation was founded, certified or edited. */
  add_my_organization: undefined;
  /** An organisation was certified or edited. */
  update_organization: undefined;
  /** The organisation with this id was deleted. */
  delete_my_organization: string;
  'feature-filter': Record<string, unknown>;
  'interview-option': undefined;
  'interview-filter': Record<string, unknown>;
  work_agency_filter: Record<string, unknown>;
  'personal-agency-filter': Record<string, unknown>;
  /** Work to-dos may have changed. */
  'work_agency-option': undefined;
  /** A personal to-do was made, changed, followed, finished or deleted. */
  'personal-agency-option': undefined;
  /** A to-do or a schedule entry was edited. */
  'personal-agency-details-option': undefined;
  /** A schedule entry was made, changed or deleted. */
  'calendar-option': undefined;
  /** The rules by which the user clocks in were loaded. */
  clock_config: object;
  /** The server has accepted a clock-in. */
  clock_success: undefined;
  /** The user has answered an attendance sheet. */
  confirm_refresh: undefined;
}

export type EventName = keyof Events;

const bus = new EventTarget();

/** The event bus. Listeners are called a moment later, when the poster's code has finished. Events are not stored. */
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
