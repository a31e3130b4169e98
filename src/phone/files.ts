import { toast } from '#/core/notices';
import { host } from './host';

/** Lets the user choose one file of any kind. Undefined when nothing was chosen. */
export const pickFile = (accept?: string) => chooseFile({ accept });

/**
 * Shows a downloaded file, or saves it. The browser only shows types that can't contain a script: a script would run
 * as part of this app and could read its tokens.
 */
export async function openFile(content: Blob, name: string): Promise<void> {
  const safeName = name.split(/[/\\]/).at(-1) || 'file';
  const type = shownTypes.get(safeName.split('.').at(-1)!.toLowerCase());
  const file = new File([content], safeName, { type: type ?? 'application/octet-stream' });
  // The phone may have no app for this kind of file.
  if (host.files)
    return host.files.open(file).catch(error => toast(`预览文件失败: ${Object(error).message ?? error}`));

  const address = URL.createObjectURL(file);
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
  // A browser may refuse a new window when the download took long.
  if (type && !isSavedAnyway(type) && window.open(address)) return;
  const link = document.createElement('a');
  link.href = address;
  link.download = safeName;
  link.click();
}

/** Without a viewer, a browser saves a PDF under a random name. Older iPhones show it, but don't know that they can. */
const isSavedAnyway = (type: string) => type === 'application/pdf' && navigator.pdfViewerEnabled === false;

/** A map, because an object also has a "constructor", and a file of that name would be opened. */
const shownTypes = new Map([
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['bmp', 'image/bmp'],
  ['pdf', 'application/pdf'],
  ['txt', 'text/plain;charset=utf-8'],
]);

/** The size in bytes of the files that the app keeps on this phone. In a browser it keeps none. */
export const cacheSize = async (): Promise<number> => (await host.files?.cacheSize()) ?? 0;

/** Deletes these files. Returns whether it worked. */
export async function clearCache(): Promise<boolean> {
  try {
    await host.files?.clearCache();
    return true;
  } catch {
    return false;
  }
}

/** The browser's own chooser. */
export function chooseFile({ accept = '', capture }: { accept?: string; capture?: string }) {
  return new Promise<File | undefined>(answer => {
    if (navigator.userActivation?.isActive === false) {
      // The chooser opens only right after a tap. A permission question may have used up that time.
      toast('请再点一次');
      return answer(undefined);
    }
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    if (capture) input.setAttribute('capture', capture);
    input.onchange = () => end(input.files?.[0]);
    input.oncancel = () => end();
    if (!tellsOfCancelling()) {
      const giveUp = () => {
        end();
        input.onchange = () => toast('请再选一次'); // the file came after the touch
      };
      window.addEventListener('pointerdown', giveUp, { once: true, capture: true });
    }
    // Outside of the page it could be cleared from memory while the chooser is open.
    input.hidden = true;
    document.body.append(input);
    // Safari takes `click()` only during the tap itself: not after a permission question, nor for a web page in a frame.
    try {
      input.showPicker();
    } catch {
      input.click(); // older browsers
    }

    function end(file?: File) {
      input.remove();
      answer(file);
    }
  });
}

/** Browsers before Chromium 113 and Safari 16.4 don't say that the user has cancelled. There the next touch does. */
export function tellsOfCancelling() {
  const chromium = /Chrome\/(\d+)/.exec(navigator.userAgent)?.[1];
  return chromium ? Number(chromium) >= 113 : !!navigator.userActivation; // Safari has both since the same version
}
