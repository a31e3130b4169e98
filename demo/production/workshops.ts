/**
 * Lists the plant's three workshops with a production line each, and turns one into keys for a
 * record. Their order matters, because the seed picks them by position and gives later
 * organisations only the first.
 */
export interface Workshop {
  id: string;
  no: string;
  name: string;
  line: string;
}

export const workshops: Workshop[] = [
  ['精密机加工车间', '数控一线'],
  ['总装车间', '装配二线'],
  ['热处理与表面处理联合车间（二期厂房）', '连续淬火线'],
].map(([name = '', line = ''], index) => ({
  id: `workshop-${index + 1}`,
  no: `CJ0${index + 1}`,
  name,
  line,
}));

export const workshopKeys = ({ id, name, line }: Workshop) => ({
  workShopId: id,
  workShopName: name,
  productionLineId: `line-of-${id}`,
  productionLineName: line,
});
