import { type ReactNode, useState } from 'react';
import { type Page, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon, CloseIcon, ForwardIcon } from '#/ui/icons';
import { Pager } from '#/ui/page/Pager';
import { useCentred } from '#/ui/page/useCentred';
import { ZoomPicture } from './ZoomPicture';

/** Pictures on the whole screen, changed by a swipe, the arrows or the thumbnails. */
const PictureViewer: Page<{ urls: readonly string[]; start: number }> = ({ urls, start }) => {
  const { back } = usePage();
  const last = urls.length - 1;
  const [current, setCurrent] = useState(Math.max(0, Math.min(start, last)));
  const strip = useCentred<HTMLDivElement>(current);
  return (
    <div className="relative flex h-full flex-col bg-black text-white">
      <div className="absolute inset-x-0 top-[env(safe-area-inset-top)] z-1 flex items-center justify-between">
        <IconButton label="关闭" className="m-2" onClick={back}>
          <CloseIcon className="size-24" />
        </IconButton>
        <span className="px-15 text-16">
          {current + 1}/{urls.length}
        </span>
      </div>
      <div className="relative flex min-h-0 flex-1">
        <Pager
          selected={current}
          onSelect={setCurrent}
          pages={urls.map(url => <ZoomPicture key={url} url={url} />)}
        />
        {current > 0 && (
          <Arrow label="上一张" side="left-16" onClick={() => setCurrent(current - 1)}>
            <BackIcon className="size-24" />
          </Arrow>
        )}
        {current < last && (
          <Arrow label="下一张" side="right-16" onClick={() => setCurrent(current + 1)}>
            <ForwardIcon className="size-24" />
          </Arrow>
        )}
      </div>
      {last > 0 && (
        <div
          ref={strip}
          className="no-bars relative mb-[env(safe-area-inset-bottom)] flex h-60 shrink-0 items-center overflow-x-auto px-12"
        >
          {urls.map((url, index) => (
            <button
              key={index}
              aria-label={`第${index + 1}张`}
              aria-current={index === current}
              className={`mx-3 size-40 shrink-0 border bg-white/12 ${index === current ? 'border-2 border-brand' : 'border-white/24'}`}
              onClick={() => setCurrent(index)}
            >
              <img
                src={url}
                alt=""
                className="size-full object-cover"
                onError={event => (event.currentTarget.style.visibility = 'hidden')}
              />
            </button>
          ))}
        </div>
      )}
    </div>
  );
};

export default PictureViewer;

interface ArrowProps {
  label: string;
  side: string;
  onClick(): void;
  children: ReactNode;
}

function Arrow({ label, side, onClick, children }: ArrowProps) {
  return (
    <IconButton
      label={label}
      className={`absolute top-1/2 -mt-22 rounded-full bg-white/12 ${side}`}
      onClick={onClick}
    >
      {children}
    </IconButton>
  );
}
