/*
 * Tests the darkening of theme colours, and then whether small texts stay readable with each of
 * them. The second test reads the real style sheet, takes the variables of the light and dark
 * rules, and resolves every text and ground to channels before it compares them. The path of the
 * style sheet is relative to the working directory.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { materialColors } from './AppTheme';
import { contrast, readableShade } from './readableShade';

test('a light colour is made darker, and a dark one stays', () => {
  // The yellow goes from 1.2 to 3.9 to 1 against white.
  expect(['#ffeb3b', '#9c27b0'].map(readableShade)).toEqual(['#8d821c', '#9c27b0']);
});

const tint = (colour: string, percent: number) => `color-mix(in srgb, ${colour} ${percent}%, --color-card)`;
const pages = ['--color-card', '--color-page', '--color-brand-soft'];

/** The colours of small texts, and the grounds on which they stand. */
const pairs: Record<string, string[]> = {
  '--color-soft': pages,
  '--color-faint': pages,
  '--text-color-brand': pages,
  '--text-color-danger': ['--color-card', '--color-page', tint('--color-danger', 10)],
  '--text-color-success': ['--color-card', '--color-page', tint('--color-success', 12)],
  '--text-color-warning': ['--color-card', '--color-page', tint('--color-warning', 12)],
  white: ['--color-brand-deep', '--color-danger', '--color-success-deep'],
};

// The first colour is used as it is, as in AppTheme, which darkens only those after it.
test.each(materialColors.map((colour, index) => (index ? readableShade(colour) : colour)))(
  'small texts can be read with the theme colour %s, in both brightnesses',
  brand => {
    const css = readFileSync('src/ui/theme.css', 'utf8');
    const light = { ...declared(css, '@theme {'), '--color-brand': brand };
    // The dark rule lists just what differs, so the light values lie beneath it.
    const dark = { ...light, ...declared(css, 'html[data-brightness="dark"] {') };
    const contrasts = Object.entries({ light, dark }).flatMap(([name, theme]) =>
      Object.entries(pairs).flatMap(([text, grounds]) =>
        grounds.map(ground => ({
          pair: `${name}: ${text} on ${ground}`,
          value: contrast(channels(text, theme), channels(ground, theme)),
        })),
      ),
    );
    // Written with a negation so that NaN, from a colour that could not be parsed, also counts as
    // a failure.
    expect(contrasts.filter(({ value }) => !(value >= 4.5))).toEqual([]);
  },
);

type Theme = Record<string, string>;

/** The variables of a rule that has no rules in it. */
const declared = (css: string, start: string): Theme =>
  Object.fromEntries(
    [
      ...css
        .split(start)[1]!
        .split('}')[0]!
        .matchAll(/(--[\w-]+): ([^;]+);/g),
    ].map(([, name, value]) => [name, value]),
  );

/** The red, green and blue of a colour as the style sheet writes it. */
function channels(colour: string, theme: Theme): number[] {
  const [, one, share, other] = colour.match(/^color-mix\(in srgb, (.+?) (\d+)%, (.+)\)$/) ?? [];
  if (one && other) {
    const [first, second] = [channels(one, theme), channels(other, theme)];
    // Mixes channel by channel, without rounding: 10% of 200 over 255 gives (200 * 10 + 255 * 90)
    // / 100 = 249.5.
    return first.map((channel, index) => (channel * +share! + second[index]! * (100 - +share!)) / 100);
  }
  const name = colour.match(/--[\w-]+/)?.[0];
  // A variable may name another variable or a mix, so its value is resolved in turn.
  if (name) return channels(theme[name]!, theme);
  const hex =
    { white: '#ffffff', black: '#000000' }[colour] ?? colour.replace(/^#(\w)(\w)(\w)$/, '#$1$1$2$2$3$3');
  return [1, 3, 5].map(at => Number.parseInt(hex.slice(at, at + 2), 16));
}
