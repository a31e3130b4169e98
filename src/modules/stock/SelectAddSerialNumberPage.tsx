/*
 * Collects the serial numbers of one line, typed in the field or scanned on a pushed page. Typed
 * numbers go through EnteredSerials, which holds them open until their check ends, while scanned
 * ones come back checked and are merged in. Saving waits for the open checks, then closes with the
 * accepted numbers only. State is read from the list itself after a wait, since the values of a
 * render may be old by then.
 */
import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { notice } from '#/core/notices';
import { useStore } from '#/core/Store';
import { busyHere } from '#/kit/load/busyHere';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, push, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { useTap } from '#/ui/gestures/useTap';
import { ScanIcon } from '#/ui/icons';
import { isEnter, typing } from '#/ui/inputs/typing';
import { confirm } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { EnteredSerials } from './EnteredSerials';
import type { EnteredSerial, SerialEntry } from './enterSerials';
import { ScanWmsCodePage } from './ScanWmsCodePage';
import { numbersOf, SerialChips, useSerialsGuard } from './serialEntry';

/** The serial numbers of a line: scanned, or typed where a label can't be read. */
export const SelectAddSerialNumberPage: Page<SerialEntry, EnteredSerial[]> = entry => {
  const { sequenceNos, waitQuantity, otherNumbers = [], rejected } = entry;
  const { close } = usePage<EnteredSerial[]>();
  const closing = useClosing();
  // Created once, so redraws keep the numbers. The arrow function lets it refer to `check`, which
  // is declared further down and only called later.
  const [list] = useState(() => new EnteredSerials(sequenceNos, code => check(code, closing)));
  const { accepted, open, isChecking } = useStore(list);
  const [typed, setTyped] = useState('');
  const field = useRef<HTMLInputElement>(null);
  const serials = numbersOf(accepted);
  // Numbers still open and text left in the field would be lost as well, so they count as changes.
  useSerialsGuard(accepted !== sequenceNos || open.length > 0 || typed.trim() !== '');

  // A number already known as rejected is refused here, without a call to `entry.check`. The scan
  // page gets this same function.
  const check: SerialEntry['check'] = async (code, signal) =>
    rejected?.has(code) ? `序列号“${code}”异常，请更换` : entry.check(code, signal);

  const { tap: scan } = useTap(async () => {
    const all = await push(ScanWmsCodePage, { sequenceNos: accepted, check, otherNumbers, rejected });
    // Cancelling answers nothing, and an unchanged array means that nothing was scanned. The
    // result is merged, not set, because open checks may have accepted more numbers meanwhile.
    if (all && all !== accepted) list.accept(all);
  });

  function enter() {
    const code = typed.trim();
    if (!code) return notice.info('请输入序列号');
    // A scanner types the next number at once, so the field must be empty.
    setTyped('');
    // Refused numbers are left out so that they can be entered again. With A accepted, B refused
    // and C waiting, A and C are reported as known, while B gets a new check.
    const known = [...serials, ...otherNumbers, ...open.flatMap(one => (one.refusal ? [] : one.code))];
    if (known.includes(code)) notice.info(`序列号“${code}”已录入`);
    else void list.enter(code);
  }

  function correct(code: string) {
    if (typed.trim()) return notice.info(FIELD_IS_FULL);
    list.takeBack(code);
    // The field must already hold the code when it is selected below, so the redraw can't wait.
    flushSync(() => setTyped(code));
    field.current!.focus();
    field.current!.select(); // the next scan replaces it
  }

  async function save() {
    // `checkAll` resolves with nothing, hence the `true`: a falsy result here ends the save.
    // Refused numbers don't stop it, they are asked about at the end.
    if (open.length && !(await busyHere(list.checkAll().then(() => true)))) return;
    // Read from the element, because `typed` is that of the render in which saving began, and a
    // scanner may have typed since.
    if (field.current!.value.trim()) return notice.info(FIELD_IS_FULL);
    const { accepted, open: refused } = list.state;
    // A limit of 0 counts, only a missing one is skipped. With a limit of 3, three numbers pass
    // and a fourth is refused.
    if (waitQuantity != null && accepted.length > waitQuantity)
      return notice.error('序列号数量不能大于待入库数量');
    const question = `有${refused.length}个序列号未录入，仍要保存吗？`;
    // Asks only if refused numbers remain. They are not part of the answer.
    if (!refused.length || (await confirm(question))) close([...accepted]);
  }

  return (
    <Screen title="录入序列号">
      <div className="m-12 flex min-h-0 flex-1 flex-col rounded-8 bg-white px-14 pt-14 shadow-card">
        <div className="flex items-center gap-10">
          <input
            ref={field}
            aria-label="序列号"
            className="h-44 min-w-0 flex-1 rounded-8 bg-page px-12 text-14 text-ink"
            placeholder="请输入序列号"
            autoCapitalize="off"
            autoComplete="off"
            autoCorrect="off"
            enterKeyHint="enter"
            value={typed}
            {...typing(setTyped)}
            onKeyDown={event => isEnter(event) && enter()}
          />
          <Button small quiet onClick={enter}>
            录入
          </Button>
        </div>
        <p className="py-10 text-12 text-faint">
          已录入 {accepted.length}
          {waitQuantity != null && ` / 待入库 ${waitQuantity}`}
        </p>
        {open.length > 0 && (
          <ul aria-label="未录入" className="mb-10 max-h-[40%] shrink-0 overflow-y-auto">
            {open.map(({ code, refusal }) => (
              <li key={code} className="flex min-h-44 items-center gap-10 border-line border-t text-13">
                <span className="min-w-0 flex-1 break-all">
                  {code}
                  <span className={`block text-12 ${refusal ? 'text-danger' : 'text-faint'}`}>
                    {refusal ?? (isChecking ? '验证中…' : '未验证')}
                  </span>
                </span>
                <TextButton onClick={() => correct(code)}>修改</TextButton>
              </li>
            ))}
          </ul>
        )}
        <SerialChips
          serials={serials}
          rejected={rejected}
          onRemove={index => list.set({ accepted: accepted.filter((_, other) => other !== index) })}
          empty={!open.length && <Empty compact />}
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

/**
 * Shown where going on would overwrite the text in the field, or save without it.
 */
const FIELD_IS_FULL = '请先录入或清空输入框中的序列号';
