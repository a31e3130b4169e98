import type { AreasResponseModel as Area } from '#/records/AreasResponseModel';
import type {
  UpdatePersonalinfoRequestModel as Details,
  UserInfoResponseModel as User,
} from '#/records/userInfo';

/** What the user can edit, as it is sent. */
export const personalDetails = (user: User): Details => ({
  surname: user.userDto.surname ?? '',
  personalProfile: String(user.personalProfile ?? ''),
  countryRegion: String(user.countryRegion ?? ''),
  provinceId: String(user.provinceId ?? ''),
  cityId: String(user.cityId ?? ''),
  countyId: String(user.countyId ?? ''),
  streetAddress: String(user.streetAddress ?? ''),
});

/**
 * A member of an organisation with the newest values of their account. The account's record does not know the
 * current organisation, so that and the user's ids in it stay.
 */
export function withAccount(member: User, account: User): User {
  const { name, surname, phoneNumber } = account.userDto;
  return {
    ...account,
    userDto: { ...member.userDto, name, surname, phoneNumber },
    organizationDto: member.organizationDto,
    isInOrganizationUnit: member.isInOrganizationUnit,
  };
}

/** "江苏省苏州市虎丘区". An area that is not found is left out. */
export function getAreasName(
  provinces: readonly Area[],
  ids: Pick<Details, 'provinceId' | 'cityId' | 'countyId'>,
) {
  const cities = provinces.flatMap(childrenOf);
  const counties = cities.flatMap(childrenOf);
  return nameIn(provinces, ids.provinceId) + nameIn(cities, ids.cityId) + nameIn(counties, ids.countyId);
}

const childrenOf = ({ childList }: Area) => childList ?? [];
const nameIn = (areas: readonly Area[], id: string) => areas.findLast(area => area.id === id)?.name ?? '';
