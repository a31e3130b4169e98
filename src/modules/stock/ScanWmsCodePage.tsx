import { useState } from 'react';
import { notice } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { play } from '#/phone/sound';
import { type Page, usePage } from '#/stack';
import { CodeScanner } from '#/ui/CodeScanner';
import { ConfirmTwoWidget } from '#/ui/form/ConfirmTwoWidget';
import { confirm } from '#/ui/overlays';
import { refusalOfNewSerial } from './requests';
import { SerialChips, useSerialsGuard } from './serialEntry';

/** Collects the serial numbers of goods that come in, one scan after the other. Answers them after those it was given. */
export const ScanWmsCodePage: Page<{ sequenceNos: readonly string[] }, readonly string[]> = ({
  sequenceNos,
}) => {
  const { close } = usePage<readonly string[]>();
  const closing = useClosing();
  const [serials, setSerials] = useState(sequenceNos);
  useSerialsGuard(serials !== sequenceNos);

  async function take(code: string) {
    if (serials.includes(code)) return confirm(`二维码“${code}”已被扫描`, { title: '二维码重复' });
    const refusal = await refusalOfNewSerial(code, closing).finally(
      () => closing.aborted || void play('ding'),
    );
    if (refusal) return notice.error(refusal);
    setSerials(before => [...before, code]);
  }

  return (
    <CodeScanner onCode={take}>
      <div className="rounded-t-12 bg-white pt-12 text-ink">
        <div className="flex h-[14vh] flex-col border-line border-b px-15 pb-10">
          <SerialChips serials={serials} empty={<p className="pt-20 text-center text-faint">暂无数据</p>} />
        </div>
        <ConfirmTwoWidget left="取消" onLeft={() => close()} right="确定" onRight={() => close(serials)} />
      </div>
    </CodeScanner>
  );
};
