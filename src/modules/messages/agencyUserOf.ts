import type { AgencyUser } from '#/modules/todos';
import type { UserInfoResponseModel } from '#/records/userInfo';

export const agencyUserOf = ({ userDto }: UserInfoResponseModel): AgencyUser => ({
  userId: userDto.id ?? '',
  userName: String(userDto.name ?? ''),
});
