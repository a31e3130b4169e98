import { flag, required, UnreadableJson } from './codec';

/** For requests that the server confirms with `true`: `as: answeredTrue`. Any other answer is a failure. */
export const answeredTrue = required({
  ...flag,
  fromJson(json) {
    if (json !== true) throw new UnreadableJson('The server did not answer true');
    return json;
  },
});
