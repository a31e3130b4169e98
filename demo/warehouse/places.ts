export interface Warehouse {
  id: string;
  no: string;
  name: string;
  shortName: string;
  /** More can be shipped than there is. */
  allowsNegativeStock?: boolean;
}

export interface Place {
  id: string;
  code: string;
  name: string;
  warehouse: Warehouse;
  area: string;
  isEnabled: boolean;
}

export const warehouses: Warehouse[] = [
  { id: 'warehouse-1', no: 'CK01', name: '原料仓', shortName: '原料' },
  { id: 'warehouse-2', no: 'CK02', name: '成品仓', shortName: '成品' },
  { id: 'warehouse-3', no: 'CK03', name: '备件仓', shortName: '备件', allowsNegativeStock: true },
];

/** B-01 to B-04, C-01 and C-02. A-13 is out of use. */
export const places = warehouses.flatMap((warehouse, at) =>
  Array.from({ length: [13, 4, 2][at]! }, (_, index): Place => {
    const code = `${'ABC'[at]}-${String(index + 1).padStart(2, '0')}`;
    const area = `${'ABC'[at]}区`;
    return { id: `place-${code}`, code, name: `${code}货架`, warehouse, area, isEnabled: code !== 'A-13' };
  }),
);

export const placeById = (id: unknown) => places.find(place => place.id === id);
export const placeOf = (code: string) => placeById(`place-${code}`)!;

/** Where a product was put last time: the first place of the warehouse. */
export const usualPlaceIn = (warehouse: Warehouse) => places.find(place => place.warehouse === warehouse)!;

/** `warehouseId`, `warehouseName` and so on; with another prefix `inWarehouseId`. */
export const warehouseKeys = ({ id, name, no, shortName }: Warehouse, prefix = 'warehouse') => ({
  [`${prefix}Id`]: id,
  [`${prefix}Name`]: name,
  [`${prefix}No`]: no,
  [`${prefix}SurName`]: shortName,
});

/** The server writes "Area" in some records and "Areas" in others. */
export const placeKeys = (place: Place | undefined, prefix = 'warehouse', area = 'Area') => ({
  [`${prefix}${area}Id`]: place ? `area-${place.code[0]}` : null,
  [`${prefix}${area}Name`]: place?.area ?? null,
  [`${prefix}LocationId`]: place?.id ?? null,
  [`${prefix}LocationName`]: place?.name ?? null,
});
