import { type ReactNode, useState } from 'react';
import { toast } from '#/core/notices';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { pickMany } from '#/kit/choices/pickMany';
import { pickOne } from '#/kit/choices/pickOne';
import { busyHere } from '#/kit/load/busyHere';
import { type Page, pauseTaps, showOverlay, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { useTap } from '#/ui/gestures/useTap';
import { ClearIcon, CloseIcon, ForwardIcon } from '#/ui/icons';
import { FilterTimeSelector } from '#/ui/inputs/FilterTimeSelector';
import { atMost, typing } from '#/ui/inputs/typing';
import { Panel } from '#/ui/overlays/Panel';
import { InboundOutboundEntityPicker } from './InboundOutboundEntityPicker';
import { loadMatchingPlaces, loadMatchingWarehouses } from './requests';
import {
  type InboundOutboundRecordsFilter as Filter,
  type LogChoice,
  logFilterProblem,
  NO_LOG_FILTER,
  type ProductCondition,
  type ProductConditionField,
  productConditionFields,
  withCondition,
} from './rules/logFilter';

const MAX_TEXT_CHARACTERS = 50;
const allFields = Object.keys(productConditionFields) as ProductConditionField[];

type KeyOf<Value> = { [Key in keyof Filter]: Filter[Key] extends Value ? Key : never }[keyof Filter];

/** Edits a copy of the filter. Answers the new filter, or the empty one after "重置". */
export const InboundOutboundRecordsFilterSheet: Page<{ filter: Filter }, Filter> = ({ filter }) => {
  const { close } = usePage<Filter>();
  const [draft, setDraft] = useState(filter);
  const [field, setField] = useState<ProductConditionField>('All');
  const [keywords, setKeywords] = useState('');
  const change = (changes: Partial<Filter>) => setDraft(before => ({ ...before, ...changes }));
  const allConditions = withCondition(draft.conditions, field, keywords);

  function addCondition() {
    change({ conditions: allConditions });
    setKeywords('');
  }

  async function chooseField() {
    const labelOf = (one: ProductConditionField) => productConditionFields[one];
    setField((await pickOne('产品', allFields, labelOf, one => one === field)) ?? field);
  }

  function apply() {
    const problem = logFilterProblem(draft);
    if (problem) toast(problem);
    // Also use the keywords that are typed but not added yet.
    else close({ ...draft, conditions: allConditions });
  }

  const text = (label: string, key: KeyOf<string>) => (
    <Section label={label}>
      <TextBox hint={`请输入${label}`} value={draft[key]} onChange={now => change({ [key]: now })} />
    </Section>
  );

  const period = (label: string, key: 'documentDays' | 'recordTimes') => (
    <Section label={label}>
      <FilterTimeSelector
        withTime={key === 'recordTimes'}
        rows={key === 'recordTimes'}
        value={draft[key]}
        onChange={now => change({ [key]: now })}
      />
    </Section>
  );

  const choices = (
    label: string,
    key: KeyOf<readonly LogChoice<unknown>[]>,
    pick: () => Promise<readonly LogChoice<unknown>[] | undefined>,
  ) => (
    <Section label={label}>
      <ChoiceBox
        text={draft[key].map(({ name }) => name).join('、')}
        onPick={() => pick().then(now => now && change({ [key]: now }))}
        onClear={() => change({ [key]: [] })}
      />
    </Section>
  );

  const members = (label: string, key: KeyOf<readonly LogChoice<number>[]>, list: string) =>
    choices(label, key, () => pickMembers(label, list, draft[key]));

  const entities = (what: string, key: KeyOf<readonly LogChoice[]>, load: typeof loadMatchingPlaces) =>
    choices(what, key, () => showOverlay(InboundOutboundEntityPicker, { what, load, current: draft[key] }));

  return (
    <Panel
      shape="sheet"
      title="筛选"
      closeButton
      footer={<TwoButtonBar left="重置" onLeft={() => close(NO_LOG_FILTER)} right="查询" onRight={apply} />}
    >
      <div className="flex flex-col gap-16 px-15 pb-20">
        <Section label="产品">
          <ConditionChips conditions={draft.conditions} onChange={conditions => change({ conditions })} />
          <div className="flex items-center gap-8">
            <div className="w-100 shrink-0">
              <ChoiceBox text={productConditionFields[field]} onPick={chooseField} />
            </div>
            <TextBox hint="请输入关键词" value={keywords} onChange={setKeywords} />
            <TextButton onClick={addCondition}>添加</TextButton>
          </div>
          <p className="text-12 text-faint">空格代表“或”，多条条件代表“且”</p>
        </Section>
        {period('单据日期', 'documentDays')}
        {text('关联订单', 'stockSaleOrderNo')}
        {text('业务单据', 'sourceOrderNo')}
        {text('批次号', 'batchNo')}
        {members('单据类型', 'outboundInboundTypes', 'WarehousesStocks.OutboundInboundTypeEnum')}
        {text('单据编号', 'businessNo')}
        {entities('仓库', 'warehouses', loadMatchingWarehouses)}
        {entities('库位', 'places', loadMatchingPlaces)}
        {members('核算单位类型', 'checkUnitTypes', 'Enums.CheckUnitTypeEnum')}
        {text('核算单位', 'checkUnitName')}
        {period('记录时间', 'recordTimes')}
      </div>
    </Panel>
  );
};

async function pickMembers(title: string, list: string, current: readonly LogChoice<number>[]) {
  const members = await busyHere(EnumActionHandler.getTypeEnum(`Ruzazuz.VOZ.WMS.${list}`));
  if (!members) return undefined;
  return pickMany(
    title,
    members.map(({ value, label }) => ({ id: value, name: label || '--' })),
    ({ name }) => name,
    member => current.some(({ id }) => id === member.id),
  );
}

const Section = ({ label, children }: { label: string; children: ReactNode }) => (
  <section aria-label={label} className="flex flex-col gap-6">
    <h3 className="text-13 text-soft">{label}</h3>
    {children}
  </section>
);

interface ConditionChipsProps {
  conditions: readonly ProductCondition[];
  onChange(conditions: readonly ProductCondition[]): void;
}

function ConditionChips({ conditions, onChange }: ConditionChipsProps) {
  if (!conditions.length)
    return <p className="text-12 text-faint">可按产品名称、编码、规格、条形码或助记码添加条件</p>;
  return (
    <ul className="flex flex-wrap gap-8">
      {conditions.map(({ field, keywords }, index) => (
        <li key={index} className="flex h-36 max-w-full items-center rounded-6 bg-brand-soft pl-10 text-13">
          <span className="shrink-0 text-soft">{productConditionFields[field]}：</span>
          <span className="truncate">{keywords.join(' 或 ')}</span>
          <IconButton
            label="删除条件"
            className="text-soft"
            onClick={() => {
              pauseTaps(); // the next condition moves under the finger
              onChange(conditions.toSpliced(index, 1));
            }}
          >
            <CloseIcon className="size-14" />
          </IconButton>
        </li>
      ))}
    </ul>
  );
}

/** The grey box around a typed or chosen value. With `onClear` it ends with a button that empties it. */
const Box = ({ onClear, children }: { onClear?: () => void; children: ReactNode }) => (
  <div className="flex h-44 w-full min-w-0 items-center rounded-8 bg-page text-14">
    {children}
    {onClear && (
      <IconButton label="清除" onClick={onClear}>
        <ClearIcon className="size-16 rounded-full bg-off text-white" />
      </IconButton>
    )}
  </div>
);

const TextBox = ({
  hint,
  value,
  onChange,
}: {
  hint: string;
  value: string;
  onChange(text: string): void;
}) => (
  <Box onClear={value ? () => onChange('') : undefined}>
    <input
      className="h-full w-0 flex-1 pl-12"
      placeholder={hint}
      value={value}
      {...typing(onChange, atMost(MAX_TEXT_CHARACTERS))}
    />
  </Box>
);

function ChoiceBox({ text, onPick, onClear }: { text: string; onPick(): unknown; onClear?(): void }) {
  const { tap } = useTap(onPick);
  const clear = text ? onClear : undefined;
  return (
    <Box onClear={clear}>
      <button className="pressable flex h-full min-w-0 flex-1 items-center pl-12 text-left" onClick={tap}>
        <span className={`flex-1 truncate ${text ? '' : 'text-faint'}`}>{text || '请选择'}</span>
        {!clear && <ForwardIcon className="mr-10 size-16 shrink-0 text-faint" />}
      </button>
    </Box>
  );
}
