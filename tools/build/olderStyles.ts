import cascadeLayers from '@csstools/postcss-cascade-layers';
import { AtRule, type Declaration, list, type Root, Rule } from 'postcss';
import type { Plugin } from 'vite';
import { channelsOf, mixColours } from '../../src/ui/mixColours.ts';

/** Rewrites the style sheets for browsers without `@layer` (Chromium 99), `scale` (104) and `color-mix` (111). */
export const olderStyles: Plugin = {
  name: 'older-styles',
  apply: 'build',
  config: () => ({
    css: {
      postcss: {
        plugins: [
          {
            postcssPlugin: 'older-styles',
            Once(root) {
              addTransforms(root);
              addMixedColours(root);
              // Layers become weights of selectors, file by file. With the same layers and one id, all files
              // get the same weights.
              root.prepend('@layer properties, theme, base, components, utilities; #app { --layers: flat }');
              // Vite wants to know from which file each value is.
              root.walkDecls(one => {
                one.source = root.source;
              });
            },
          },
          cascadeLayers({ onImportLayerRule: false, onConditionalRulesChangingLayerOrder: false }),
        ],
      },
    },
  }),
};

const MOVES = ['translate', 'rotate', 'scale'];

/** Each move gets a variable, so that several classes can move one element. */
function addTransforms(root: Root) {
  // Older browsers take no percent in `scale()`.
  const withoutPercent = (value: string) => value.replace(/([\d.]+)%/g, (_, percent) => `${percent / 100}`);
  root.walkDecls(/^--tw-scale-/, one => {
    one.value = withoutPercent(one.value);
  });
  const moves = declarations(root, ({ prop }) => MOVES.includes(prop));
  for (const move of moves) {
    const { prop, value } = move;
    const values = list.space(prop === 'scale' ? withoutPercent(value) : value).join();
    addFallback(move, 'scale: 1', {
      [`--own-${prop}`]: value === 'none' ? 'initial' : `${prop}(${values})`,
      transform: 'var(--own-translate, translate(0)) var(--own-rotate, rotate(0)) var(--own-scale, scale(1))',
    });
  }
  const notInherited = MOVES.map(move => `--own-${move}: initial`).join(';');
  if (moves.length)
    root.prepend(`@layer base { @supports not (scale: 1) { *, ::before, ::after { ${notInherited} } } }`);
}

/** The colours are mixed from their channels, so they follow the brightness and the colour that the user chose. */
function addMixedColours(root: Root) {
  for (const colour of declarations(root, ({ prop }) => prop.startsWith('--color-')))
    channelsOf(colour.value)?.forEach((value, index) => {
      colour.cloneBefore({ prop: `${colour.prop}-${'rgb'[index]}`, value });
    });
  for (const mixed of declarations(root, ({ value }) => value.includes('color-mix('))) {
    const value = mixed.value.replace(
      /color-mix\(in \w+, ?(var\([\w-]+\)|#?\w+) ?([\d.]+)%, ?(var\([\w-]+\)|#?\w+)\)/g,
      // The channels of the text's colour are not known; grey suits all.
      (_, colour, percent, other) =>
        mixColours(/currentcolor/i.test(colour) ? '#888' : colour, +percent, other),
    );
    if (!value.includes('color-mix('))
      addFallback(mixed, 'color: color-mix(in srgb, red, red)', { [mixed.prop]: value });
  }
}

function declarations(root: Root, test: (one: Declaration) => boolean) {
  const found: Declaration[] = [];
  root.walkDecls(one => void (test(one) && found.push(one)));
  return found;
}

/** Adds these values after the rule of a declaration, for browsers that lack the feature. */
function addFallback({ parent }: Declaration, feature: string, values: Record<string, string>) {
  if (!(parent instanceof Rule)) return;
  const outer = parent.parent instanceof AtRule ? parent.parent : undefined;
  if (outer?.name === 'keyframes') return;
  const rule = new Rule({ selector: parent.selector });
  for (const [prop, value] of Object.entries(values)) rule.append({ prop, value });
  const place = outer?.params.includes('color-mix') ? outer : parent;
  place.after(new AtRule({ name: 'supports', params: `not (${feature})` }).append(rule));
}
