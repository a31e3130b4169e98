/*
 * Turns field descriptions into the rows of a form. `FieldRows` leaves out hidden fields and
 * gathers neighbouring read-only ones; long runs become one `Facts` block, and other fields go
 * through `KitRow` or `OwnFieldRow` to `drawRow`, which picks the control by the field's kind. The
 * values belong to the caller: controls only report partial changes, through `change` or, for the
 * answers of 'picked' fields, through `take`. `KitRow` also keeps the newest values in a ref,
 * because a picker can close long after the draw that opened it.
 */
import { type ReactElement, type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { showDate, showDateTime } from '#/core/format/dates';
import { notice } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import { FieldColumns } from '#/kit/detail/FieldColumns';
import { busyHere } from '#/kit/load/busyHere';
import { InlineRow } from '#/ui/form/FormRow';
import { LongTextRow } from '#/ui/form/LongTextRow';
import { QuantityRow } from '#/ui/form/QuantityRow';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { ScanIcon } from '#/ui/icons';
import { Switch } from '#/ui/inputs/Switch';
import { pickDate, pickDateTime } from '#/ui/overlays/overlays';
import {
  type FormField,
  isForValues,
  isRowShown,
  isStarred,
  type OwnRow,
  type RowOption,
  rowText,
} from './fields';
import { useSameElement } from './useSameElement';

interface FieldRowsProps<Values> {
  of: Values;
  fields: readonly FormField<Values>[];
  /** Gets what the user changed. */
  change(changes: Partial<Values>): void;
  /** Gets values that the page fills in by itself. `change` by default. */
  fill?(changes: Partial<Values>): void;
  /** Gets the answer of a picker. `change` by default. */
  take?(answer: Partial<Values>): void;
}

/** So many values that can only be read stand in one low block. */
const LEAST_FACTS = 4;

/** Draws the rows of a form or of a document line. */
export function FieldRows<Values>(props: FieldRowsProps<Values>) {
  const { of: values, fields, change, fill = change, take = change } = props;
  // A row that says how it is filled, or that it must be, stays a row.
  const isFact = (field?: FormField<Values>) =>
    field?.kind === 'shown' && (field.hint ?? '--') === '--' && !isStarred(field, values);
  // A run is either facts only or a single other field, so looking at its first member is enough.
  // Shown A, shown B, text C, shown D give [A, B], [C], [D].
  const runs: FormField<Values>[][] = [];
  // Hidden fields are dropped before the grouping, so one that lies between two facts does not
  // split their run.
  for (const field of fields.filter(field => isRowShown(field, values))) {
    const last = runs.at(-1);
    if (isFact(field) && isFact(last?.[0])) last!.push(field);
    else runs.push([field]);
  }
  return runs.flatMap(run => {
    // Four facts in a row make a block, three stay ordinary rows. Runs of other fields have length
    // one and never get here.
    if (run.length >= LEAST_FACTS) return <Facts key={`facts ${run[0]!.label}`} of={values} fields={run} />;
    return run.map(field => {
      const Row = field.kind === 'own' ? OwnFieldRow : KitRow;
      // The key is made of kind and label, not of the position, so a row keeps its focus and state
      // when rows above it appear or vanish. Two fields of one kind therefore need different
      // labels.
      return <Row key={`${field.kind} ${field.label}`} {...{ field, values, change, fill, take }} />;
    });
  });
}

/** Drawn again only if one of its texts has changed, so that typing stays quick. */
function Facts<Values>({ of: values, fields }: { of: Values; fields: readonly FormField<Values>[] }) {
  // The JSON text is the memo's only dependency: new objects with equal content give an equal
  // string. The block is built from this string alone, so it can't show outdated values.
  const texts = JSON.stringify(fields.map(field => [field.label, rowText(field, values)]));
  return useMemo(() => {
    const all: [label: string, text: string][] = JSON.parse(texts);
    return (
      <div className="bg-white px-15">
        <div className="border-line border-b py-8">
          <FieldColumns of={all} fields={all.map(([label, text]) => [label, () => text])} />
        </div>
      </div>
    );
  }, [texts]);
}

interface FieldRowProps<Values> {
  field: FormField<Values>;
  values: Values;
  change(changes: Partial<Values>): void;
  fill(changes: Partial<Values>): void;
  take(answer: Partial<Values>): void;
}

/** Drawn again only if something in it has changed, so that typing stays quick. */
const KitRow = <Values,>(props: FieldRowProps<Values>) => {
  // `date` and `choice` wait for a picker, and `props.values` in their closures is then as old as
  // the draw that opened it. They read this ref afterwards instead.
  const newest = useRef(props.values);
  useLayoutEffect(() => {
    newest.current = props.values;
  });
  // The cast holds because 'own' fields go to `OwnFieldRow`; the other kinds return exactly one
  // element. `drawRow` is called as a function, so it must not use hooks.
  return useSameElement(drawRow(props, newest) as ReactElement<object>);
};

/** An own row can show anything, so it is drawn after every change. */
const OwnFieldRow = <Values,>(props: FieldRowProps<Values>) => drawRow(props);

/** `newest`: the values after a picker has closed. */
function drawRow<Values>(props: FieldRowProps<Values>, newest = { current: props.values }) {
  const { field, values, change, fill, take } = props;
  const isFor = isForValues(field, values);
  const text = rowText(field, values);
  const row = {
    title: field.label,
    required: isStarred(field, values),
    hint: isFor ? field.hint : '--',
    disabled: !isFor,
  };
  // The value and its follow-up changes leave in one call, so the caller never sees one without
  // the other. `more` is spread last and may replace the value itself.
  const put = (value: unknown, more?: Partial<Values>) =>
    change({ [field.key as PropertyKey]: value, ...more } as Partial<Values>);
  const takeWhenPicked = async (picked: Promise<Partial<Values> | undefined>) => {
    const answer = await picked;
    // A picker that ends without an answer changes nothing.
    if (answer) take(answer);
  };

  switch (field.kind) {
    case 'shown':
      return <SelectRow {...row} value={text} />;

    case 'text': {
      const { limit, keyboard, clean, follow } = field;
      const typed = { ...row, keyboard, clean, value: text };
      // `follow` gets the values from before this change, with the new text beside them.
      const onChange = (now: string) => put(now, follow?.(values, now));
      return limit ? (
        <LongTextRow {...typed} onChange={onChange} limit={limit} />
      ) : (
        <ShortTextRow {...typed} onChange={onChange} />
      );
    }

    // An empty text must become null, since `Number('')` is 0 and the row would show a quantity
    // that nobody entered.
    case 'quantity':
      return (
        <QuantityRow
          {...row}
          value={text === '' ? null : Number(text)}
          places={typeof field.places === 'function' ? field.places(values) : field.places}
          shownPlaces={field.shownPlaces}
          ignoresEmpty={field.ignoresEmpty}
          canBeNegative={field.canBeNegative}
          suffix={typeof field.unit === 'function' ? field.unit(values) : field.unit}
          limit={field.limit?.(values)}
          onChange={now => {
            const more = field.follow?.(values, now);
            put(now, more);
            // The returned function takes the change back. If `follow` also set an amount, both
            // the quantity and the amount return to what they were at this draw; other keys are
            // not touched.
            const changed = [field.key, ...Object.keys(more ?? {})] as (keyof Values)[];
            return () =>
              change(Object.fromEntries(changed.map(key => [key, values[key]])) as Partial<Values>);
          }}
        />
      );

    case 'date': {
      const { withTime, follow } = field;
      async function choose() {
        const now = await (withTime ? pickDateTime : pickDate)(`请选择${row.title}`, text);
        // `follow` must see what changed while the picker was open, hence the ref and not
        // `values`.
        if (now) put(now, follow?.(newest.current, now));
      }
      return (
        <SelectRow
          {...row}
          value={withTime ? showDateTime(text) : showDate(text)}
          onClick={isFor ? choose : undefined}
        />
      );
    }

    case 'choice': {
      const { options, textKey, ask = `请选择${row.title}`, follow } = field;
      // Compared as texts, so an option with the number 2 matches the text '2'.
      const isCurrent = ({ value }: RowOption) => String(value) === text;
      async function choose() {
        const all = typeof options === 'function' ? await busyHere(options(values)) : options;
        if (all?.length === 0) return notice.info(`暂无可选${row.title}`);
        const chosen = await pickOne(ask, all, ({ label }) => label, isCurrent);
        if (!chosen) return;
        const { current: now } = newest;
        // Choosing the current option again skips `follow`, so values that depend on the choice
        // are not reset. With 2 already set, choosing 2 only writes the value and its label again.
        const isOther = String(chosen.value) !== rowText(field, now);
        const more = {
          ...(textKey && { [textKey]: chosen.label }),
          ...(isOther && follow?.(now, chosen.value)),
        };
        put(chosen.value, more as Partial<Values>);
      }
      // Options from a function are not loaded while drawing, so the name must come from the
      // values under `textKey`. A fixed list is searched for the current value's label.
      const shown = typeof options === 'function' ? values[textKey!] : options.find(isCurrent)?.label;
      return <SelectRow {...row} value={shown as string | null} onClick={isFor ? choose : undefined} />;
    }

    case 'switch': {
      const onChange = (isOn: boolean) => put(isOn, field.follow?.(values, isOn));
      // A value that is null or not yet set is drawn as off.
      const control = (
        <Switch label={row.title} isOn={!!values[field.key]} disabled={!isFor} onChange={onChange} />
      );
      return (
        <InlineRow title={row.title} disabled={!isFor}>
          {control}
        </InlineRow>
      );
    }

    case 'picked': {
      // Answers of `pick`, `add` and `scan` can cover several keys and go to `take` as they are.
      // `cleared` is a ready set of changes and goes straight to `change`.
      const { pick, scan, add, cleared } = field;
      return (
        <SelectRow
          {...row}
          value={text}
          onClick={isFor ? () => takeWhenPicked(pick(values)) : undefined}
          onAdd={add && isFor ? () => takeWhenPicked(add(values)) : undefined}
          onClear={cleared && (() => change(cleared))}
          icon={scan && <ScanIcon className="size-18" />}
          onIconClick={scan && (() => takeWhenPicked(scan(values)))}
        />
      );
    }

    case 'own': {
      // Not used as a component: `draw` can be a new function after each change, and the row would then lose its focus.
      const draw = field.draw as (row: OwnRow<unknown, Values>) => ReactNode;
      const { title, required, disabled } = row;
      return draw({
        title,
        required,
        disabled,
        value: values[field.key],
        // Wrapped so that a second argument from the drawn control can't slip into `put` as
        // `more`.
        onChange: now => put(now),
        values,
        change,
        fill,
      });
    }
  }
}
