/** That of the app's own blue against white. The theme mixes the colours of small texts from such a colour. */
const MIN_CONTRAST = 3.9;
const DARKER_STEP = 0.98;
const WHITE = [255, 255, 255];

/** The colour "#ffeb3b", made darker until it can be read on white, and white on it. */
export function readableShade(color: string): string {
  let channels = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16));
  while (contrast(channels, WHITE) < MIN_CONTRAST)
    channels = channels.map(channel => Math.floor(channel * DARKER_STEP));
  return `#${channels.map(channel => channel.toString(16).padStart(2, '0')).join('')}`;
}

/** From 1 for two equal colours to 21 for black and white. A small text needs 4.5. */
export function contrast(one: readonly number[], other: readonly number[]) {
  const [darker = 0, lighter = 0] = [lightness(one), lightness(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

function lightness(channels: readonly number[]) {
  const [red = 0, green = 0, blue = 0] = channels
    .map(channel => channel / 255)
    .map(share => (share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
