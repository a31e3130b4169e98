import { record } from '#/records/codec';
import { asText } from '#/records/lenient';

/** An entry of a list that the organisation sets up itself, such as the degrees of prestige. */
export const BaseInfoSetting = record('BaseInfoSetting', {
  id: asText,
  name: asText,
});
