import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { type Camera, cameraProblem, openCamera } from '#/phone/camera';
import { loadReader, ReaderUnsupported, readCodes } from '#/phone/codes';
import { tellsOfCancelling } from '#/phone/files';
import { pickPicture } from '#/phone/pictures';
import { useOnTop, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon, PictureIcon, TorchIcon } from '#/ui/icons';
import { Spinner } from '#/ui/page/Spinner';
import { useShown } from '#/ui/page/useShown';
import './CodeScanner.css';

interface CodeScannerProps {
  /** Takes one code at a time: the next is looked for when its promise has settled, if the page is still there. */
  onCode(text: string): unknown;
  /** Offers to look for a code in one of the phone's pictures too. */
  withPictures?: boolean;
  /** Stands at the foot of the page. */
  children?: ReactNode;
}

/** A page that shows what the camera sees and reads the QR codes and barcodes in it. */
export function CodeScanner({ onCode, withPictures, children }: CodeScannerProps) {
  const { back } = usePage();
  const { video, camera, problem, retry, isBusy, isPicking, take } = useScanner(onCode);

  async function readPicture() {
    // Not within `take`: some browsers don't say that the user has come back without a picture.
    isPicking.current = tellsOfCancelling(); // otherwise the camera would stay blind until the next touch
    const picture = await pickPicture({ max: 2000 });
    isPicking.current = false;
    if (!picture) return;
    await take(async () => {
      const [text] = await readCodes(picture);
      if (!text) notice.error('未找到二维码!');
      return text;
    });
  }

  return (
    <div className="relative flex h-full flex-col overflow-hidden bg-black text-white">
      <video ref={video} className="absolute inset-0 size-full object-cover" aria-label="相机画面" />
      <IconButton
        label="返回"
        className="relative z-1 mt-[env(safe-area-inset-top)] self-start"
        onClick={back}
      >
        <BackIcon className="size-24" />
      </IconButton>
      <div className="relative flex min-h-0 flex-1 flex-col items-center pt-[7vh] text-13">
        <div className="scan-frame grid place-items-center" data-looking={!!camera && !isBusy}>
          {problem ? (
            <div className="flex flex-col items-center gap-16 px-20 text-center">
              {problem}
              <Button small onClick={retry}>
                重试
              </Button>
            </div>
          ) : (
            (!camera || isBusy) && <Spinner light />
          )}
        </div>
        <p className="relative mt-20">
          {problem ? withPictures && '也可以从相册选择二维码图片' : '请将二维码放到框内即可自动扫描'}
        </p>
        {camera?.torch && <TorchButton torch={camera.torch} />}
        {withPictures && (
          <IconButton
            label="从相册选择"
            className="absolute right-20 bottom-30 rounded-full bg-black/45"
            onClick={readPicture}
          >
            <PictureIcon className="size-24" />
          </IconButton>
        )}
      </div>
      <div className="relative">{children}</div>
    </div>
  );
}

function TorchButton({ torch }: { torch(isOn: boolean): Promise<void> }) {
  const [isLit, setIsLit] = useState(false);

  async function toggle() {
    await torch(!isLit);
    setIsLit(!isLit);
  }

  return (
    <button
      className="pressable relative mt-34 flex min-h-44 flex-col items-center gap-6 text-12"
      onClick={toggle}
    >
      <TorchIcon className={`size-25 ${isLit ? 'text-[#fbe3a4]' : ''}`} />
      {isLit ? '点击关闭手电筒' : '点击打开手电筒'}
    </button>
  );
}

/** How long a code must be out of sight before it counts as shown again. */
const SAME_CODE_PAUSE_MS = 1_000;
const READ_INTERVAL_MS = 100;
const TOO_OLD = '浏览器版本过低，无法扫码，请升级后重试';

function useScanner(onCode: CodeScannerProps['onCode']) {
  const video = useRef<HTMLVideoElement>(null);
  const [camera, setCamera] = useState<Camera>();
  const [problem, setProblem] = useState<string>();
  const [tries, setTries] = useState(0);
  const [isBusy, setIsBusy] = useState(false);
  const isTaking = useRef(false);
  /** While the user chooses a picture, what the camera sees does not count. On an iPhone it goes on filming. */
  const isPicking = useRef(false);
  const isShown = useShown();
  const isRunning = useOnTop() && isShown;
  const last = useRef({ text: '', seenAt: 0 });

  /** Handles one code at a time. */
  async function take(find: () => Promise<string | undefined>) {
    if (isTaking.current) return;
    isTaking.current = true;
    video.current?.pause();
    try {
      const text = await find();
      if (text === undefined || !video.current) return;
      setIsBusy(true);
      await onCode(text);
    } catch (error) {
      if (error instanceof ReaderUnsupported) notice.error(TOO_OLD);
      else showError(error);
    } finally {
      isTaking.current = false;
      setIsBusy(false);
      last.current.seenAt = Date.now();
      void video.current?.play().catch(() => {}); // the camera may have been stopped meanwhile
    }
  }

  const look = useEffectEvent(async () => {
    if (isTaking.current) return;
    const [text] = await readCodes(video.current!);
    if (isPicking.current) return;
    if (!text) {
      // Only a picture without the code shows that it is gone. On a slow phone one reading can take a second.
      if (Date.now() - last.current.seenAt > SAME_CODE_PAUSE_MS) last.current.text = '';
      return;
    }
    const isNew = text !== last.current.text;
    last.current = { text, seenAt: Date.now() };
    if (isNew) await take(async () => text);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry opens the camera again
  useEffect(() => {
    if (!isRunning) return;
    isPicking.current = false; // not every phone says that the user has come back without a picture
    let isOver = false;
    const opening = openCamera(video.current!, { facing: 'back' });
    async function run() {
      setProblem(undefined);
      try {
        const [opened] = await Promise.all([opening, loadReader()]);
        if (isOver) return;
        setCamera(opened);
        last.current.seenAt = Date.now(); // the last code may still be in front of the camera
        while (!isOver) {
          await look();
          await new Promise(resolve => setTimeout(resolve, READ_INTERVAL_MS));
        }
      } catch (error) {
        if (!isOver)
          setProblem(
            error instanceof ReaderUnsupported ? TOO_OLD : (cameraProblem(error) ?? '扫码功能加载失败'),
          );
      }
    }
    void run();
    return () => {
      isOver = true;
      setCamera(undefined);
      opening.then(
        opened => opened.stop(),
        () => {},
      );
    };
  }, [isRunning, tries]);

  return { video, camera, problem, retry: () => setTries(tries + 1), isBusy, isPicking, take };
}
