import { useEffect, useEffectEvent, useRef } from 'react';
import { showDate } from '#/core/format/dates';
import type { FormField, OwnRow } from '#/kit/form/fields';
import { push } from '#/stack';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { pickDate } from '#/ui/overlays/overlays';
import { type BatchNumbered, reportTypedBatchNumber, typedBatchNumber } from './batchNumbers';
import { type EnteredSerial, enterSerials } from './enterSerials';
import { SelectWarehouseLocationsPublicPage } from './pages';
import type { WarehouseLocation } from './records/warehouses';
import { refusalOfNewSerial } from './requests';
import { expiryDate, type ShelfLifeRule } from './rules/expiryDate';
import { hasBatches, hasSerials, hasShelfLife, type ManagedLine, serialCount } from './rules/managed';
import { scanPlaceFor } from './scans';

/** Where the goods of a line are put. */
export interface PlacedLine {
  skuId: string | null;
  warehouseLocationId?: string | null;
  warehouseLocationName?: string | null;
  warehouseAreasId?: string | null;
  warehouseAreasName?: string | null;
}

/** A line whose goods enter the warehouse. */
export interface EnteringLine extends PlacedLine, BatchNumbered {
  productCode: string | null;
  skuCode: string | null;
  /** Lines of a saved document have their shelf life in here. */
  productFeature?: (ManagedLine['productFeature'] & { productShelfLife?: ShelfLifeRule | null }) | null;
  productShelfLife?: ShelfLifeRule | null;
  produceDate?: string | null;
  expirationDate?: string | null;
  sequenceNos: readonly EnteredSerial[];
}

export interface InboundOptions<Line> {
  warehouseId: string | null;
  /** The largest number of serial numbers. Null for no limit. */
  mostSerials(line: Line): number | null | undefined;
  /** The figures of a line with `count` serial numbers. Each is one basic unit. */
  followSerials(line: Line, count: number): Partial<Line>;
  /** The expiry date for a production date. `expiryDate` by default. */
  expiry?: typeof expiryDate;
  /** The document is saved already. A typed batch number is then not reported. */
  isEdit?: boolean;
}

/** The row "指定库位" of goods that come in: any place of the warehouse, picked or scanned. */
export function inboundPlaceRow<Line extends PlacedLine>(
  warehouseId: string | null,
  nameOf = (place: WarehouseLocation) => place.name,
): FormField<Line> {
  const asked = ({ skuId }: PlacedLine) => ({ warehouseId: warehouseId ?? '', skuId: skuId ?? '' });
  const placed = (place: WarehouseLocation | null | undefined) =>
    place
      ? ({
          warehouseLocationId: place.id,
          warehouseLocationName: nameOf(place),
          warehouseAreasId: place.warehouseAreasId,
          warehouseAreasName: place.warehouseAreaName,
        } as Partial<Line>)
      : undefined;
  return {
    kind: 'picked',
    label: '指定库位',
    hint: '点击选择',
    must: '请选择{line}库位',
    text: line => line.warehouseLocationName,
    pick: async line =>
      placed(await push(SelectWarehouseLocationsPublicPage, { ...asked(line), isLocationLog: true })),
    scan: async line => placed(await scanPlaceFor(asked(line))),
  };
}

/** The rows of a line that enters the warehouse: 指定库位, 批次号, 序列号, 生产日期 and 到期日. */
export function inboundRows<Line extends EnteringLine>(options: InboundOptions<Line>): FormField<Line>[] {
  const { warehouseId, mostSerials, followSerials, expiry = expiryDate } = options;
  const serials: FormField<Line> = {
    kind: 'picked',
    label: '序列号',
    hint: '点击选择',
    must: '请添加{line}序列号',
    text: line => serialCount(line.sequenceNos),
    isFor: hasSerials,
    async pick(line) {
      const sequenceNos = await enterSerials<EnteredSerial>({
        sequenceNos: line.sequenceNos,
        waitQuantity: mostSerials(line),
        check: async (sequenceNo, signal) => (await refusalOfNewSerial(sequenceNo, signal)) ?? { sequenceNo },
      });
      return sequenceNos && { sequenceNos, ...followSerials({ ...line, sequenceNos }, sequenceNos.length) };
    },
  };
  // These rows change only values that every entering line has.
  const [batch, ...dates] = commonRows(expiry, options.isEdit) as unknown as FormField<Line>[];
  return [inboundPlaceRow(warehouseId), batch!, serials, ...dates];
}

const commonRows = (expiry: typeof expiryDate, isEdit = false): readonly FormField<EnteringLine>[] => [
  {
    kind: 'own',
    label: '批次号',
    key: 'batchNo',
    must: '请输入{line}批次号',
    isFor: hasBatches,
    draw: row => <BatchNumberRow {...row} isEdit={isEdit} />,
  },
  {
    kind: 'own',
    label: '生产日期',
    key: 'produceDate',
    draw: row => <ProduceDateRow {...row} expiry={expiry} />,
  },
  {
    kind: 'own',
    label: '到期日',
    key: 'expirationDate',
    draw: ({ title, value, values }) => (
      <SelectRow title={title} required={hasShelfLife(values)} hint="--" value={showDate(value)} />
    ),
  },
];

type TextRow = OwnRow<string | null | undefined, EnteringLine>;

const batchCharacters = (text: string) => text.replace(/[^\w-]/g, '');

/** A typed number is reported once, when the user leaves the row or the page. */
function BatchNumberRow(row: TextRow & { isEdit: boolean }) {
  const { title, required, disabled, value, values: line, change, isEdit } = row;
  const isUnreported = useRef(false);
  function report() {
    if (isUnreported.current) void reportTypedBatchNumber(line);
    isUnreported.current = false;
  }
  const reportAtEnd = useEffectEvent(report);
  useEffect(() => () => reportAtEnd(), []);
  return (
    <div onBlur={report}>
      <ShortTextRow
        title={title}
        required={required}
        disabled={disabled}
        hint={disabled ? '--' : '请输入'}
        clean={batchCharacters}
        value={value}
        onChange={text => {
          if (isEdit) return change({ batchNo: text });
          isUnreported.current = true;
          change(typedBatchNumber(line, text));
        }}
      />
    </div>
  );
}

/** The expiry date follows at once. `batchNumberRenewal` brings a new batch number. */
function ProduceDateRow({
  title,
  value,
  values: line,
  change,
  expiry,
}: TextRow & { expiry: typeof expiryDate }) {
  async function choose() {
    const made = await pickDate(`请选择${title}`, showDate(value));
    if (!made) return;
    const rule = line.productShelfLife ?? line.productFeature?.productShelfLife;
    change({ produceDate: made, expirationDate: expiry(made, rule) });
  }

  return (
    <SelectRow
      title={title}
      required={hasShelfLife(line)}
      hint="点击选择"
      value={showDate(value)}
      onClick={choose}
    />
  );
}
