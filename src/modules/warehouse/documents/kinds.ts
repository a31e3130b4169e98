/** The name and the server's codes of a kind of warehouse document. */
export interface WarehouseKind {
  name: string;
  /** The server's number for the files of this kind. */
  fileType: number;
}

/** A kind that is also made in this app. */
export interface WritableKind extends WarehouseKind {
  /** The rule for its numbers. */
  numberRule: string;
  /** The server's form code for its tags. Some kinds use the tags of another kind. */
  tagForm: string;
}

const readOnly = (name: string, fileType: number): WarehouseKind => ({ name, fileType });

const writable = (name: string, fileType: number, numberRule: string, tagForm: string): WritableKind => ({
  name,
  fileType,
  numberRule: `WMS-${numberRule}`,
  tagForm: `Ruzazuz.VOZ.WMS.FormCode.${tagForm}`,
});

/** All documents of the warehouse. An apply asks to move goods, and its orders move them. */
export const warehouseKinds = {
  purchaseApply: readOnly('采购入库申请', 0),
  purchaseOrder: writable('采购入库单', 1, 'CGRK', 'PurchaseWarehousingOrder'),
  otherInboundApply: writable('其他入库申请', 7, 'QTRKSQ', 'OtherWarehousingOrder'),
  otherInboundOrder: writable('其他入库单', 8, 'QTRK', 'OtherWarehousingOrder'),
  outsourcedProductionApply: readOnly('委外生产入库申请', 11),
  outsourcedProductionOrder: writable('委外生产入库单', 12, 'WWSCRK', 'OutsourcedProductionWarehousingOrder'),
  outsourcedReturnApply: readOnly('委外退料入库申请', 15),
  outsourcedReturnOrder: writable('委外退料入库单', 16, 'WWTLRK', 'ORMWarehousingOrder'),

  saleApply: readOnly('销售出库申请', 2),
  saleOrder: writable('销售出库单', 3, 'XSCK', 'OutboundPlanOrder'),
  otherOutboundApply: writable('其他出库申请', 9, 'QTCKSQ', 'OtherWarehousingOrder'),
  otherOutboundOrder: writable('其他出库单', 3, 'QTCK', 'OutboundPlanOrder'),
  productionMaterialApply: readOnly('生产领料出库申请', 17),
  productionMaterialOrder: writable('生产领料出库单', 18, 'SCLLCK', 'ProductionMaterialOutboundOrder'),
  outsourcedMaterialApply: readOnly('委外领料出库申请', 13),
  outsourcedMaterialOrder: writable('委外领料出库单', 14, 'WWLLCK', 'OutSourceMaterialOutboundOrder'),

  allocationApply: writable('库间调拨申请', 4, 'KJDBSQ', 'OtherWarehousingApply'),
  allocationOutboundOrder: writable('调拨出库单', 6, 'DBCK', 'OutboundPlanOrder'),
  allocationInboundOrder: writable('调拨入库单', 5, 'DBRK', 'PurchaseWarehousingOrder'),
  moveOrder: writable('库内移动单', 3, 'KNYD', 'OutboundPlanOrder'),
};
