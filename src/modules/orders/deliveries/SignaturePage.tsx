import { useEffect, useRef, useState } from 'react';
import { toast } from '#/core/notices';
import { usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Screen } from '#/ui/page/Screen';
import { SignatureCanvas } from './SignatureCanvas';

/** A browser can't turn the screen. So on a full screen that is upright, the hint and the buttons are turned. */
const looks = {
  usual: {
    frame: 'min-h-0 flex-1 flex-col pb-[env(safe-area-inset-bottom)]',
    hint: '',
    bar: '',
    buttons: 'p-12',
  },
  full: {
    frame:
      'absolute inset-0 flex-col pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)] portrait:flex-row-reverse',
    hint: 'portrait:rotate-90',
    bar: 'relative portrait:w-56',
    buttons:
      'px-12 pb-12 portrait:absolute portrait:top-1/2 portrait:left-1/2 portrait:w-[80vh] portrait:-translate-1/2 portrait:rotate-90',
  },
};

export default function SignaturePage() {
  const { close } = usePage<File>();
  const canvas = useRef<HTMLCanvasElement>(null);
  const pad = useRef<SignatureCanvas>(undefined);
  const [isFull, setFull] = useState(false);
  const [isEmpty, setEmpty] = useState(true);

  useEffect(() => {
    pad.current = new SignatureCanvas(canvas.current!, setEmpty);
    return pad.current.stop;
  }, []);

  function toggleFull() {
    pad.current!.turnsWhenUpright = !isFull;
    setFull(!isFull);
  }

  async function confirm() {
    if (isEmpty) return toast('请先签名');
    close(await pad.current!.toFile());
  }

  const look = isFull ? looks.full : looks.usual;
  return (
    <Screen title="签名">
      <div className={`flex bg-white ${look.frame}`}>
        {/* The pad is always black on a light background, also in dark mode. */}
        <div className="relative m-12 min-h-0 min-w-0 flex-1 overflow-hidden rounded-8 border border-off bg-[#f5f5f5]">
          <canvas ref={canvas} aria-label="签名板" className="absolute inset-0 size-full" />
          {isEmpty && (
            <p className="pointer-events-none absolute inset-0 grid place-items-center text-16 text-faint">
              <span className={look.hint}>请点击此处签名</span>
            </p>
          )}
        </div>
        <div className={`shrink-0 ${look.bar}`}>
          <div className={`flex gap-12 ${look.buttons}`}>
            <Button quiet onClick={toggleFull}>
              {isFull ? '取消全屏' : '全屏显示'}
            </Button>
            <Button quiet onClick={() => pad.current!.clear()}>
              重写
            </Button>
            <Button onClick={confirm}>确定</Button>
          </div>
        </div>
      </div>
    </Screen>
  );
}
