/** The red, green and blue of "#4977fc", "#fff" or "var(--color-card)". The build gives the theme's colours theirs. */
export function channelsOf(colour: string): string[] | undefined {
  const name = colour.match(/^var\((--color-[\w-]+)\)$/)?.[1];
  if (name) return ['r', 'g', 'b'].map(channel => `var(${name}-${channel})`);
  const hex = { white: '#fff', black: '#000' }[colour] ?? colour;
  if (!/^#([\da-f]{3}){1,2}$/i.test(hex)) return undefined;
  const digits = hex.length === 4 ? hex.replace(/\w/g, '$&$&') : hex;
  return digits.match(/\w\w/g)!.map(pair => String(Number.parseInt(pair, 16)));
}

/** So many percent of a colour, and the rest of another. Unlike `color-mix`, it works before Chromium 111. */
export function mixColours(colour: string, percent: number, other = 'transparent') {
  const [first, second] = [channelsOf(colour), channelsOf(other)];
  if (first && other === 'transparent') return `rgba(${first.join()},${percent / 100})`;
  if (!first || !second) return `color-mix(in srgb, ${colour} ${percent}%, ${other})`;
  const mixed = first.map(
    (one, index) => `calc((${one} * ${percent} + ${second[index]} * ${100 - percent}) / 100)`,
  );
  return `rgb(${mixed.join()})`;
}
