import { useDeferredValue } from 'react';
import type { Field } from '#/kit/detail/Field';
import { FieldColumns } from '#/kit/detail/FieldColumns';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';

/** So many lines are drawn at once. The others follow without blocking the screen. */
const LINES_AT_ONCE = 5;

interface LineCardsProps<Line> {
  lines: readonly Line[];
  fields: readonly Field<Line>[];
}

/** The lines of a document on its detail page. The browser skips those that are out of sight. */
export function LineCards<Line>({ lines, fields }: LineCardsProps<Line>) {
  const count = useDeferredValue(lines.length, LINES_AT_ONCE);
  if (!lines.length) return <Empty />;
  return lines.slice(0, count).map((line, index) => (
    <div key={index} className="skipped-out-of-sight [--guessed-height:230px]">
      <div className="mt-10">
        <Card>
          <h2 className="mb-8 text-15 font-medium">{`产品分录${index + 1}/${lines.length}`}</h2>
          <FieldColumns of={line} fields={fields} />
        </Card>
      </div>
    </div>
  ));
}
