import { busyHere } from '#/kit/load/busyHere';
import { MesWorkbenchPage } from '#/modules/production';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { push } from '#/stack';
import { loadWorkGroupsOf } from './requests';

/** The production workbench shows the user's roles and work groups. It opens without them too. */
export async function openProduction({ userDto }: UserInfoResponseModel) {
  const found = await busyHere(loadWorkGroupsOf(userDto.id).catch(() => ({ roles: [], groups: [] })));
  if (!found) return;
  const roles = found.roles.flatMap(role => role.roleName ?? []);
  const groupNames = found.groups.flatMap(group => group.groupName ?? []).join('，');
  await push(MesWorkbenchPage, { roles, groupNames });
}
