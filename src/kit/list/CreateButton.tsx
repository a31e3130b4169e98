import { TextButton } from '#/ui/buttons/TextButton';
import type { ListDefinition } from './definition';
import { usePageLists } from './usePageLists';

interface CreateButtonProps<Args extends object> extends Pick<ListDefinition<unknown, Args>, 'create'> {
  args: Args;
}

/** The `create` of a list, for the title bar. It does not wait for the form, which may be left while it is being sent. */
export function CreateButton<Args extends object>({ create, args }: CreateButtonProps<Args>) {
  const lists = usePageLists();
  return (
    create && (
      <TextButton onClick={() => void lists.rereadAfter(create.open(args))}>{create.label}</TextButton>
    )
  );
}
