import { createHash } from 'node:crypto';
import type { Plugin, Rolldown } from 'vite';
import { APP, firstScreens, idOf } from './packs.ts';
import { startGuard } from './startGuard.ts';

/** Finishes `index.html`: what is fetched at once, and which scripts may run. */
export const firstLoad: Plugin = {
  name: 'first-load',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html, { bundle = {} }) {
      const filesFor = (screens: readonly string[]) => filesOf([APP, ...screens], bundle);
      const script = startGuard + preloadScript(filesFor(firstScreens.home), filesFor(firstScreens.signIn));
      // The launch picture must not wait for a second request: Vite inlines the logo, and the style sheet comes after it.
      const styleSheet = /<link rel="stylesheet"[^>]*>/g;
      const styles = html.match(styleSheet)?.join('') ?? '';
      return {
        html: html
          .replace(styleSheet, '')
          // Without `async` the first requests would wait for the style sheet.
          .replace(
            '<script type="module"',
            () => `<script>${script}</script><script async fetchpriority="high" type="module"`,
          )
          .replace('</body>', `${styles}</body>`),
        tags: [
          {
            tag: 'meta',
            attrs: { 'http-equiv': 'Content-Security-Policy', content: policyWith(script) },
            injectTo: 'head-prepend',
          },
        ],
      };
    },
  },
};

/** Fetches the code of the first screen together with the start code, not after it. */
const preloadScript = (home: string[], signIn: string[]) =>
  `try{for(const href of localStorage.key_is_login==='true'?${JSON.stringify(home)}:${JSON.stringify(signIn)})` +
  `document.head.append(Object.assign(document.createElement('link'),{rel:'modulepreload',crossOrigin:'',href}))}catch{}`;

/** No foreign script may run where the user's tokens are. `npm start` has no such policy: its reloading needs more. */
function policyWith(script: string) {
  const hash = createHash('sha256').update(script).digest('base64');
  return `script-src 'self' 'wasm-unsafe-eval' 'sha256-${hash}'; worker-src 'self'; object-src 'none'; base-uri 'none'; form-action 'none'`;
}

/** The addresses of the built files that hold these source files. */
function filesOf(sources: readonly string[], bundle: Rolldown.OutputBundle) {
  const files = sources.map(source => {
    const chunk = Object.values(bundle).find(
      file => file.type === 'chunk' && file.moduleIds.includes(idOf(source)),
    );
    if (!chunk) throw new Error(`${source} is a first screen, but it is not in the build`);
    return `/${chunk.fileName}`;
  });
  return [...new Set(files)];
}
