export {};

declare module '#/core/XEvent' {
  interface Events {
    /** The user has answered an attendance sheet, or has tried to. */
    confirm_refresh: undefined;
  }
}
