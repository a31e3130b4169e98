/** Turns "#RRGGBB", "#AARRGGBB" or "0xAARRGGBB" into a CSS colour. Undefined for any other text. */
export function tagColour(text: string | null | undefined) {
  const [, alpha = '', colour] = /^(?:#|0x)([\da-f]{2})??([\da-f]{6})$/i.exec(text ?? '') ?? [];
  if (colour) return `#${colour}${alpha}`;
  return text && /^#[\da-f]{3}$/i.test(text) ? text : undefined;
}
