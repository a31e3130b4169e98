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
              removeLayers(root);
              // Vite wants to know from which file each value is.
              root.walkDecls(one => {
                one.source = root.source;
              });
            },
          },
        ],
      },
    },
  }),
  // Another Vite may leave out the above, and no journey would show it: they run in a new browser.
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'asset' && file.fileName.endsWith('.css') && String(file.source).includes('@layer'))
          throw new Error(`${file.fileName} has layers: Chromium 92 would show the app without its styles`);
    },
  },
};

const LAYERS = ['properties', 'theme', 'base', 'components', 'utilities'];

/**
 * The rules of the layers come first, in the order of the layers. That is enough, because the lower layers style only
 * tags, `html` and `#app`, and a class wins over a tag. Heavier selectors would double the size of the style sheet.
 */
function removeLayers(root: Root) {
  const layers: AtRule[] = [];
  root.walkAtRules('layer', layer => {
    if (layer.nodes && (layer.parent !== root || !LAYERS.includes(layer.params)))
      throw layer.error(`The place of the layer "${layer.params}" is not known`);
    layers.push(layer.remove());
  });
  layers.sort((one, other) => LAYERS.indexOf(one.params) - LAYERS.indexOf(other.params));
  root.prepend(layers.flatMap(layer => layer.nodes ?? []));
}

const MOVES = ['translate', 'rotate', 'scale'];

/** `translate`, `rotate` and `scale` each get a variable, so that one element can have several of them. */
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
      // The channels of the text's colour are not known, so use grey.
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
