import { listOf, type RecordOf, record, text, untyped } from '#/records/codec';
import { UserDto } from '#/records/userInfo';

const { extraProperties, ...user } = UserDto.fields;

export const OuMember = record('OuMember', {
  ...user,
  tenantId: text,
  name: text,
  lastModifierId: untyped,
  creatorId: text,
});
export type OuMember = RecordOf<typeof OuMember>;

export const OrganizationUnitsOuMembersResponseModel = record('OrganizationUnitsOuMembersResponseModel', {
  items: listOf(OuMember),
});
export type OrganizationUnitsOuMembersResponseModel = RecordOf<
  typeof OrganizationUnitsOuMembersResponseModel
>;
