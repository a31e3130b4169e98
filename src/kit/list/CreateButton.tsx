import { useOnTop } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import type { ListDefinition } from './definition';
import { usePageLists } from './usePageLists';

interface CreateButtonProps<Args extends object> extends Pick<ListDefinition<unknown, Args>, 'create'> {
  args: Args;
}

/** The `create` of a list, for the title bar. */
export function CreateButton<Args extends object>({ create, args }: CreateButtonProps<Args>) {
  const lists = usePageLists();
  // The new key lets the button take taps again when the user comes back, also while the last form is still being sent.
  const isOnTop = useOnTop();
  return (
    create && (
      <TextButton key={String(isOnTop)} onClick={() => lists.rereadAfter(create.open(args))}>
        {create.label}
      </TextButton>
    )
  );
}
