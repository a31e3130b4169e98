import { listOf, record, text } from '#/records/codec';

/** The work groups and roles that a user has in production. */
export const MesWorkGroupResponseModel = record('MesWorkGroupResponseModel', {
  groups: listOf(record('Group', { groupName: text })),
  roles: listOf(record('Role', { roleName: text })),
});
