import { flag, required, UnreadableJson } from '#/records/codec';

/** The answer to a request that the server has carried out. Anything but true means that it has not. */
export const yes = required({
  ...flag,
  fromJson(json) {
    if (json !== true) throw new UnreadableJson('The server has not done it');
    return json;
  },
});
