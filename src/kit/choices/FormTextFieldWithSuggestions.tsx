import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { useDebounced } from '#/core/useDebounced';
import { XHttp } from '#/core/XHttp';
import {
  type CustomerCompanyNameItem,
  CustomerToolSearchCompanyResponseModel,
} from '#/records/CustomerToolSearchCompanyResponseModel';
import { required } from '#/records/codec';
import { FormTextFromFieldOne } from '#/ui/form/FormTextFromFieldOne';
import { nameParts, plainName } from './companyNames';

interface FormTextFieldWithSuggestionsProps {
  title: string;
  required?: boolean;
  value: string;
  onChange(name: string): void;
  /** Hears the registered company whose name was taken over. */
  onSelected?(company: CustomerCompanyNameItem): void;
}

const MOST = 10;

interface Search {
  name: string;
  companies: readonly CustomerCompanyNameItem[];
}

/** A company's name, with the registered companies that it may mean. */
export function FormTextFieldWithSuggestions(props: FormTextFieldWithSuggestionsProps) {
  const { title, value, onChange, onSelected } = props;
  const [last, setLast] = useState<Search>({ name: '', companies: [] });
  const [isWanted, setIsWanted] = useState(false);
  /** Which of them the arrow keys have reached. */
  const [marked, setMarked] = useState(-1);
  const isComposing = useRef(false);
  const searching = useRef<AbortController>(undefined);
  useEffect(() => () => searching.current?.abort(), []);

  // Companies found for another beginning would only mislead.
  const companies = isWanted && value.startsWith(last.name) ? last.companies : [];

  const search = useDebounced(async (name: string) => {
    if (!name || name === last.name) return;
    const { signal } = (searching.current = new AbortController());
    const found = await findCompanies(name, signal).catch(() => []); // typing on goes before any help
    if (!signal.aborted) setLast({ name, companies: found });
  }, 200);

  function type(name: string) {
    searching.current?.abort();
    onChange(name);
    setIsWanted(true);
    setMarked(-1);
    search(isComposing.current ? '' : name); // half-typed Chinese is no name yet
  }

  function choose(company: CustomerCompanyNameItem) {
    const name = plainName(company.companyName);
    setLast({ ...last, name });
    setIsWanted(false);
    onChange(name);
    onSelected?.(company);
  }

  function move(event: KeyboardEvent) {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step || !companies.length || isComposing.current) return;
    event.preventDefault(); // else the caret jumps
    setMarked(Math.max(0, Math.min(marked + step, companies.length - 1)));
  }

  return (
    <div
      className="relative"
      onCompositionStart={() => void (isComposing.current = true)}
      onCompositionEndCapture={() => void (isComposing.current = false)}
      onKeyDown={move}
      onBlur={() => setIsWanted(false)}
    >
      <FormTextFromFieldOne
        title={title}
        required={props.required}
        value={value}
        onChange={type}
        onDone={() => companies[marked] && choose(companies[marked])}
      />
      {companies.length > 0 && (
        <div
          ref={reveal}
          role="listbox"
          aria-label="匹配的企业"
          className="absolute inset-x-15 top-full z-10 max-h-200 overflow-y-auto rounded-4 bg-card shadow-lg"
        >
          {companies.map((company, index) => (
            <button
              key={company.id ?? index}
              role="option"
              aria-selected={index === marked}
              className="block min-h-44 w-full truncate border-line border-b px-12 text-left text-13 active:bg-press aria-selected:bg-press"
              onMouseDown={event => event.preventDefault()} // else the field loses the focus, and the list goes
              onClick={() => choose(company)}
            >
              {nameParts(company.companyName).map(({ text, isBright }, at) => (
                <span key={at} className={isBright ? 'text-brand' : ''}>
                  {text}
                </span>
              ))}
            </button>
          ))}
        </div>
      )}
    </div>
  );
}

/** The list may begin below the keyboard. */
const reveal = (list: HTMLElement | null) => list?.scrollIntoView({ block: 'nearest' });

async function findCompanies(keywords: string, signal: AbortSignal) {
  const body = { maxResultCount: MOST, skipCount: 0, searchType: 1, keywords };
  const as = required(CustomerToolSearchCompanyResponseModel);
  const { items } = await XHttp.postJson('/api/customer-tool/search-company-list', body, { as, signal });
  return items.slice(0, MOST);
}
