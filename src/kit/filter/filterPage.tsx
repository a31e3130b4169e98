/*
 * Builds a page on which the user edits a filter as a draft of texts, one section per field. The
 * draft starts from the stored map and stays local while controls report new texts in the order of
 * their field's keys. `apply` checks the periods, stores the draft, posts it as an event that
 * `useFilter` hears, and closes. `reset` empties the draft and the store but posts nothing, so
 * open lists keep their filter until "查询" is tapped.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { TokenScope } from '#/core/http/XHttp';
import { notice, toast } from '#/core/notices';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import { pickOne } from '#/kit/choices/pickOne';
import { missingEnd } from '#/kit/list/filters';
import { PickedRow } from '#/kit/list/PickedRow';
import { busyHere } from '#/kit/load/busyHere';
import { type Page, usePage } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import type { Option } from '#/ui/inputs/Chips';
import { FilterTimeSelector } from '#/ui/inputs/FilterTimeSelector';
import { Screen } from '#/ui/page/Screen';
import {
  emptyFilter,
  type FilterDefinition,
  type PageField,
  type SavedFilter,
  storeKeyOf,
} from './useFilter';

/** A page for filters that several lists share. Only "查询" changes them. */
export function filterPage(definition: FilterDefinition): Page<{ scope?: TokenScope }> {
  const { name, fields, stored } = definition;
  const empty = emptyFilter(definition);
  const storeKey = storeKeyOf(name);

  return function FilterPage({ scope }) {
    const { close } = usePage();
    const [draft, setDraft] = useState<SavedFilter>(() => {
      const texts = Object.entries(SPUtils.getMap(storeKey) ?? {}).map(([key, value]) => [
        key,
        String(value ?? ''),
      ]);
      // Stored values win over the empty ones, and a key that was not stored keeps ''. A stored `{
      // way: 0, from: null }` becomes way '0' and from ''.
      return { ...empty, ...Object.fromEntries(texts) };
    });

    function reset() {
      setDraft(empty);
      SPUtils.setMap(storeKey, {});
    }
    function apply() {
      // The first incomplete period ends `apply` here, before anything is stored or posted, and
      // the page stays open with the draft intact.
      for (const { kind, keys } of fields) {
        const [from, to] = keys.map(key => draft[key]);
        const problem = kind === 'period' && missingEnd({ from, to });
        if (problem) return toast(problem);
      }
      // Blanks are cut off first, so a text of spaces only becomes '' and counts as not set.
      const chosen = Object.fromEntries(Object.entries(draft).map(([key, text]) => [key, text.trim()]));
      // The store gets the converted values if the definition has `stored`. The event below
      // carries the plain texts, because `useFilter` takes them as its state without converting
      // them.
      SPUtils.setMap(storeKey, stored?.(chosen) ?? chosen);
      XEvent.post(name, chosen);
      close();
    }

    return (
      <Screen title="查询">
        <div className="flex-1 overflow-y-auto bg-white pb-20">
          {fields.map(field => (
            <section key={field.label} className="pt-6">
              <AnchorTitle title={field.label} />
              <Control
                field={field}
                scope={scope}
                texts={field.keys.map(key => draft[key] ?? '')}
                onChange={(...texts) => {
                  // A control may report fewer texts than the field has keys. For the keys from
                  // and to, a call with only '2024-03-05' sets from to that date and to to ''.
                  const changes = field.keys.map((key, index) => [key, texts[index] ?? '']);
                  setDraft(before => ({ ...before, ...Object.fromEntries(changes) }));
                }}
              />
            </section>
          ))}
        </div>
        <TwoButtonBar left="重置" onLeft={reset} right="查询" onRight={apply} />
      </Screen>
    );
  };
}

interface ControlProps<Field = PageField> {
  field: Field;
  scope?: TokenScope;
  /** The values under the field's keys. */
  texts: readonly string[];
  onChange(...texts: (string | undefined)[]): void;
}

function Control({ field, scope, texts, onChange }: ControlProps) {
  const [first = '', second = ''] = texts;
  switch (field.kind) {
    case 'text':
      return <ShortTextRow hint={field.hint} value={first} onChange={onChange} />;
    case 'period':
      return (
        <div className="px-15 pb-12">
          <FilterTimeSelector
            value={{ from: first, to: second }}
            onChange={({ from, to }) => onChange(from, to)}
          />
        </div>
      );
    // The chosen things are held as JSON under one key. An unset field holds '', which
    // `JSON.parse` would reject, so '[]' is parsed instead.
    case 'picked':
      return (
        <PickedRow
          field={field}
          value={JSON.parse(first || '[]')}
          onChange={(things = []) => onChange(JSON.stringify(things))}
        />
      );
    case 'own':
      return <field.Row text={first} onChange={onChange} />;
    case 'one':
      return <ChoiceRow field={field} scope={scope} texts={texts} onChange={onChange} />;
  }
}

function ChoiceRow({ field, scope, texts, onChange }: ControlProps<Extract<PageField, { kind: 'one' }>>) {
  const [value, name] = texts;
  const [options, setOptions] = useState<readonly Option[]>();
  // An effect event reads the field and scope of the latest draw, so the effect below can run once
  // on opening without listing them.
  const load = useEffectEvent(() => field.options({ scope }));
  // Loaded early. If that fails, the tap loads them again and shows the error.
  useEffect(() => void load().then(setOptions, () => {}), []);

  async function choose() {
    // Options that were loaded early are used at once; otherwise the tap waits for a new request,
    // and its result is kept for the next tap.
    const all = options ?? (await busyHere(field.options({ scope })));
    setOptions(all);
    if (all?.length === 0) return notice.info('暂无可选项');
    const title = field.ask ?? `请选择${field.label}`;
    const option = await pickOne(
      title,
      all,
      ({ label }) => label,
      one => String(one.value) === value,
    );
    // The order must match the field's keys, value first and name second: `{ value: 0, label: '电话'
    // }` is reported as '0' and '电话'. Without a choice the draft stays as it was.
    if (option) onChange(String(option.value), option.label);
  }

  return <SelectRow value={name} onClick={choose} />;
}
