/*
 * Keeps the camera open and collects serial numbers until the user confirms or cancels. Each code
 * is first compared with the numbers already known, then checked, and joins the entries only if
 * the check answers with a record. Confirming closes with the whole list, cancelling with nothing.
 */
import { useState } from 'react';
import { notice } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { play } from '#/phone/sound';
import { type Page, usePage } from '#/stack';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { confirm } from '#/ui/overlays/overlays';
import { CodeScanner } from '#/ui/pictures/CodeScanner';
import type { EnteredSerial, SerialEntry } from './enterSerials';
import { numbersOf, SerialChips, useSerialsGuard, withSerials } from './serialEntry';

/** Scans one serial number after the other. Answers the given numbers and the new ones. */
export const ScanWmsCodePage: Page<SerialEntry, readonly EnteredSerial[]> = entry => {
  const { sequenceNos, check, otherNumbers = [], rejected } = entry;
  const { close } = usePage<readonly EnteredSerial[]>();
  const closing = useClosing();
  const [entries, setEntries] = useState(sequenceNos);
  const [isChecking, setIsChecking] = useState(false);
  const serials = numbersOf(entries);
  // `entries` starts as the very array that was passed in, so a different reference means that
  // something was scanned.
  useSerialsGuard(entries !== sequenceNos);

  async function take(code: string) {
    if ([...serials, ...otherNumbers].includes(code))
      return confirm(`二维码“${code}”已被扫描`, { title: '二维码重复' });
    setIsChecking(true);
    // The sound and the end of the busy state come after every check, also a refused or failed
    // one. A page that is closing stays silent.
    const checked = await check(code, closing).finally(() => {
      setIsChecking(false);
      if (!closing.aborted) void play('ding');
    });
    if (typeof checked === 'string') return notice.error(checked);
    // The check took time, so the new record is added to the latest entries, not to those of the
    // render in which the scan began.
    setEntries(before => withSerials(before, [checked]));
  }

  return (
    <CodeScanner onCode={take}>
      <div className="rounded-t-12 bg-white pt-12 text-ink">
        <div className="flex h-[14vh] flex-col border-line border-b px-15 pb-10">
          <SerialChips
            serials={serials}
            rejected={rejected}
            empty={<p className="pt-20 text-center text-faint">暂无数据</p>}
          />
        </div>
        <TwoButtonBar
          left="取消"
          onLeft={() => close()}
          right="确定"
          onRight={() => close(entries)}
          busy={isChecking}
        />
      </div>
    </CodeScanner>
  );
};
