import { paged } from '../../Api';
import { listed } from '../../warehouse/drafts';
import { usualPlaceIn, warehouses } from '../../warehouse/places';
import { isFoundBy, skuById } from '../../warehouse/products';
import { available, sum } from '../../warehouse/Stock';
import { refuse } from '../../warehouse/Store';
import { materialsOf } from '../crafts';
import { craftKeys, materialKeys, skuKeys } from '../keys';
import { findOrder } from '../orders/orderRoutes';
import { find, tasksOf } from '../Plant';
import { byCount, isListed, isSame, type Router } from '../router';
import { orderReport, processReport } from './kinds';
import { checkTaskOpen, gateAnswer, isSerialUsed } from './lifeCycle';
import { usageRow } from './replies';

/** The serial numbers of materials that have been fetched to the workshops: SN3001 to SN3020. */
const fetchedSerials = Array.from({ length: 20 }, (_, index) => `SN${3001 + index}`);

/** What the report forms ask before they send. */
export function formRoutes(on: Router) {
  on(`POST ${processReport.base}/check-task-report-work/:id`, ({ plant, params }) =>
    checkTaskOpen(find(tasksOf(plant), params.id, '任务')),
  );
  for (const id of ['', ':productionWorkOrderId'])
    on(`POST ${orderReport.base}/check-work-order-report-work/${id}`, ({ plant, asked }) =>
      gateAnswer(plant, findOrder(plant, asked.productionWorkOrderId, asked.workOrderType ?? 0)),
    );

  on(`POST ${orderReport.base}/get-produce-work-order-material-list`, ({ plant, asked }) => {
    const { craft } = findOrder(plant, asked.productionWorkOrderId, asked.workOrderType ?? 0);
    // Despite its name, `processManagerId` is the id of the craft's process.
    const materials = asked.isWorkOrder
      ? materialsOf(craft)
      : find(craft.processes, asked.processManagerId, '工序').materials;
    const found = materials.filter(({ sku }) => isFoundBy(sku, asked.filter));
    return paged(
      found.map(material => materialKeys(craft, material)),
      asked,
    );
  });

  on(`GET ${processReport.base}/all-history-material-list`, ({ plant, asked }) => {
    const latest = plant.reports.find(({ order, task, usages }) => {
      const { bomId, workmanshipId } = craftKeys(order.craft);
      return (
        usages.length > 0 &&
        task?.process.id === asked.workmanshipProcessId &&
        isSame(bomId, asked.bomId) &&
        isSame(workmanshipId, asked.workmanshipId)
      );
    });
    const rows = latest?.usages
      .filter(({ material }) => isFoundBy(material.sku, asked.filter))
      .map(usage => usageRow(latest, usage));
    return paged(rows ?? [], asked);
  });

  // Proposes the place with the goods that expire first. Without stock it is the warehouse's first place.
  on(`POST ${orderReport.base}/get-back-flush-inventory-location-info`, ({ plant, asked }) => {
    const warehouse = warehouses.find(({ id }) => id === asked.wareHouseId) ?? refuse('仓库不存在');
    return listed(asked.skuIds).map(skuId => {
      const lots = plant.store.stock.lots(
        lot => lot.sku.id === skuId && lot.place.warehouse === warehouse && available(lot) > 0,
      );
      const place = lots[0]?.place ?? usualPlaceIn(warehouse);
      return {
        skuId,
        warehouseLocationId: place.id,
        warehouseLocationName: place.name,
        availableStockCount: sum(lots, lot => (lot.place === place ? available(lot) : 0)),
      };
    });
  });

  on('POST mes/warehousestock/serialnumber-no-permission', ({ plant, asked }) => {
    const { craft } = find(plant.orders, asked.productionWorkOrderId, '工单');
    const used = plant.reports.flatMap(report => report.usages).flatMap(usage => usage.serials);
    const rows = materialsOf(craft)
      .filter(({ sku, isBackFlushed }) => sku.hasSerials && !isBackFlushed && isListed(sku.id, asked.skuIds))
      .flatMap(({ sku }) =>
        fetchedSerials
          .filter(serial => !used.includes(serial) && serial.includes(asked.sequenceNo ?? ''))
          .map(sequenceNo => ({ ...skuKeys(sku), id: `serial-${sequenceNo}`, sequenceNo })),
      );
    return paged(rows, asked);
  });

  on('POST sequenceNo/check-sequenceno', ({ plant, asked }) => {
    if (!skuById(asked.skuId)?.hasSerials) return byCount(['该产品未启用序列号管理']);
    return byCount(
      listed<string>(asked.sequenceNo).flatMap(serial => {
        if (!/^SN\d+$/.test(serial)) return `序列号${serial}不符合编码规则`;
        return isSerialUsed(plant, serial) ? `序列号${serial}已被使用` : [];
      }),
    );
  });
}
