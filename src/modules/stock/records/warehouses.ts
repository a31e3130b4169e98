import { flag, type RecordOf, real, record, text } from '#/records/codec';

/** `warehouseSurName` is the short name. */
export const WarehouseListItem = record('WarehouseListItem', {
  id: text,
  warehouseTypeId: text,
  warehouseTypeName: text,
  warehouseName: text,
  warehouseSurName: text,
  warehouseNo: text,
  detailedAddress: text,
  masterUserId: text,
  masterUserName: text,
  phoneNumber: text,
  isNegativeInventory: flag,
  isNegativeInventoryText: text,
  isWarehouseArea: flag,
  isWarehouseAreaText: text,
  isEnable: flag,
  isEnableText: text,
});
export type WarehouseListItem = RecordOf<typeof WarehouseListItem>;

/** A place in a warehouse. It says nothing about the goods there. */
export const WarehouseLocation = record('WarehouseLocation', {
  id: text,
  warehouseId: text,
  warehouseAreasId: text,
  name: text,
  short: text,
  code: text,
  warehouseAreaName: text,
  warehouseAreaCateName: text,
  warehouseName: text,
  warehouseLocationName: text,
  volumeIsSwitch: flag,
  bearingIsSwitch: flag,
  mixedLoadingIsSwitch: flag,
  isEnable: flag,
  volumeIsSwitchText: text,
  bearingIsSwitchText: text,
  mixedLoadingIsSwitchText: text,
  isEnableText: text,
  volumeLengthWidthHeightText: text,
  bearingMax: real,
  volumeLength: real,
  volumeWidth: real,
  volumeHeight: real,
  usedVolumeWidth: real,
  usedBearing: real,
  realTimeStockCount: real,
  outboundLockCount: real,
  moveLockCount: real,
  availableStockCount: real,
});
export type WarehouseLocation = RecordOf<typeof WarehouseLocation>;
