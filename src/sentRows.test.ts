import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import type { FormContentDefinition } from '#/kit/form/definition';
import { isForValues } from '#/kit/form/fields';
import { type FormSection, fieldsFor, sectionContent } from '#/kit/form/sections';

// A row may be drawn and checked, and still be missing in what the form sends.
// Not looked at: rows of the kinds `picked` and `own`, lines, and documents, whose kit sends all rows.

type Values = Record<string, unknown>;
type Form = FormContentDefinition<Values, object, unknown>;

const defined = vi.hoisted(() => [] as Form[]);
vi.mock('#/kit/form/formPage', () => {
  const keep = (form: Form) => void defined.push(form);
  return { formPage: keep, formContent: keep, sendAnywayButtons: {} };
});

// A request reads all that it is given, and gets an empty answer.
vi.mock('#/core/http/XHttp', async original => {
  const request = async (...given: unknown[]) => {
    JSON.stringify(given);
    return [];
  };
  return { ...(await original<object>()), XHttp: new Proxy({}, { get: () => request }) };
});

/** What the forms are opened with. Add what yours needs in order to start. */
const args = {
  report: {
    products: [],
    materials: [],
    backFlushRows: [],
    defects: [],
    attachments: [],
    workOrderReportWorkProducts: [],
    reportWorkDeliveryDetails: [],
  },
  others: [],
  currency: {},
};

/** What the user fills in, by the kind of the row. */
const input: Values = { text: 'x', quantity: 1, date: '2026-05-01', switch: true, choice: 1 };

async function expectSent(form: Form, exceptions: string[]) {
  const values: Values = { ...form.start(args) };
  const sections: readonly FormSection<Values, object>[] = form.sections ?? [
    { title: '', fields: form.fields },
  ];
  const rows = sections
    .map(sectionContent)
    .flatMap(one => (one.lines ? [] : fieldsFor(one.fields, values, args)));
  const filled = rows.filter(row => row.kind in input && isForValues(row, values));
  for (const row of filled) {
    values[row.key!] = input[row.kind];
    if ('textKey' in row) values[row.textKey!] = 'x';
  }

  const used = new Set<unknown>();
  const get = (_: Values, key: string) => {
    used.add(key);
    return values[key];
  };
  const sent = {
    values: new Proxy(values, { get: get as ProxyHandler<Values>['get'] }),
    get body() {
      for (const { key } of filled) used.add(key);
      return {};
    },
    isResent: false,
  };
  // Some forms refuse the empty answer. If yours stops earlier, this says why.
  const failure = await form.send(sent, args).then(
    () => '',
    error => ` (${error})`,
  );
  const forgotten = filled.filter(({ key }) => !used.has(key)).map(({ label }) => label);
  expect(forgotten, `rows that are not sent${failure}`).toEqual(exceptions);
}

// Not with `import.meta.glob`: `npm run check` would take it for a use of every file.
for (const file of readdirSync('src/modules', { recursive: true, encoding: 'utf8' })) {
  if (!/\.tsx?$/.test(file) || file.includes('.test.')) continue;
  if (!readFileSync(`src/modules/${file}`, 'utf8').includes('#/kit/form/formPage')) continue;
  await import(/* @vite-ignore */ `/src/modules/${file}`);
  for (const form of defined.splice(0)) {
    // Nobody knows the server's key for this row.
    const exceptions = file.endsWith('SalesOrderAddPage.ts') ? ['是否先款后货'] : [];
    test(`${file} sends all its rows`, () => expectSent(form, exceptions));
  }
}
