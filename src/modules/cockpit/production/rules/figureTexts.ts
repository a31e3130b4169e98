import { grouped } from '#/core/format/decimal';
import { asNumber, asText } from '#/records/lenient';

const figureText = (leastPlaces: number) => (value: unknown) => {
  if (value == null) return '--';
  const number = asNumber.fromJson(value);
  return number === null ? asText.fromJson(value) : grouped(number, 2, leastPlaces);
};

/** "1,234.5". A text that is no number stays as it is. */
export const outputText = figureText(0);
/** "1,234.50" */
export const costText = figureText(2);
