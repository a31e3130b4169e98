import { busyHere } from '#/kit/load/busyHere';
import { listOf, required } from '#/records/codec';
import { IndustryResponseModel } from '#/records/IndustryResponseModel';
import { showOverlay } from '#/stack';
import { IndustryDialog } from './IndustryDialog';
import { IndustryLevelDialog } from './IndustryLevelDialog';
import { levelsOf, pathName, type TickedIndustry } from './industries';
import { lookUp } from './lookUp';

const as = required(listOf(IndustryResponseModel));

/** Choices among industries. Each answers undefined when nothing was chosen. */
export const IndustryHandler = {
  /** The platform's industries, for organisations. */
  getIndustry: () => lookUp('/api/industry/get-industry', { scope: 'host', as }),

  /** The organisation's own industries, for its customers. */
  getCrmIndustry: () => lookUp('/api/crm-industry/get-industry', { as }),

  async showIndustryPicker() {
    const path = await chooseByLevels(await busyHere(IndustryHandler.getIndustry()), 2);
    return path && { name: pathName(path), first: path[0]!.code ?? '', second: path[1]?.code ?? '' };
  },

  async showIndustryCrmPicker() {
    const path = await chooseByLevels(await busyHere(IndustryHandler.getCrmIndustry()), 4);
    return path && { industryName: pathName(path), industryMap: levelsOf(path) };
  },

  async showIndustryLevelPicker(current: readonly TickedIndustry[]) {
    const industries = await busyHere(IndustryHandler.getCrmIndustry());
    return industries && showOverlay(IndustryLevelDialog, { industries, current });
  },
};

async function chooseByLevels(industries: readonly IndustryResponseModel[] | undefined, depth: number) {
  if (!industries) return undefined;
  let path: IndustryResponseModel[] | undefined;
  await showOverlay(IndustryDialog, { industries, depth, onStep: steps => (path = steps) });
  return path;
}
