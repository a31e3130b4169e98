import { flag, integer, type Kind, listOf, type RecordOf, record, text } from './codec';

const industry = {
  code: text,
  parentCode: text,
  name: text,
  level: integer,
  isValid: flag,
};

/** An industry with those below it, in the platform's tree or in the organisation's own. */
export interface IndustryResponseModel extends RecordOf<{ fields: typeof industry }> {
  children: IndustryResponseModel[];
}
export const IndustryResponseModel = record('IndustryResponseModel', {
  ...industry,
  get children(): Kind<IndustryResponseModel[], IndustryResponseModel[]> {
    return listOf(IndustryResponseModel);
  },
});
