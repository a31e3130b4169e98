/** A little more than 3 to 1 against white, so that it is still 3 to 1 against the grey of a page. */
const MIN_CONTRAST = 3.4;
const DARKER_STEP = 0.98;

/** The colour "#ffeb3b", made darker until it can be read on white, and white on it. */
export function readableShade(color: string): string {
  let channels = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16));
  while (contrastToWhite(channels) < MIN_CONTRAST)
    channels = channels.map(channel => Math.floor(channel * DARKER_STEP));
  return `#${channels.map(channel => channel.toString(16).padStart(2, '0')).join('')}`;
}

function contrastToWhite(channels: readonly number[]) {
  const [red = 0, green = 0, blue = 0] = channels
    .map(channel => channel / 255)
    .map(share => (share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4));
  return 1.05 / (0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05);
}
