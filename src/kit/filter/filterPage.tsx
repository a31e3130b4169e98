import { useEffect, useEffectEvent, useState } from 'react';
import { busy, notice, toast } from '../../core/notices';
import { SPUtils } from '../../core/SPUtils';
import { XEvent } from '../../core/XEvent';
import type { TokenScope } from '../../core/XHttp';
import { type Page, usePage } from '../../stack';
import { Screen } from '../../ui/basics';
import type { Option } from '../../ui/Chips';
import { FilterTimeSelector } from '../../ui/FilterTimeSelector';
import { AnchorTitle } from '../../ui/form/AnchorTitle';
import { ClickItem } from '../../ui/form/ClickItem';
import { ConfirmTwoWidget } from '../../ui/form/ConfirmTwoWidget';
import { FormTextFromFieldOne } from '../../ui/form/FormTextFromFieldOne';
import { pickText } from '../../ui/overlays';
import type { Period } from '../../ui/period';
import { type FilterField, type FilterValues, periodProblem, withoutBlanks } from '../list/filters';
import { PickedRow } from '../list/PickedRow';
import { type FilterDefinition, type PageFields, storeKeyOf } from './useFilter';

type Values = FilterValues<PageFields>;

/** A page for filters that several lists share. Only "查询" changes them. */
export function filterPage(definition: FilterDefinition<PageFields>): Page<{ scope?: TokenScope }> {
  const { name, fields } = definition;
  const storeKey = storeKeyOf(name);

  return function FilterPage({ scope }) {
    const { close } = usePage();
    const [draft, setDraft] = useState(() => (SPUtils.getMap(storeKey) ?? {}) as Values);

    function reset() {
      setDraft({});
      SPUtils.setMap(storeKey, {});
    }
    function apply() {
      const problem = periodProblem(fields, draft);
      if (problem) return toast(problem);
      const chosen = withoutBlanks(draft);
      SPUtils.setMap(storeKey, chosen);
      XEvent.post(name, chosen);
      close();
    }

    return (
      <Screen title="查询">
        <div className="flex-1 overflow-y-auto bg-white pb-20">
          {Object.entries(fields).map(([key, field]) => (
            <section key={key} className="pt-6">
              <AnchorTitle title={field.label} />
              <Control
                field={field}
                scope={scope}
                value={draft[key]}
                onChange={value => setDraft({ ...draft, [key]: value })}
              />
            </section>
          ))}
        </div>
        <ConfirmTwoWidget left="重置" onLeft={reset} right="查询" onRight={apply} />
      </Screen>
    );
  };
}

interface ControlProps {
  field: PageFields[string];
  scope?: TokenScope;
  value: Values[string];
  onChange(value: Values[string]): void;
}

function Control({ field, scope, value, onChange }: ControlProps) {
  switch (field.kind) {
    case 'text':
      return <FormTextFromFieldOne hint={field.hint} value={value as string} onChange={onChange} />;
    case 'period':
      return (
        <div className="px-15 pb-12">
          <FilterTimeSelector value={(value as Period) ?? {}} onChange={onChange} />
        </div>
      );
    case 'picked':
      return <PickedRow field={field} value={value as readonly unknown[]} onChange={onChange} />;
    case 'one':
      return <ChoiceRow field={field} scope={scope} value={value as Option['value']} onChange={onChange} />;
  }
}

interface ChoiceRowProps {
  field: Extract<FilterField, { kind: 'one' }>;
  scope?: TokenScope;
  value: Option['value'] | undefined;
  onChange(value: Option['value']): void;
}

function ChoiceRow({ field, scope, value, onChange }: ChoiceRowProps) {
  const [options, setOptions] = useState<readonly Option[]>();
  const load = useEffectEvent(() => field.options(scope));
  // Fetched ahead. Where that fails, the tap tries again and says why.
  useEffect(() => void load().then(setOptions, () => {}), []);

  async function choose() {
    const all = options ?? (await busy(field.options(scope)));
    setOptions(all);
    if (!all.length) return notice.info('暂无可选项');
    const labels = all.map(option => option.label);
    const current = all.findIndex(option => option.value === value);
    const position = await pickText(field.ask ?? `请选择${field.label}`, labels, current);
    if (position !== undefined) onChange(all[position]!.value);
  }

  const chosen = options?.find(option => option.value === value);
  return <ClickItem value={chosen?.label ?? (value === undefined ? '' : '已选择')} onClick={choose} />;
}
