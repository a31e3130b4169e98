import { IconButton } from '#/ui/buttons/IconButton';
import { ClearIcon, SearchIcon } from '#/ui/icons';

interface SearchFieldProps {
  value: string;
  hint: string;
  /** Search with every keystroke instead of the keyboard's search key. */
  live?: boolean;
  onChange(text: string): void;
  /** `isTyping` is true when a keystroke of a live search caused it. */
  onSearch(isTyping: boolean): void;
}

export function SearchField({ value, hint, live, onChange, onSearch }: SearchFieldProps) {
  return (
    <form
      className="flex h-36 min-w-0 flex-1 items-center rounded-full bg-page px-12 text-faint"
      onSubmit={event => {
        event.preventDefault();
        (document.activeElement as HTMLElement).blur(); // puts the keyboard away
        onSearch(false);
      }}
    >
      <label className="roomy flex h-full min-w-0 flex-1 items-center gap-8">
        <SearchIcon className="size-18" />
        <input
          type="search"
          enterKeyHint="search"
          className="min-w-0 flex-1 text-ellipsis text-14 text-ink"
          placeholder={hint}
          value={value}
          onChange={event => {
            onChange(event.target.value);
            // Half-typed Chinese is still Latin letters: nothing to search for yet.
            if (live && !(event.nativeEvent as InputEvent).isComposing) onSearch(true);
          }}
          onCompositionEnd={() => live && onSearch(true)}
        />
      </label>
      {value && (
        <IconButton
          label="清除"
          className="-mr-12"
          onClick={() => {
            onChange('');
            onSearch(false);
          }}
        >
          <ClearIcon className="size-16 rounded-full bg-off text-white" />
        </IconButton>
      )}
    </form>
  );
}
