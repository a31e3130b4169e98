import type { ReactNode } from 'react';
import { showDate } from '#/core/dates';
import { notice } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import { busyHere } from '#/kit/load/busyHere';
import { ClickItem } from '#/ui/form/ClickItem';
import { FormTextField } from '#/ui/form/FormTextField';
import { FormTextFromFieldOne } from '#/ui/form/FormTextFromFieldOne';
import { QuantityRow } from '#/ui/form/QuantityRow';
import { ScanIcon } from '#/ui/icons';
import { pickDate } from '#/ui/overlays';
import { type FormField, isForValues, mustOf, type OwnRow, textOf } from './fields';

interface FieldRowsProps<Values> {
  of: Values;
  fields: readonly FormField<Values>[];
  /** Takes over what the user changed. */
  change(changes: Partial<Values>): void;
  /** Takes over what the page found out by itself. The same as `change` unless given. */
  fill?(changes: Partial<Values>): void;
}

/** Draws the rows of a form or of a document line. */
export function FieldRows<Values>({ of: values, fields, change, fill = change }: FieldRowsProps<Values>) {
  return fields.map(field => (
    <FieldRow key={field.label} field={field} values={values} change={change} fill={fill} />
  ));
}

interface FieldRowProps<Values> {
  field: FormField<Values>;
  values: Values;
  change(changes: Partial<Values>): void;
  fill(changes: Partial<Values>): void;
}

function FieldRow<Values>({ field, values, change, fill }: FieldRowProps<Values>) {
  const isFor = isForValues(field, values);
  const text = textOf(field, values);
  const row = {
    title: field.label,
    required: !!mustOf(field, values),
    hint: isFor ? field.hint : '--',
    disabled: !isFor,
  };
  const put = (value: unknown, more?: Partial<Values>) =>
    change({ [field.key as PropertyKey]: value, ...more } as Partial<Values>);
  const take = async (answer: Promise<Partial<Values> | undefined>) => {
    const changes = await answer;
    if (changes) change(changes);
  };

  switch (field.kind) {
    case 'shown':
      return <ClickItem {...row} value={text} />;

    case 'text': {
      const { limit, clean, follow } = field;
      const typed = { ...row, clean, value: text };
      const onChange = (now: string) => put(now, follow?.(values, now));
      return limit ? (
        <FormTextField {...typed} onChange={onChange} lines={5} limit={limit} />
      ) : (
        <FormTextFromFieldOne {...typed} onChange={onChange} />
      );
    }

    case 'quantity':
      return (
        <QuantityRow
          {...row}
          value={text === '' ? null : Number(text)}
          places={field.places}
          most={field.most?.(values)}
          onChange={now => put(now, field.follow?.(values, now))}
        />
      );

    case 'date': {
      async function choose() {
        const now = await pickDate(`请选择${row.title}`, text);
        if (now) put(now, field.kind === 'date' ? field.follow?.(values, now) : undefined);
      }
      return <ClickItem {...row} value={showDate(text)} onClick={isFor ? choose : undefined} />;
    }

    case 'choice': {
      const { options, textKey, follow } = field;
      async function choose() {
        const all = await busyHere(options());
        if (all?.length === 0) return notice.info(`暂无可选${row.title}`);
        const chosen = await pickOne(
          `请选择${row.title}`,
          all,
          ({ label }) => label,
          ({ value }) => String(value) === text,
        );
        if (chosen)
          put(chosen.value, {
            [textKey]: chosen.label,
            ...follow?.(values, chosen.value),
          } as Partial<Values>);
      }
      return (
        <ClickItem {...row} value={values[textKey] as string | null} onClick={isFor ? choose : undefined} />
      );
    }

    case 'picked': {
      const { pick, scan } = field;
      return (
        <ClickItem
          {...row}
          value={text}
          onClick={isFor ? () => take(pick(values)) : undefined}
          icon={scan && <ScanIcon className="size-18" />}
          onIconClick={scan && (() => take(scan(values)))}
        />
      );
    }

    case 'own': {
      // Called as a function: a component that is made anew with every change would lose its focus.
      const draw = field.draw as (row: OwnRow<unknown, Values>) => ReactNode;
      const { title, required } = row;
      return draw({ title, required, value: values[field.key], onChange: now => put(now), values, fill });
    }
  }
}
