import { withBreaks } from '#/ui/rows/withBreaks';
import { type Field, shownValue } from './Field';

interface FieldColumnsProps<Subject> {
  of: Subject;
  fields: readonly Field<Subject>[];
  /** The labels of the values that the user looks for first. */
  stressed?: readonly string[];
}

/** Many short values in two columns, in their order from left to right. A long value takes the whole width. */
export function FieldColumns<Subject>({ of, fields, stressed }: FieldColumnsProps<Subject>) {
  return (
    <div className="flex flex-wrap text-12 leading-20">
      {fields.map(field => {
        const [label] = field;
        const value = shownValue(of, field);
        const isMissing = value == null || value === '';
        const look = isMissing
          ? 'text-faint'
          : stressed?.includes(label)
            ? 'text-14 font-medium text-brand'
            : 'text-ink';
        return (
          <div key={label} className="flex min-w-1/2 gap-6 pr-6">
            <span className="min-w-48 shrink-0 text-faint">{label}</span>
            <span className={`min-w-0 ${look}`}>{isMissing ? '--' : withBreaks(value)}</span>
          </div>
        );
      })}
    </div>
  );
}
