import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const FILE = 'licenses.md';

/** The style sheets hold parts of it. */
const packages = new Set(['tailwindcss']);

/** Other people's work within these packages. It comes without a licence file. */
const parts = `
## zxing-cpp (Apache-2.0)

It is a part of zxing-wasm. Its licence is that of pdfjs-dist.

## core-js (MIT)

It is a part of pdfjs-dist. Its licence is that of react, with this notice:

Copyright (c) 2014-2024 Denis Pushkarev

## OpenJPEG (BSD-2-Clause)

It is a part of pdfjs-dist. Its licence is that of leaflet, with these notices:

Copyright (c) 2002-2014, Universite catholique de Louvain (UCL), Belgium
Copyright (c) 2002-2014, Professor Benoit Macq
Copyright (c) 2003-2014, Antonin Descampe
Copyright (c) 2003-2009, Francois-Olivier Devaux
Copyright (c) 2005, Herve Drolon, FreeImage Team
Copyright (c) 2002-2003, Yannick Verschueren
Copyright (c) 2001-2003, David Janssens
Copyright (c) 2011-2012, Centre National d'Etudes Spatiales (CNES), France
Copyright (c) 2012, CS Systemes d'Information, France
Copyright (c) 2024, Mozilla Foundation
All rights reserved.
`;

/** Writes the licences of all packages in the build. Vite does it for the scripts, but not for the workers. */
export const licenses: Plugin = {
  name: 'licenses',
  apply: 'build',
  config: () => ({
    build: { license: { fileName: FILE } },
    worker: { plugins: () => [findPackages] },
  }),
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const file = bundle[FILE];
      if (file?.type !== 'asset') throw new Error(`${FILE} is not in the build`);
      const found = String(file.source);
      const missing = [...packages].filter(name => !found.includes(`\n## ${name} - `));
      file.source = found + missing.sort().map(licenseOf).join('') + parts;
    },
  },
};

const findPackages: Plugin = {
  name: 'find-packages',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle))
      for (const id of file.type === 'chunk' ? file.moduleIds : []) {
        const name = /.*\/node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(id)?.[1];
        if (name) packages.add(name);
      }
  },
};

function licenseOf(name: string) {
  const read = (file: string) => readFileSync(`node_modules/${name}/${file}`, 'utf8');
  const { version, license } = JSON.parse(read('package.json'));
  return `\n## ${name} - ${version} (${license})\n\n${read('LICENSE').trim()}\n`;
}
