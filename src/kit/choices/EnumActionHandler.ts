import type { TokenScope } from '#/core/http/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { enumeration } from './lookUp';
import { pickOne } from './pickOne';

export interface EnumOptions {
  scope?: TokenScope;
  /** Leaves out the member 0, which often stands for "none". */
  shouldRemove?: boolean;
}

/** A member of a code list, in the form that pickers and filters need. */
export interface EnumOption {
  value: number;
  label: string;
}

/** Choices among the members of one of the server's code lists. */
export const EnumActionHandler = {
  async getTypeEnum(fullName: string, { scope, shouldRemove }: EnumOptions = {}): Promise<EnumOption[]> {
    const members = await enumeration(fullName, scope);
    return members.flatMap(({ value, description, name }) =>
      value === null || (shouldRemove && value === 0) ? [] : [{ value, label: description ?? name ?? '' }],
    );
  },

  /** Begins with the member that is chosen already. Answers undefined when the user went back. */
  async showEnumPicker(fullName: string, title: string, current?: number | null, options?: EnumOptions) {
    const members = await busyHere(EnumActionHandler.getTypeEnum(fullName, options));
    return pickOne(
      title,
      members,
      ({ label }) => label,
      ({ value }) => value === current,
    );
  },
};
