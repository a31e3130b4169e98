import { dateTime, integer, type RecordOf, record, text } from '#/records/codec';

/** A unit of measure. The server spells "sate" so. */
export const UnitEnableUnitsResponseModel = record('UnitEnableUnitsResponseModel', {
  id: text,
  tenantId: text,
  unitName: text,
  decimalPlaces: integer,
  state: integer,
  sateText: text,
  creationTime: dateTime,
  creatorId: text,
});
export type UnitEnableUnitsResponseModel = RecordOf<typeof UnitEnableUnitsResponseModel>;
