import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { useDebounced } from '#/core/useDebounced';
import { required } from '#/records/codec';
import { type CustomerCompanyNameItem, CustomerToolSearchCompanyResponseModel } from '#/records/companyNames';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { nameParts, plainName } from './companyNames';

interface CompanyNameRowProps {
  title: string;
  required?: boolean;
  value: string;
  onChange(name: string): void;
  /** Gets the registered company that the user chose. */
  onSelected?(company: CustomerCompanyNameItem): void;
}

const MAX_SUGGESTIONS = 10;
const SEARCH_DELAY_MS = 200;

interface Search {
  name: string;
  companies: readonly CustomerCompanyNameItem[];
}

/** A row for a company's name. It suggests registered companies while the user types. */
export function CompanyNameRow(props: CompanyNameRowProps) {
  const { title, value, onChange, onSelected } = props;
  const [last, setLast] = useState<Search>({ name: '', companies: [] });
  const [isWanted, setIsWanted] = useState(false);
  /** The suggestion that is marked with the arrow keys. */
  const [marked, setMarked] = useState(-1);
  const isComposing = useRef(false);
  const searching = useRef<AbortController>(undefined);
  useEffect(() => () => searching.current?.abort(), []);

  // Show the suggestions only while the name begins with the text that was searched for.
  const companies = isWanted && value.startsWith(last.name) ? last.companies : [];

  const search = useDebounced(async (name: string) => {
    if (!name || name === last.name) return;
    const { signal } = (searching.current = new AbortController());
    const found = await loadMatchingCompanies(name, signal).catch(() => []); // a failure must not disturb the typing
    if (!signal.aborted) setLast({ name, companies: found });
  }, SEARCH_DELAY_MS);

  function type(name: string) {
    searching.current?.abort();
    onChange(name);
    setIsWanted(true);
    setMarked(-1);
    search(isComposing.current ? '' : name); // no search while a Chinese word is not finished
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
    event.preventDefault(); // otherwise the caret jumps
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
      <ShortTextRow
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
              onMouseDown={event => event.preventDefault()} // otherwise the field loses the focus and the list closes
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

/** Scrolls the list into sight, because the keyboard may cover it. */
const reveal = (list: HTMLElement | null) => list?.scrollIntoView({ block: 'nearest' });

async function loadMatchingCompanies(keywords: string, signal: AbortSignal) {
  const body = { maxResultCount: MAX_SUGGESTIONS, skipCount: 0, searchType: 1, keywords };
  const as = required(CustomerToolSearchCompanyResponseModel);
  const { items } = await XHttp.postJson('/api/customer-tool/search-company-list', body, { as, signal });
  return items.slice(0, MAX_SUGGESTIONS);
}
