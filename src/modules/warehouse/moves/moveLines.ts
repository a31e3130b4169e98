import { showDate } from '#/core/format/dates';
import { fixed } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import type { Field } from '#/kit/detail/Field';
import type { FormField } from '#/kit/form/fields';
import { lineKey } from '#/kit/form/lines';
import {
  batchNumbers,
  hasBatches,
  hasSerials,
  inSeveralBatches,
  SelectPublicStockSumPage,
  SelectWarehouseLocationsPublicPage,
  stockRows,
  withUnit,
} from '#/modules/stock';
import { productFields, productInfoFields } from '#/modules/warehouse/documents/documentFields';
import { unitsOfLine } from '#/modules/warehouse/documents/rules/requestLine';
import { push } from '#/stack';
import { lengthOf } from '#/ui/inputs/typing';
import { pickText } from '#/ui/overlays/overlays';
import type { MoveOrderLine } from './records/moves';
import {
  type MoveLine,
  moveMeasure,
  moveStock,
  serialsOfLines,
  withMoveQuantity,
  withMoveUnit,
  withOtherProduct,
  withTargetPlace,
} from './rules/moveLine';
import { WarehouseInternalMoveSerialNumberPage } from './WarehouseInternalMoveSerialNumberPage';

// The fields and rows of a move's lines.

const MAX_REMARK_CHARACTERS = 500;

/** The row limits typing, but a remark from the server may be too long. */
export const remarkProblem = (remark: string | null | undefined, before = '') =>
  lengthOf(remark ?? '') > MAX_REMARK_CHARACTERS && `${before}备注不能超过500个字符`;

/** A line on the detail page. */
export const moveLineDetail: readonly Field<MoveOrderLine>[] = [
  ...productFields('auxiliaryAttributeName'),
  ['辅助单位数量', 'auxiliaryUnitQuantity', formatReal],
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', 'basicUnitQuantity', formatReal],
  ['移出库位', 'outWarehouseLocationName'],
  ['移入库位', 'inWarehouseLocationName'],
  ['批次号', ({ batchNos }) => batchNumbers(batchNos) || null],
  ['序列号', ({ sequenceNos }) => sequenceNos.length || null],
  ['生产日期', 'produceDate', showDate],
  ['到期日', 'expirationDate', showDate],
];

/** What the form shows above the rows of a line. */
export const moveLineInfo: readonly Field<MoveLine>[] = [
  ...productInfoFields,
  ['可用库存', line => withUnit(line.availableStockCount, line.basicUnitName)],
  ['保质期', 'qualityGuaranteePeriod'],
  ['保质期单位', 'qualityGuaranteePeriodUnit'],
  ['辅助单位数量', 'moveQuantity'],
  ['基本单位数量', 'basicUnitQuantity', formatReal],
  ['基本单位', 'basicUnitName'],
  ['换算率', 'conversionRate'],
  ['移动产品体积', line => fixed(moveMeasure(line, 'volume'), 4)],
  ['移动产品重量', line => fixed(moveMeasure(line, 'weight'), 4)],
  ['移动成本', 'monetaryCostText'],
];

/** Lets the user choose one product that is available in the warehouse. */
export async function pickProductToMove(warehouseId: string | null) {
  if (!warehouseId) return void notice.info('请先选择指定仓库');
  return (await push(SelectPublicStockSumPage, { warehouseId, boolAvailableStockCount: true })) ?? undefined;
}

const ofLine = (message: string) => `第{number}条分录：${message}`;

interface MoveOfLines {
  warehouseId: string | null;
  /** The order that is being edited, if any. */
  orderId: string | null;
  allLines(): readonly MoveLine[];
}

export function moveLineRows({ warehouseId, orderId, allLines }: MoveOfLines): FormField<MoveLine>[] {
  const serialsOfOthers = (line: MoveLine) =>
    new Set(serialsOfLines(allLines().filter(other => lineKey(other) !== lineKey(line))));

  const { place, batch, produceDate, expirationDate, serials } = stockRows(moveStock, {
    warehouseId,
    orderId,
    noPlace: '请选择移出库位',
    datesQuery: line => (hasBatches(line) ? {} : { batchNo: null }),
    needsPlace: (line, step) => step !== 'serials' || !!line.productFeature?.isWarehouseArea,
    serialsQuery: line => ({
      warehouseLocationIds: [moveStock.read(line).place?.id ?? ''],
      ...inSeveralBatches(line.batchNos),
    }),
    serialRules: line => ({ occupiedSequenceNos: serialsOfOthers(line), requireSelection: true }),
    async askSerials(line, pickFromStock) {
      const way = await pickText('序列号', ['选择序列号', '创建序列号']);
      if (way === undefined) return undefined;
      if (way === 0) return pickFromStock();
      return push(WarehouseInternalMoveSerialNumberPage, {
        sequences: serialsOfLines([line]),
        occupiedSequenceNos: serialsOfOthers(line),
      });
    },
  });

  async function pickProduct(line: MoveLine) {
    const stock = await pickProductToMove(warehouseId);
    return stock && stock.skuId !== line.skuId ? withOtherProduct(line, stock) : undefined;
  }

  async function pickTarget(line: MoveLine) {
    const target = await push(SelectWarehouseLocationsPublicPage, { warehouseId, isEnable: true });
    if (!target) return undefined;
    return withTargetPlace(line, {
      id: target.id ?? '',
      name: target.name ?? target.warehouseLocationName ?? '',
    });
  }

  const hint = '请选择';
  return [
    { kind: 'picked', label: '产品编码', key: 'productCode', pick: pickProduct },
    {
      kind: 'picked',
      label: '移入库位',
      key: 'inWarehouseLocationName',
      must: ofLine('请选择移入库位'),
      pick: pickTarget,
    },
    { ...place, hint, label: '移出库位', must: ofLine('请选择移出库位') },
    { ...batch, hint, text: ({ batchNos }) => batchNumbers(batchNos), must: ofLine('请选择批次') },
    { ...produceDate, hint, must: ofLine('请选择生产日期') },
    { ...expirationDate, hint, must: ofLine('请选择到期日') },
    { ...serials, hint: '0个', must: ofLine('请选择序列号') },
    {
      kind: 'quantity',
      label: '移动数量',
      key: 'moveQuantity',
      must: ofLine('请输入移动数量'),
      unit: ({ auxiliaryUnitName }) => auxiliaryUnitName,
      isFor: line => !hasSerials(line),
      follow: withMoveQuantity,
    },
    { kind: 'picked', label: '辅助单位', key: 'auxiliaryUnitName', pick: pickUnit },
    {
      kind: 'text',
      label: '备注',
      key: 'remark',
      limit: MAX_REMARK_CHARACTERS,
      check: ({ remark }) => remarkProblem(remark, ofLine('')),
    },
  ];
}

async function pickUnit(line: MoveLine) {
  const unit = await pickOne(
    '辅助单位',
    unitsOfLine(line),
    ({ fromUnitName }) => fromUnitName ?? '',
    ({ fromUnitId }) => fromUnitId === line.auxiliaryUnitId,
  );
  return unit?.fromUnitId ? withMoveUnit(line, unit) : undefined;
}
