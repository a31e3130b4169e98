import { useEffect, useEffectEvent, useState } from 'react';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useEvent } from '#/core/XEvent';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { useTap } from '#/ui/gestures/useTap';
import { Panel } from '#/ui/overlays/overlays';
import { hasSleptSince } from './beforeSending';
import type { ClockDay, ClockResult } from './ClockDay';
import type { ClockDraft } from './ClockDraft';
import { DraftPhoto, DraftRemark } from './DraftFields';

/**
 * 'changed': the rules or the place are others by now, and loaded. The clock-in must begin again.
 * 'ended': nothing was sent, and the user was told why.
 */
export type ClockOutcome = ClockResult | 'changed' | 'ended';

interface DraftSheetArgs {
  day: ClockDay;
  draft: ClockDraft;
  /** What is unusual about the clock-in, such as "迟到". Without it the sheet only asks for the photo that the rules want. */
  typeText?: string;
  /** When it fails or answers nothing, the sheet stays open with all that is in it. */
  send(): Promise<ClockOutcome | undefined>;
}

/** Asks for a remark or a photo, and sends the clock-in. */
export const DraftSheet: Page<DraftSheetArgs, ClockOutcome> = ({ day, draft, typeText, send }) => {
  const { close, willAnswer } = usePage<ClockOutcome>();
  const isForPhoto = typeText === undefined;
  const { photo } = useStore(draft);
  const [opened] = useState(() => ({ at: Date.now(), begun: day.begun, next: day.next }));

  /** The sheet can stay open for hours. By then its tap can be another clock-in, such as the clock-out. */
  async function isStillNext() {
    const isOld = hasSleptSince(opened.at);
    if (isOld) await day.renew();
    // In a new sheet, today's clock-ins may not be loaded yet.
    else if (!opened.next || !day.next) return true;
    return day.next === opened.next && (!isOld || day.begun === opened.begun);
  }

  async function sendIfNext() {
    const earlier = await day.findEarlier();
    if (earlier) return earlier;
    if (await isStillNext()) return send();
    notice.info('打卡状态已更新，请确认后再打卡');
    return 'ended';
  }

  const { isBusy, tap } = useTap(async () => {
    const missing = draft.uploads.problem ?? (isForPhoto && '请先拍照');
    if (!photo && missing) return toast(missing);
    const sending = sendIfNext();
    // The user may close the sheet before the answer is there.
    willAnswer(sending.catch(() => undefined));
    const outcome = await sending;
    if (outcome) close(outcome);
  });

  // When the answer was lost, the day tells later that the clock-in has arrived. A tap here would then clock out.
  useEvent('clock_success', () => close());

  // The camera opens by itself, and the photo is sent as soon as it has arrived. After minutes the user must tap again.
  // A browser opens the camera only soon after a tap: when the server was slow, the user taps the photo box.
  const goOn = useEffectEvent(({ lastModified }: File) =>
    hasSleptSince(lastModified) ? toast('照片已上传，请点击打卡') : void tap(),
  );
  useEffect(() => {
    if (isForPhoto && photo) goOn(photo.file);
  }, [isForPhoto, photo]);
  useEffect(() => {
    if (isForPhoto && !draft.state.photo && navigator.userActivation?.isActive) void draft.takePhoto();
  }, [isForPhoto, draft]);

  return (
    <Panel
      shape="sheet"
      title={isForPhoto ? '拍照打卡' : `${typeText}打卡备注`}
      closable="back"
      closeButton
      footer={
        <div className="p-15">
          <Button busy={isBusy} onClick={tap}>
            {typeText}打卡
          </Button>
        </div>
      }
    >
      <DraftPhoto draft={draft} required={isForPhoto} />
      {!isForPhoto && <DraftRemark draft={draft} />}
    </Panel>
  );
};
