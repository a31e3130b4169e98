import { type ReactNode, useState } from 'react';
import { TextButton } from '#/ui/buttons/TextButton';
import { NumberedRow } from '#/ui/form/NumberedRow';
import { PlusIcon } from '#/ui/icons';

import { useNewRowInSight } from './useNewRowInSight';

export const MAX_REPEATED_ROWS = 5;

interface RepeatedRowsProps<Row> {
  /** With it the section has a head, where rows are added. */
  title?: string;
  /** Shown above each row, with its number. */
  rowTitle: string;
  /** If it is empty, one blank row is shown. */
  value: readonly Row[];
  onChange(rows: Row[]): void;
  blank: Row;
  children(row: Row, change: (row: Row) => void): ReactNode;
}

/** One to five rows of the same kind, which the user adds and deletes. */
export function RepeatedRows<Row>({
  title,
  rowTitle,
  onChange,
  blank,
  children,
  ...props
}: RepeatedRowsProps<Row>) {
  const rows = props.value.length ? props.value : [blank];
  const box = useNewRowInSight(rows.length);
  const [keys, setKeys] = useState<readonly number[]>([]);
  // A deleted row's key is removed too, so that the other rows keep their input fields.
  const keyOf = (index: number) => keys[index] ?? (keys.at(-1) ?? 0) + 1 + index - keys.length;

  function remove(index: number) {
    setKeys(rows.map((_, at) => keyOf(at)).filter((_, at) => at !== index));
    onChange(rows.filter((_, at) => at !== index));
  }

  return (
    <div className="bg-card">
      {title && (
        <div className="flex h-44 items-center justify-between px-15">
          {title}
          {rows.length < MAX_REPEATED_ROWS && (
            <TextButton onClick={() => onChange([...rows, blank])}>
              新增
              <PlusIcon className="size-16" />
            </TextButton>
          )}
        </div>
      )}
      <div ref={box}>
        {rows.map((row, index) => (
          <NumberedRow
            key={keyOf(index)}
            title={`${rowTitle} ${index + 1}`}
            onDelete={rows.length > 1 ? () => remove(index) : undefined}
          >
            {children(row, changed => onChange(rows.map((other, at) => (at === index ? changed : other))))}
          </NumberedRow>
        ))}
      </div>
    </div>
  );
}
