import { listOf, type RecordOf, record, text, untyped } from '#/records/codec';
import { UserDto } from '#/records/UserInfoResponseModel';

const { extraProperties, ...user } = UserDto.fields;

export const Members = record('Members', {
  ...user,
  tenantId: text,
  name: text,
  lastModifierId: untyped,
  creatorId: text,
});
export type Members = RecordOf<typeof Members>;

export const OrganizationUnitsOuMembersResponseModel = record('OrganizationUnitsOuMembersResponseModel', {
  items: listOf(Members),
});
export type OrganizationUnitsOuMembersResponseModel = RecordOf<
  typeof OrganizationUnitsOuMembersResponseModel
>;
