import { EnumActionHandler, type EnumOptions } from '#/kit/choices/EnumActionHandler';
import { scopeIn } from '#/kit/load/pageArgs';
import type { Option } from '#/ui/inputs/Chips';

/** The members of one of the server's code lists, for a filter or for a row of a form. It is asked with the page's `scope`. */
export const enumOptions =
  (fullName: string, { shouldRemove }: Pick<EnumOptions, 'shouldRemove'> = {}) =>
  async (args?: object) => {
    const members = await EnumActionHandler.getTypeEnum(fullName, { scope: scopeIn(args), shouldRemove });
    return members.filter(({ value }) => value !== -1);
  };

/**
 * Any other list of the server, with the keys of id and name: `optionsOf(loadTags, 'id', 'tagName')`.
 * In a filter `load` gets the arguments of the page, in a form the values of the form.
 */
export const optionsOf =
  <Id extends string, Name extends string, Args = unknown>(
    load: (args: Args) => Promise<readonly { [Key in Id | Name]: string | null }[]>,
    id: Id,
    name: Name,
  ) =>
  async (args: Args): Promise<Option[]> =>
    (await load(args)).flatMap(thing => {
      const [value, label] = [thing[id], thing[name]];
      return value && label ? [{ value, label }] : [];
    });
