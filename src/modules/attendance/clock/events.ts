import type { ClockConfigResponseModel } from '#/modules/attendance/records/ClockConfigResponseModel';

declare module '#/core/XEvent' {
  interface Events {
    /** The rules by which the user clocks in were loaded. */
    clock_config: ClockConfigResponseModel;
    /** The server says that the user is in no attendance group. */
    clock_setting: undefined;
    /** The server has accepted a clock-in. */
    clock_success: undefined;
  }
}
