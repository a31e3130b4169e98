/** A colour of the server, "#RRGGBB", "#AARRGGBB" or "0xAARRGGBB", as CSS writes it. Undefined if it is none. */
export function tagColour(text: string | null | undefined) {
  const [, alpha = '', colour] = /^(?:#|0x)([\da-f]{2})??([\da-f]{6})$/i.exec(text ?? '') ?? [];
  if (colour) return `#${colour}${alpha}`;
  return text && /^#[\da-f]{3}$/i.test(text) ? text : undefined;
}
