import { integer, type Kind, listOf, orElse, type RecordOf, record, text } from './codec';

const area = {
  id: text,
  parentId: text,
  provinceId: text,
  cityId: text,
  name: text,
  level: integer,
};

/** A province with its cities, a city with its districts; `childList` is null where the tree ends. */
export interface AreasResponseModel extends RecordOf<{ fields: typeof area }> {
  childList: AreasResponseModel[] | null;
}
export const AreasResponseModel = record('AreasResponseModel', {
  ...area,
  get childList(): Kind<AreasResponseModel[]> {
    return orElse(listOf(AreasResponseModel), null);
  },
});
