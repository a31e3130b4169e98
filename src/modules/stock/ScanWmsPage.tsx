import { notice } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { play } from '#/phone/sound';
import { type Page, usePage } from '#/stack';
import { CodeScanner } from '#/ui/pictures/CodeScanner';

/** How a scanned code becomes a record. */
export interface CodeLookUp<Found> {
  /** Answers nothing if the server does not know the code. */
  find(code: string, signal: AbortSignal): Promise<Found | null | undefined>;
  /** The notice for an unknown code. */
  unknown: string;
}

/** Answers the first scanned code. With `lookUp` it goes on scanning until a code is found. */
export const ScanWmsPage: Page<{ lookUp?: CodeLookUp<unknown> }, unknown> = ({ lookUp }) => {
  const { close } = usePage<unknown>();
  const closing = useClosing();

  async function take(code: string) {
    if (!lookUp) return close(code);
    const found = await lookUp.find(code, closing).finally(() => closing.aborted || void play('ding'));
    if (closing.aborted) return;
    if (found) close(found);
    else notice.error(lookUp.unknown);
  }

  return <CodeScanner onCode={take} />;
};
