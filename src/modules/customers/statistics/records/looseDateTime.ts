import { dateTime } from '#/records/codec';
import { asText, lenient } from '#/records/lenient';

/** Some lists of the statistics have several blanks between date and time. What is no date counts as missing. */
export const looseDateTime = lenient({
  ...dateTime,
  fromJson: json => dateTime.fromJson(asText.fromJson(json).trim().replace(/\s+/g, ' ')),
});
