import { memo, useState } from 'react';
import { notice, toast } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import { useClosing } from '#/kit/load/useClosing';
import { knownSerials, type TakenSerial, useSerialsGuard } from '#/modules/stock';
import { type Page, pauseTaps, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { LongTextRow } from '#/ui/form/LongTextRow';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { CloseIcon, PlusIcon } from '#/ui/icons';
import { atMost } from '#/ui/inputs/typing';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import {
  type CheckedSerial,
  checkedSerials,
  generatedSerials,
  MAX_SERIAL_CHARACTERS,
  newSerialsProblem,
  SEPARATORS,
  splitSerials,
} from './rules/moveSerials';

const MODES = ['手工录入', '批量录入', '自动生成'] as const;

const FIRST_INPUTS = {
  mode: '手工录入' as (typeof MODES)[number],
  separator: '换行' as keyof typeof SEPARATORS,
  one: '',
  many: '',
  prefix: '',
  start: '001',
  step: '1',
  count: '',
};
type Inputs = typeof FIRST_INPUTS;

function serialsIn(inputs: Inputs): ReturnType<typeof generatedSerials> {
  if (inputs.mode === '手工录入') return { serials: [inputs.one] };
  if (inputs.mode === '批量录入') return { serials: splitSerials(inputs.many, SEPARATORS[inputs.separator]) };
  return generatedSerials(inputs);
}

interface SerialsOfLine {
  sequences: readonly string[];
  /** The serial numbers of the order's other lines. */
  occupiedSequenceNos: ReadonlySet<string>;
}

/** The serial numbers of a move line: typed, pasted or made by a pattern. The server checks each new one. */
export const WarehouseInternalMoveSerialNumberPage: Page<SerialsOfLine, readonly TakenSerial[]> = ({
  sequences,
  occupiedSequenceNos: occupied,
}) => {
  const { close } = usePage<readonly TakenSerial[]>();
  const closing = useClosing();
  const [first] = useState(() => checkedSerials(sequences, new Set(sequences), occupied));
  const [entries, setEntries] = useState(first);
  const [inputs, setInputs] = useState(FIRST_INPUTS);
  const [isChecking, setChecking] = useState(false);
  const change = (changes: Partial<Inputs>) => setInputs(before => ({ ...before, ...changes }));
  const { mode } = inputs;
  useSerialsGuard(entries !== first || !!inputs.one || !!inputs.many);

  async function add() {
    const there = entries.map(({ sequenceNo }) => sequenceNo);
    const { serials, problem = newSerialsProblem(serials, there) } = serialsIn(inputs);
    if (problem) return toast(problem);
    setChecking(true);
    const known = await knownSerials(serials, closing).catch(() => undefined);
    if (closing.aborted) return;
    setChecking(false);
    if (!known) return notice.error('序列号验证失败，请稍后重试');
    setEntries([...entries, ...checkedSerials(serials, known, occupied)]);
    if (mode !== '自动生成') change({ [mode === '手工录入' ? 'one' : 'many']: '' });
  }

  function answer() {
    if (!entries.length) toast('请先添加或选择序列号');
    else if (entries.some(({ problem }) => problem)) toast('存在异常序列号，请检查后重试');
    else close(entries);
  }

  function choiceRow<Key extends 'mode' | 'separator'>(title: string, key: Key, all: readonly string[]) {
    async function choose() {
      const chosen = await pickOne(title, all, String, one => one === inputs[key]);
      if (chosen) change({ [key]: chosen });
    }
    return <SelectRow title={title} value={inputs[key]} onClick={choose} />;
  }

  const typed = (title: string, key: keyof Inputs) => ({
    title,
    value: inputs[key],
    onChange: (text: string) => change({ [key]: text }),
  });
  const clean = atMost(MAX_SERIAL_CHARACTERS);

  return (
    <Screen title="创建序列号">
      <fieldset
        disabled={isChecking}
        className="m-12 flex min-h-0 min-w-0 flex-1 flex-col overflow-hidden rounded-8 bg-white shadow-card disabled:pointer-events-none"
      >
        <div className="min-h-0 flex-1 overflow-y-auto">
          {choiceRow('录入方式', 'mode', MODES)}
          {mode === '手工录入' && <ShortTextRow {...typed('序列号', 'one')} clean={clean} onDone={add} />}
          {mode === '批量录入' && (
            <>
              {choiceRow('分隔符', 'separator', Object.keys(SEPARATORS))}
              <LongTextRow {...typed('序列号', 'many')} lines={5} />
            </>
          )}
          {mode === '自动生成' && (
            <>
              <ShortTextRow {...typed('前缀', 'prefix')} clean={clean} />
              <ShortTextRow {...typed('起始号', 'start')} clean={clean} keyboard="decimal" />
              <ShortTextRow {...typed('递增量', 'step')} keyboard="decimal" />
              <ShortTextRow {...typed('生成总数（1至1000）', 'count')} keyboard="decimal" />
            </>
          )}
          <div className="flex items-center gap-16 px-15">
            <span className="flex-1 text-13 text-soft">已录入 {entries.length} 条</span>
            <TextButton isDangerous onClick={() => setEntries([])}>
              删除全部
            </TextButton>
            <TextButton isDangerous onClick={() => setEntries(entries.filter(({ problem }) => !problem))}>
              删除异常
            </TextButton>
          </div>
          <Entries entries={entries} onChange={setEntries} />
        </div>
        <button
          className="pressable flex h-50 shrink-0 items-center justify-center gap-6 border-line border-t text-15 text-brand"
          onClick={add}
        >
          <PlusIcon className="size-18" />
          {isChecking ? '验证中…' : '添加'}
        </button>
      </fieldset>
      <TwoButtonBar left="取消" onLeft={() => close()} right="确定" onRight={answer} busy={isChecking} />
    </Screen>
  );
};

interface EntriesProps {
  entries: CheckedSerial[];
  onChange(entries: CheckedSerial[]): void;
}

/** There can be a thousand, so they are not drawn again while the user types. */
const Entries = memo(function Entries({ entries, onChange }: EntriesProps) {
  if (!entries.length) return <Empty compact />;
  return (
    <div className="flex flex-wrap gap-8 px-15 pb-15">
      {entries.map((entry, index) => (
        <button
          key={index}
          className="pressable flex min-h-44 max-w-full items-center gap-6 rounded-6 bg-page px-10 py-4 text-left text-13"
          onClick={() => {
            pauseTaps(); // the next number moves under the finger
            onChange(entries.filter(other => other !== entry));
          }}
        >
          <span className="min-w-0 break-all">
            {entry.sequenceNo}
            {entry.problem && <span className="block text-11 text-danger">{entry.problem}</span>}
          </span>
          <CloseIcon className="size-14 shrink-0 text-danger" />
        </button>
      ))}
    </div>
  );
});
