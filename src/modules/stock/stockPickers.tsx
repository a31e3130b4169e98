import { showDate } from '#/core/format/dates';
import type { ListDefinition } from '#/kit/list/definition';
import { manyPicker, onePicker } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { LocationStock, StockRow } from './records/stock';
import { STOCKS_PATH } from './requests';
import { availableField, stockCard } from './stockCard';

// The first three pickers get only the id and the name of their `current` row.
// If the user confirms before that row is loaded, the picker answers `current` unchanged.

/** Which stock is asked for. */
export interface StockQuery {
  warehouseId: string | null;
  productId: string;
  skuId: string;
  /** The edited document and line, of any kind. The stock that they have locked counts as available. */
  saleOutboundOrderId?: string | null;
  saleOutboundOrderProductId?: string | null;
}

export interface BatchQuery extends StockQuery {
  warehouseLocationIds: readonly (string | null)[];
  isEdit: boolean;
}

export interface DatesQuery extends StockQuery {
  warehouseLocationId: string | null;
  batchNo: string | null;
  conversionRate?: number | null;
  auxiliaryUnitName?: string | null;
}

export interface StockSumQuery {
  warehouseId: string;
  /** Leaves out what is not available. */
  boolAvailableStockCount?: boolean;
}

export const stockQueryBody = (query: StockQuery) => ({
  warehouseId: query.warehouseId,
  productId: query.productId,
  skuId: query.skuId,
  ...(query.saleOutboundOrderId && { saleOutboundOrderId: query.saleOutboundOrderId }),
  saleOutboundOrderProductId: query.saleOutboundOrderProductId ?? null,
  boolAvailableStockCount: true,
});

export const SelectWarehouseLocationsPage = onePicker<Partial<LocationStock>, StockQuery>({
  title: '选择库位',
  search: { hint: '请输入库位名称库位编码', name: 'warehouseLocationCodeOrName' },
  keyOf: ({ warehouseLocationId }) => warehouseLocationId,
  load: pagedRows(`${STOCKS_PATH}warehouselocation-list`, LocationStock, stockQueryBody),
  Card: stockCard<Partial<LocationStock>>({
    stressed: ['可用库存'],
    title: ({ warehouseLocationName }) => warehouseLocationName,
    fields: [
      ['库位编码', 'warehouseLocationCode'],
      ['产品名称', 'productName'],
      ['产品编码', 'productCode'],
      availableField,
      ['批次', 'batchNo'],
      ['序列号', 'serialNumbers'],
    ],
  }),
});

export const SelectBatchPage = onePicker<Partial<StockRow>, BatchQuery>({
  title: '选择批次',
  search: { hint: '请输入批次号', name: 'batchNoStr' },
  load: pagedRows<StockRow, BatchQuery>(
    ({ isEdit }) => `${STOCKS_PATH}${isEdit ? 'outbound-edit-batchnolist' : 'public-stock-list'}`,
    StockRow,
    query => ({ ...stockQueryBody(query), warehouseLocationId: query.warehouseLocationIds }),
  ),
  Card: stockCard<Partial<StockRow>>({
    stressed: ['批次号', '可用库存'],
    title: ({ warehouseLocationName }) => warehouseLocationName,
    fields: [
      ['库位编码', 'warehouseLocationCode'],
      ['产品名称', 'productName'],
      ['产品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['条形码', 'barcode'],
      ['批次号', 'batchNo'],
      availableField,
      ['基本单位', 'basicUnitName'],
      ['序列号', 'serialNumbers'],
      ['过期日期', 'expirationDate', showDate],
      ['生产日期', 'produceDate', showDate],
      ['入库日期', 'warehousingDate', showDate],
    ],
  }),
});

export const SelectProduceDatePage = onePicker<Partial<StockRow>, DatesQuery>({
  title: '选择保质期',
  load: pagedRows<StockRow, DatesQuery>(`${STOCKS_PATH}outbound-edit-datetimelist`, StockRow, query => ({
    ...stockQueryBody(query),
    warehouseLocationId: query.warehouseLocationId,
    batchNo: query.batchNo,
    ...(query.conversionRate != null && { conversionRate: query.conversionRate }),
    ...(query.auxiliaryUnitName && { auxiliaryUnitName: query.auxiliaryUnitName }),
  })),
  Card: stockCard<Partial<StockRow>>({
    stressed: ['生产日期', '过期日期', '可用库存'],
    title: ({ productName }) => productName,
    fields: [
      ['商品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['条形码', 'barcode'],
      availableField,
      ['基本单位', 'basicUnitName'],
      ['序列号', 'serialNumbers'],
      ['生产日期', 'produceDate', showDate],
      ['过期日期', 'expirationDate', showDate],
      ['保质期单位', 'qualityGuaranteePeriodUnit'],
      ['保质期', 'qualityGuaranteePeriod'],
      ['入库日期', 'warehousingDate', showDate],
    ],
  }),
});

/** What a warehouse holds. A SKU can have several rows. */
const stockSums: ListDefinition<StockRow, StockSumQuery, {}> = {
  title: '选择产品',
  search: { hint: '请输入产品名称、编号、辅助属性、SKU、规格型号搜索', name: 'productSkuSpecification' },
  keyOf: ({ skuId, id }) => (skuId || id) && `${skuId} ${id}`,
  load: pagedRows<StockRow, StockSumQuery>(`${STOCKS_PATH}public-stock-sum`, StockRow, query => ({
    warehouseId: query.warehouseId,
    boolAvailableStockCount: query.boolAvailableStockCount,
  })),
  Card: stockCard({
    stressed: ['辅助属性'],
    title: ({ productName }) => productName,
    fields: [
      ['产品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['辅助属性', 'auxiliaryAttributeName'],
      ['基础单位', 'basicUnitName'],
      ['SKU编码', 'skuCode'],
    ],
  }),
};

export const SelectPublicStockSumPage = onePicker(stockSums);

/** This picker treats all rows of one SKU as the same choice. */
export const SelectManyStockSumsPage = manyPicker(
  { ...stockSums, keyOf: ({ skuId, id }) => skuId || id },
  { label: count => `确认(${count})` },
);
