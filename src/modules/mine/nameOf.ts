/*
 * Gives the user's name as text, empty if there is none.
 */
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';

export const nameOf = (user: UserInfoResponseModel | null) => String(user?.userDto.name ?? '');
