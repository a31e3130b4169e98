import { record } from '#/records/codec';
import { asText } from '#/records/lenient';

/** How far the place of a visit may be moved on the map. Both are texts: "True" and "200", in metres. */
export const VisitRule = record('VisitRule', {
  positionSwitch: asText,
  positionRange: asText,
});
