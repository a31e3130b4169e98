import type { TokenScope } from '../../core/XHttp';
import { EnumActionHandler } from '../fields/EnumActionHandler';

/** The members of a code list to filter by. The one that stands for all is no condition. */
export const enumOptions = (fullName: string) => async (scope?: TokenScope) => {
  const members = await EnumActionHandler.getTypeEnum(fullName, { scope });
  return members.filter(({ value }) => value !== -1);
};
