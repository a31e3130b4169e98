/*
 * Builds the account data of a user and, from a session, the fuller record of the signed-in user.
 * The record nests the account and the organisation row, then spreads the user's profile. Keys
 * written after the spread win over profile keys of the same name, so the order of the lines
 * matters. Personal details are filled for one certification state and are null otherwise.
 */
import type { Session } from '../Api';
import { daysAgo } from '../moments';
import { organisationRow } from '../organisations/organisations';
import type { User } from '../people/people';

/**
 * Keeps certificationTime a date text even for a user who is not certified, where the other
 * personal fields become null.
 */
const NEVER = '0001-01-01T00:00:00';

/** The account, as the user record and the replies of registration and reset hold it. */
export const identity = (user: User, tenantId: string | null = null) => ({
  tenantId,
  userName: user.phone,
  email: `${user.phone}@vuda.example`,
  name: user.name,
  surname: user.nickname,
  emailConfirmed: false,
  phoneNumber: user.phone,
  phoneNumberConfirmed: true,
  supportTwoFactor: false,
  twoFactorEnabled: false,
  isActive: true,
  lockoutEnabled: true,
  isLockedOut: false,
  lockoutEnd: null,
  concurrencyStamp: 'a3f1c2',
  roleNames: null,
  accessFailedCount: 0,
  lastModificationTime: daysAgo(3),
  lastModifierId: null,
  creationTime: daysAgo(400),
  creatorId: null,
  id: user.id,
  extraProperties: {},
});

/** The signed-in user, in the organisation that the token is for. */
export function userRecord({ user, organisation }: Session) {
  // Only state 2 unlocks the birthday, gender, time and ID number. The state itself is sent
  // unchanged in either case.
  const isCertified = user.certificationState === 2;
  return {
    userDto: identity(user, organisation?.id),
    organizationDto: organisation ? organisationRow(organisation) : null,
    ...user.profile,
    birthday: isCertified ? '1988-05-12T00:00:00' : null,
    gender: isCertified ? 1 : null,
    certificationTime: isCertified ? daysAgo(380) : NEVER,
    certificationState: user.certificationState,
    certificationMode: 1,
    certificationType: 1,
    documentType: 1,
    idCard: isCertified ? idCardOf(user) : null,
    certificateFrontImage: null,
    certificateBackImage: null,
    isInOrganizationUnit: user.organisations.length > 0,
  };
}

/**
 * An id that ends in "07" is padded to "007" and gives 32050519880512007X, 18 signs in all. The
 * digits 19880512 repeat the birthday in userRecord, so the two have to change together. Users
 * whose ids share the last two signs get the same number.
 */
export const idCardOf = (user: User) => `32050519880512${user.id.slice(-2).padStart(3, '0')}X`;
