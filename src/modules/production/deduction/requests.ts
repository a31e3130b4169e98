import { orIfRefused } from '#/core/http/orIfRefused';
import { XHttp } from '#/core/http/XHttp';
import { lookUp } from '#/kit/choices/lookUp';
import { PRODUCTION_ORDER } from '#/modules/production/shared/codes';
import { listOf, pageOf, record, required } from '#/records/codec';
import { asText, rowsOf } from '#/records/lenient';
import type { DeductionHead } from './Deduction';
import { ProposedPlace } from './records/deductionLines';
import { ProduceWorkOrderMaterialItem } from './records/materials';
import { UnitEnableUnitsResponseModel } from './records/UnitEnableUnitsResponseModel';

export const BOM_MATERIALS_PATH = '/api/mes/work-order-report-work/get-produce-work-order-material-list';
const MAX_MATERIALS = 1000;
const ALL_ROWS = 2147483647;

export const loadEnabledUnits = () =>
  lookUp('/api/unit/enableUnits', { as: required(listOf(UnitEnableUnitsResponseModel)) }).catch(
    orIfRefused([]),
  );

/** The materials of a whole order, or of one of its processes. `processManagerId` is the id of the craft's process. */
export async function loadBomMaterials(
  { productionWorkOrderId, workOrderType }: DeductionHead,
  part: { isWorkOrder: true } | { isWorkOrder: false; processManagerId: string | null },
  signal?: AbortSignal,
) {
  const order = { productionWorkOrderId, workOrderType: workOrderType ?? PRODUCTION_ORDER };
  const { items } = await XHttp.postJson(
    BOM_MATERIALS_PATH,
    { maxResultCount: MAX_MATERIALS, skipCount: 0, ...order, ...part },
    { as: required(pageOf(ProduceWorkOrderMaterialItem)), signal },
  );
  return items;
}

/** After a failure there are no proposals, and the user chooses the places. */
export const loadProposedPlaces = (wareHouseId: string, skuIds: readonly string[], signal?: AbortSignal) =>
  XHttp.postJson(
    '/api/mes/work-order-report-work/get-back-flush-inventory-location-info',
    { wareHouseId, skuIds },
    { as: rowsOf(ProposedPlace), signal },
  ).catch(() => []);

const WorkshopSerial = record('WorkshopSerial', { id: asText, sequenceNo: asText });

/**
 * The pieces with this serial number that have been fetched for the order. The server also finds longer numbers, but
 * "SN100" must not take SN1001.
 */
export async function loadWorkshopSerials(
  asked: { skuIds: readonly unknown[]; productionWorkOrderId: unknown; sequenceNo: string },
  signal: AbortSignal,
) {
  const inStock = { stockType: 0, qualifiedType: 0, inStockStatus: 0, isUseStock: true };
  const { items } = await XHttp.postJson(
    '/api/mes/warehousestock/serialnumber-no-permission',
    { ...inStock, ...asked, skipCount: 0, maxResultCount: ALL_ROWS },
    { as: required(pageOf(WorkshopSerial)), signal },
  );
  return items.filter(({ sequenceNo }) => sequenceNo === asked.sequenceNo);
}
