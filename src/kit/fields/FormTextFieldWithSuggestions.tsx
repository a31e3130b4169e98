import { useRef, useState } from 'react';
import { useDebounced } from '../../core/useDebounced';
import { XHttp } from '../../core/XHttp';
import {
  type CustomerCompanyNameItem,
  CustomerToolSearchCompanyResponseModel,
} from '../../records/CustomerToolSearchCompanyResponseModel';
import { required } from '../../records/codec';
import { FormTextFromFieldOne } from '../../ui/form/FormTextFromFieldOne';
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

/** A company's name, with the registered companies that it may mean. */
export function FormTextFieldWithSuggestions(props: FormTextFieldWithSuggestionsProps) {
  const { title, value, onChange, onSelected } = props;
  const [companies, setCompanies] = useState<readonly CustomerCompanyNameItem[]>([]);
  const [isOpen, setIsOpen] = useState(false);
  const typed = useRef(value);
  const isComposing = useRef(false);
  /** What `companies` was searched with. */
  const searched = useRef('');

  const search = useDebounced(async (name: string) => {
    if (typed.current !== name) return;
    const found = await findCompanies(name).catch(() => []); // typing on goes before any help
    if (typed.current !== name) return;
    searched.current = name;
    setCompanies(found);
  }, 200);

  function type(name: string) {
    typed.current = name;
    onChange(name);
    setIsOpen(name !== '');
    // Half-typed Chinese is no name yet.
    if (name && name !== searched.current && !isComposing.current) search(name);
  }

  function choose(company: CustomerCompanyNameItem) {
    const name = plainName(company.companyName);
    typed.current = searched.current = name;
    onChange(name);
    setIsOpen(false);
    onSelected?.(company);
  }

  return (
    <div
      className="relative"
      onCompositionStart={() => void (isComposing.current = true)}
      onCompositionEndCapture={() => void (isComposing.current = false)}
      onBlur={() => setIsOpen(false)}
    >
      <FormTextFromFieldOne title={title} required={props.required} value={value} onChange={type} />
      {isOpen && companies.length > 0 && (
        <div
          role="listbox"
          aria-label="匹配的企业"
          className="absolute inset-x-15 top-full z-10 max-h-200 overflow-y-auto rounded-4 bg-card shadow-lg"
        >
          {companies.slice(0, MOST).map((company, index) => (
            <button
              key={company.id ?? index}
              role="option"
              aria-selected={false}
              className="block min-h-44 w-full truncate border-line border-b px-12 text-left text-13 active:bg-press"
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

async function findCompanies(keywords: string) {
  const body = { maxResultCount: MOST, skipCount: 0, searchType: 1, keywords };
  const as = required(CustomerToolSearchCompanyResponseModel);
  return (await XHttp.postJson('/api/customer-tool/search-company-list', body, { as })).items;
}
