import { useRef, useState } from 'react';
import { notice } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, push, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { useTap } from '#/ui/gestures/useTap';
import { ScanIcon } from '#/ui/icons';
import { typing } from '#/ui/inputs/typing';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import type { EnteredSerial, SerialEntry } from './enterSerials';
import { ScanWmsCodePage } from './ScanWmsCodePage';
import { numbersOf, SerialChips, useSerialsGuard, withSerials } from './serialEntry';

/** The serial numbers of a line: scanned, or typed where a label can't be read. */
export const SelectAddSerialNumberPage: Page<SerialEntry, EnteredSerial[]> = entry => {
  const { sequenceNos, waitQuantity, otherNumbers = [], rejected } = entry;
  const { close } = usePage<EnteredSerial[]>();
  const closing = useClosing();
  const [entries, setEntries] = useState(sequenceNos);
  const [typed, setTyped] = useState('');
  const isChecking = useRef(false);
  const serials = numbersOf(entries);
  useSerialsGuard(entries !== sequenceNos || typed.trim() !== '');

  const check: SerialEntry['check'] = async (code, signal) =>
    rejected?.has(code) ? `序列号“${code}”异常，请更换` : entry.check(code, signal);

  const { tap: scan } = useTap(async () => {
    const all = await push(ScanWmsCodePage, { sequenceNos: entries, check, otherNumbers, rejected });
    if (all && all !== entries) setEntries(before => withSerials(before, all));
  });

  async function addTyped() {
    const code = typed.trim();
    if (!code) return notice.info('请输入序列号');
    if ([...serials, ...otherNumbers].includes(code)) return notice.info(`序列号“${code}”已录入`);
    if (isChecking.current) return;
    isChecking.current = true;
    const checked = await check(code, closing).finally(() => (isChecking.current = false));
    if (typeof checked === 'string') return notice.error(checked);
    setEntries(before => withSerials(before, [checked]));
    // The user may already be typing the next number. Keep that part.
    setTyped(now => (now.startsWith(typed) ? now.slice(typed.length) : now));
  }

  function save() {
    if (typed.trim()) return notice.info('请先录入或清空输入框中的序列号');
    if (waitQuantity != null && entries.length > waitQuantity)
      return notice.error('序列号数量不能大于待入库数量');
    close([...entries]);
  }

  return (
    <Screen title="录入序列号">
      <div className="m-12 flex min-h-0 flex-1 flex-col rounded-8 bg-white px-14 pt-14 shadow-card">
        <div className="flex items-center gap-10">
          <input
            aria-label="序列号"
            className="h-44 min-w-0 flex-1 rounded-8 bg-page px-12 text-14 text-ink"
            placeholder="请输入序列号"
            autoCapitalize="off"
            autoComplete="off"
            autoCorrect="off"
            enterKeyHint="enter"
            value={typed}
            {...typing(setTyped)}
            onKeyDown={event => event.key === 'Enter' && !event.nativeEvent.isComposing && addTyped()}
          />
          <Button small quiet onClick={addTyped}>
            录入
          </Button>
        </div>
        <p className="py-10 text-12 text-faint">
          已录入 {entries.length}
          {waitQuantity != null && ` / 待入库 ${waitQuantity}`}
        </p>
        <SerialChips
          serials={serials}
          rejected={rejected}
          onRemove={index => setEntries(entries.filter((_, other) => other !== index))}
          empty={<Empty compact />}
        />
        <button
          className="pressable mt-10 flex h-50 shrink-0 items-center justify-center gap-6 border-line border-t text-15 text-brand"
          onClick={scan}
        >
          <ScanIcon className="size-18" />
          添加
        </button>
      </div>
      <TwoButtonBar left="取消" onLeft={() => close()} right="保存" onRight={save} />
    </Screen>
  );
};
