import { integer, type Kind, listOf, type RecordOf, record, text } from './codec';

const unit = {
  organizationUnitId: text,
  organizationUnitName: text,
  parentId: text,
  memberCount: integer,
  code: text,
};

/** A part of the organisation that the user manages, with the parts below it. */
export interface OrganizationMasterListResponseModel extends RecordOf<{ fields: typeof unit }> {
  childrens: OrganizationMasterListResponseModel[];
}
export const OrganizationMasterListResponseModel = record('OrganizationMasterListResponseModel', {
  ...unit,
  get childrens(): Kind<OrganizationMasterListResponseModel[], OrganizationMasterListResponseModel[]> {
    return listOf(OrganizationMasterListResponseModel);
  },
});
