import { busyHere } from '#/kit/load/busyHere';
import { AreasResponseModel } from '#/records/AreasResponseModel';
import { listOf, required } from '#/records/codec';
import { pickTexts } from '#/ui/overlays/overlays';
import { type AreaSelection, areasAt, findAreaByAdcode, pathAt, resolveAreaIndexes } from './areas';
import { lookUp } from './lookUp';

/** Choices among provinces, cities and districts. */
export const AreasHandler = {
  getArea: () => lookUp('/api/area/get-areas', { scope: 'host', as: required(listOf(AreasResponseModel)) }),

  /** Begins with the areas that are chosen already. Answers undefined when the user went back. */
  async showAreasPicker(
    current?: Partial<AreaSelection>,
    title = '省市区',
  ): Promise<AreaSelection | undefined> {
    const tree = await busyHere(AreasHandler.getArea());
    if (!tree) return undefined;
    const columns = (chosen: readonly number[]) => {
      const [province, city] = pathAt(tree, chosen);
      return [tree, province?.childList ?? [], city?.childList ?? []].map(areas => areas.map(nameOf));
    };
    const chosen = await pickTexts(title, columns, resolveAreaIndexes(tree, current));
    return chosen && tree.length ? areasAt(tree, chosen) : undefined;
  },

  /** The areas of a place on the map, by the map's code for that place. */
  resolveAreaByAdcode: async (adcode?: string | null) =>
    findAreaByAdcode(await AreasHandler.getArea(), adcode),
};

const nameOf = ({ name }: AreasResponseModel) => name ?? '';
