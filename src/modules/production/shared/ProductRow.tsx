import type { ReactNode } from 'react';
import { type Amount, amountOf } from '#/core/format/decimal';
import { formatDouble } from '#/core/format/formats';
import { toast } from '#/core/notices';
import { ProductDetailPage } from '#/modules/production/pages';
import { push } from '#/stack';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';

/** A quantity without zeros at its end. A missing one is 0. */
export const showQuantity = (quantity: Amount) => formatDouble(amountOf(quantity));

/** An empty label is left out. A tap on one with a `name` shows both: "批次号：DC01". */
type Label =
  string | { text: string; open(): unknown } | { text: string; name: string } | false | null | undefined;

interface ProductRowProps {
  name: string | null;
  /** If it is set, a tap on the name or on the label that equals `code` opens the product. */
  productId?: string | null;
  code?: string | null;
  labels?: readonly Label[];
  /** A second line of labels. */
  moreLabels?: readonly Label[];
  /** The large figure at the right. */
  figure?: ReactNode;
  /** Shown under the figure as "(7/1/0)". */
  shares?: readonly Amount[];
}

/** A product, a material or a process, with its quantities. */
export function ProductRow({ name, productId, code, labels, moreLabels, figure, shares }: ProductRowProps) {
  const open = productId ? () => push(ProductDetailPage, { productId }) : undefined;
  return (
    <div className="flex items-center gap-12 border-line border-b py-10 last:border-b-0">
      <div className="min-w-0 flex-1">
        {open ? <Link open={open}>{name || '--'}</Link> : <h3 className="text-14">{name}</h3>}
        <Labels
          labels={labels?.map(label => (open && code && label === code ? { text: code, open } : label))}
        />
        <Labels labels={moreLabels} />
      </div>
      <div className="max-w-2/5 shrink-0 text-right">
        <p className="text-17 font-medium">{figure}</p>
        {shares && <p className="text-12 text-faint">({shares.map(showQuantity).join('/')})</p>}
      </div>
    </div>
  );
}

/** A text that opens a page. */
export const Link = ({ open, children }: { open(): unknown; children: ReactNode }) => (
  <button className="roomy pressable text-left text-brand underline underline-offset-2" onClick={open}>
    {children}
  </button>
);

function Labels({ labels = [] }: { labels?: readonly Label[] }) {
  const box = 'rounded-4 border px-5 text-11 leading-18';
  if (!labels.some(Boolean)) return null;
  return (
    <div className="mt-5 flex flex-wrap gap-4">
      {labels.map((label, index) => {
        if (!label) return null;
        if (typeof label === 'string')
          return (
            <span key={index} className={`${box} border-off text-soft`}>
              {label}
            </span>
          );
        return 'name' in label ? (
          <button
            key={index}
            aria-label={`${label.name}：${label.text}`}
            className={`${box} relative border-off text-soft`}
            onClick={() => toast(`${label.name}：${label.text}`)}
          >
            {label.text}
          </button>
        ) : (
          <button
            key={index}
            className={`${box} roomy pressable border-brand text-brand`}
            onClick={label.open}
          >
            {label.text}
          </button>
        );
      })}
    </div>
  );
}

interface ProductRowsProps<Row> {
  rows: readonly Row[];
  children(row: Row): ProductRowProps;
}

/** A card with one `ProductRow` for each row, for a tab of a detail page. */
export function ProductRows<Row>({ rows, children: propsOf }: ProductRowsProps<Row>) {
  if (!rows.length) return <Empty />;
  return (
    <div className="mt-10">
      <Card>
        <div className="-my-10">
          {rows.map((row, index) => (
            <ProductRow key={index} {...propsOf(row)} />
          ))}
        </div>
      </Card>
    </div>
  );
}
