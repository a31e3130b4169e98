import {
  type CSSProperties,
  memo,
  startTransition,
  useDeferredValue,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { FieldColumns } from '#/kit/detail/FieldColumns';
import { NumberedRow } from '#/ui/form/NumberedRow';
import { FieldRows } from './FieldRows';
import type { Form } from './Form';
import type { FormField } from './fields';
import { changesIn, type Lines, lineKey, linesOf } from './lines';
import { lineFieldsOf, lineName, linesIn, type PlainLines } from './sections';

/** So many lines are drawn when the page opens. They fill a screen. */
const LINES_AT_ONCE = 4;
/** The others follow in steps of so many lines. Taps and typing are handled between the steps. */
const LINES_PER_STEP = 10;

// The height of a line is guessed from these until it has been on the screen.
const FRAME_HEIGHT_PX = 90;
const INFO_HEIGHT_PX = 11;
const ROW_HEIGHT_PX = 37;

const STRESSED = ['可用库存'];

interface LineRowsProps<Values extends object> {
  section: PlainLines<Values>;
  form: Form<Values>;
}

/** The lines of a document. A change draws only its own line again, so typing stays quick with hundreds of lines. */
export function LineRows<Values extends object>({ section, form }: LineRowsProps<Values>) {
  const all = linesIn(section, form.values);
  const lines = useMemo(() => linesInForm(section, form), [section, form]);
  const fields = useLineFields(section, form);
  const drawnCount = useDrawnCount(all.length);
  return (
    // No flex box: the browser would measure all lines again after each typed digit.
    <div className="space-y-10">
      {all.map((line, index) => (
        <LineRow
          key={lineKey(line)}
          name={lineName(section, index)}
          line={line}
          lines={lines}
          section={section}
          fields={fields}
          isDrawn={index < drawnCount}
        />
      ))}
    </div>
  );
}

interface MadeRows {
  fields: unknown;
  /** The values of the head that the rows have read, by their keys. */
  read: Map<PropertyKey, unknown>;
  rows: readonly FormField<any>[];
}

/**
 * The rows of a line. They are made again when a value of the head changes that they have read. Then all lines are drawn
 * again in the background.
 */
function useLineFields<Values extends object>(section: PlainLines<Values>, form: Form<Values>) {
  const { fields, lines } = section;
  const last = useRef<MadeRows>(undefined);
  const headValue = (key: PropertyKey) => form.values[key as keyof Values];
  const isSame = ({ read, ...made }: MadeRows) =>
    made.fields === fields && [...read].every(([key, value]) => Object.is(value, headValue(key)));
  if (!last.current || !isSame(last.current)) {
    const read: MadeRows['read'] = new Map();
    // A tap on a row can read a value much later, so it gets the newest one.
    const get = (_: Values, key: PropertyKey) => {
      if (key !== lines && !read.has(key)) read.set(key, headValue(key));
      return headValue(key);
    };
    last.current = {
      fields,
      read,
      rows: lineFieldsOf(section, { values: new Proxy(form.values, { get }) }),
    };
  }
  return useDeferredValue(last.current.rows);
}

/** How many lines are drawn. It grows step by step, until there is also room for a few new lines. */
function useDrawnCount(lineCount: number) {
  const [count, setCount] = useState(LINES_AT_ONCE);
  useEffect(() => {
    if (count >= lineCount + LINES_AT_ONCE) return;
    const timer = setTimeout(() => startTransition(() => setCount(count + LINES_PER_STEP)));
    return () => clearTimeout(timer);
  }, [count, lineCount]);
  return count;
}

/** The lines under the section's key. Changing them changes the form. */
export const linesInForm = <Values extends object>(section: PlainLines<Values>, form: Form<Values>) =>
  linesOf(
    () => linesIn(section, form.values),
    all => form.change({ [section.lines]: all } as Partial<Values>),
  );

/** Scrolls to a line, as soon as it is on the page. */
export const scrollToLine = (line: object, block: 'start' | 'end' = 'start') =>
  requestAnimationFrame(() => document.getElementById(elementId(line))?.scrollIntoView({ block }));

const elementId = (line: object) => `line-${lineKey(line)}`;

type NamedProduct = { [Key in 'productName' | 'auxiliaryAttributeName' | 'skuName']?: string | null };

/** The attributes tell lines of one product apart: "工作服 XL". */
function productOf({ productName, auxiliaryAttributeName, skuName }: NamedProduct) {
  const attributes = auxiliaryAttributeName || skuName;
  return attributes && attributes !== productName ? `${productName ?? ''} ${attributes}` : productName;
}

interface LineRowProps {
  name: string;
  line: object;
  lines: Lines<object>;
  section: PlainLines<any>;
  fields: readonly FormField<any>[];
  /** While it is false, an empty box keeps the line's place, so that the sections below don't move. */
  isDrawn: boolean;
}

/** The browser skips lines that are out of sight. */
const LineRow = memo(function LineRow({ name, line, lines, section, fields, isDrawn }: LineRowProps) {
  const { info, rowsAboveInfo = 0, fixed, subject = productOf } = section;
  const change = (changes: object) => lines.change(line, changes);
  const take = (answer: object) => change(changesIn(answer, line));
  const height = FRAME_HEIGHT_PX + (info?.length ?? 0) * INFO_HEIGHT_PX + fields.length * ROW_HEIGHT_PX;
  if (!isDrawn) return <div id={elementId(line)} className="bg-card" style={{ height }} />;
  return (
    <div
      id={elementId(line)}
      className="skipped-out-of-sight scroll-mb-104"
      style={{ '--guessed-height': `${height}px` } as CSSProperties}
    >
      <NumberedRow
        title={name}
        subject={subject(line)}
        onDelete={fixed ? undefined : () => lines.remove(line)}
      >
        {rowsAboveInfo > 0 && (
          <FieldRows of={line} fields={fields.slice(0, rowsAboveInfo)} change={change} take={take} />
        )}
        {info && (
          <div className="mx-15 border-line border-b py-6">
            <FieldColumns of={line} fields={info as []} stressed={STRESSED} />
          </div>
        )}
        <FieldRows of={line} fields={fields.slice(rowsAboveInfo)} change={change} take={take} />
      </NumberedRow>
    </div>
  );
});
