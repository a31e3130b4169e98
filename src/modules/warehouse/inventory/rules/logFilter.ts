import { formatDate } from '#/core/format/dates';
import { missingEnd } from '#/kit/list/filters';
import type { Period } from '#/ui/inputs/period';

/** What a condition can search in: the server's name, and the text for the user. */
export const productConditionFields = {
  All: '全部',
  ProductName: '产品名称',
  ProductCode: '产品编码',
  Specification: '规格型号',
  Barcode: '条形码',
  MnemonicCode: '助记码',
};
export type ProductConditionField = keyof typeof productConditionFields;

/** A product must match one keyword of each condition. */
export interface ProductCondition {
  field: ProductConditionField;
  keywords: readonly string[];
}

/** A chosen warehouse, place or entry of a code list. Its name is not sent. */
export interface LogChoice<Id = string> {
  id: Id;
  name: string;
}

/** The filter of the movement log. Texts are kept as they were typed. */
export interface InboundOutboundRecordsFilter {
  conditions: readonly ProductCondition[];
  documentDays: Period;
  recordTimes: Period;
  warehouses: readonly LogChoice[];
  places: readonly LogChoice[];
  outboundInboundTypes: readonly LogChoice<number>[];
  checkUnitTypes: readonly LogChoice<number>[];
  batchNo: string;
  sourceOrderNo: string;
  stockSaleOrderNo: string;
  businessNo: string;
  checkUnitName: string;
}

export const NO_LOG_FILTER: InboundOutboundRecordsFilter = {
  conditions: [],
  documentDays: {},
  recordTimes: {},
  warehouses: [],
  places: [],
  outboundInboundTypes: [],
  checkUnitTypes: [],
  batchNo: '',
  sourceOrderNo: '',
  stockSaleOrderNo: '',
  businessNo: '',
  checkUnitName: '',
};

/** Adds a condition with the typed words. Without a word nothing is added. */
export function withCondition(
  conditions: readonly ProductCondition[],
  field: ProductConditionField,
  typed: string,
): readonly ProductCondition[] {
  const keywords = typed.split(/\s+/).filter(Boolean);
  return keywords.length ? [...conditions, { field, keywords }] : conditions;
}

const dayOrNull = (date: string | undefined) => formatDate(date, 'yyyy-MM-dd') ?? null;
const timeOrNull = (date: string | undefined) => formatDate(date, 'yyyy-MM-ddTHH:mm:ss') ?? null;
const textOrNull = (text: string) => text.trim() || null;
const idsOrNull = <Id>(chosen: readonly LogChoice<Id>[]) =>
  chosen.length ? chosen.map(({ id }) => id) : null;

/** The filter as it is sent. The server wants every key, with null for what is not set. */
export const logFilterBody = (filter: InboundOutboundRecordsFilter) => ({
  conditions: filter.conditions,
  startDate: dayOrNull(filter.documentDays.from),
  endDate: dayOrNull(filter.documentDays.to),
  startCreationTime: timeOrNull(filter.recordTimes.from),
  endCreationTime: timeOrNull(filter.recordTimes.to),
  warehouseIds: idsOrNull(filter.warehouses),
  warehouseLocationIds: idsOrNull(filter.places),
  batchNo: textOrNull(filter.batchNo),
  outboundInboundTypes: idsOrNull(filter.outboundInboundTypes),
  sourceOrderNo: textOrNull(filter.sourceOrderNo),
  stockSaleOrderNo: textOrNull(filter.stockSaleOrderNo),
  businessNo: textOrNull(filter.businessNo),
  checkUnitTypes: idsOrNull(filter.checkUnitTypes),
  checkUnitName: textOrNull(filter.checkUnitName),
  filterGroup: null,
  sorting: null,
});

export const hasAppliedCondition = (filter: InboundOutboundRecordsFilter) =>
  Object.values(logFilterBody(filter)).some(value => value?.length);

/** The message for a period with only one end. */
export const logFilterProblem = ({ documentDays, recordTimes }: InboundOutboundRecordsFilter) =>
  missingEnd(documentDays, '单据日期') ?? missingEnd(recordTimes, '记录时间');
