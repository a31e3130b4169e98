import { dateTime } from '#/records/codec';
import { asText, lenient } from '#/records/lenient';

/** Some lists of the statistics have several spaces between date and time. An invalid date counts as missing. */
export const looseDateTime = lenient({
  ...dateTime,
  fromJson: json => dateTime.fromJson(asText.fromJson(json).trim().replace(/\s+/g, ' ')),
});
