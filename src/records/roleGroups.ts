import { dateTime, flag, listOf, type RecordOf, record, text, untyped } from './codec';

const GroupRole = record('GroupRole', {
  name: text,
  isDefault: flag,
  isStatic: flag,
  isPublic: flag,
  concurrencyStamp: text,
  id: text,
  extraProperties: record('RoleExtraProperties', { ModuleName: text }),
});

export const GroupsItem = record('GroupsItem', {
  groupName: text,
  isDefault: flag,
  blurb: untyped,
  roles: listOf(GroupRole),
  lastModificationTime: dateTime,
  lastModifierId: text,
  creationTime: dateTime,
  creatorId: text,
  id: text,
  extraProperties: record('ItemExtraProperties', {}),
});
export type GroupsItem = RecordOf<typeof GroupsItem>;

export const GroupsPublicAllResponseModel = record('GroupsPublicAllResponseModel', {
  items: listOf(GroupsItem),
});
export type GroupsPublicAllResponseModel = RecordOf<typeof GroupsPublicAllResponseModel>;

const RoleGroupsUsersItem = record('RoleGroupsUsersItem', {
  userName: text,
  name: text,
  surName: text,
  ouName: text,
  ouList: listOf(record('OuList', { id: text, hostId: text, name: text })),
  id: text,
});

/** The users of one role. */
export const RoleGroupsUsersResponseModel = record('RoleGroupsUsersResponseModel', {
  items: listOf(RoleGroupsUsersItem),
});
export type RoleGroupsUsersResponseModel = RecordOf<typeof RoleGroupsUsersResponseModel>;
