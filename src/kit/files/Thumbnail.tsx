import { useState } from 'react';
import { BrokenPictureIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { Spinner } from '#/ui/page/Spinner';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

interface ThumbnailProps {
  url: string;
  /** Shows the whole picture and cuts nothing off, as for a signature. */
  whole?: boolean;
  onClick?(): void;
}

/** A picture that fills its place, and says when it can't be loaded. */
export function Thumbnail({ url, whole, onClick }: ThumbnailProps) {
  const [loaded, setLoaded] = useState<{ url: string; isFine: boolean }>();
  const state = loaded?.url === url ? loaded : undefined;
  return (
    <button
      aria-label="查看图片"
      className="pressable relative grid size-full place-items-center overflow-hidden rounded-8 bg-page text-faint"
      onClick={onClick}
    >
      {!state && <Spinner />}
      {state?.isFine === false ? (
        <BrokenPictureIcon className="size-24" />
      ) : (
        <img
          src={url}
          alt=""
          loading="lazy"
          className={`absolute inset-0 size-full ${whole ? 'object-contain p-4' : 'object-cover'}`}
          onLoad={() => setLoaded({ url, isFine: true })}
          onError={() => setLoaded({ url, isFine: false })}
        />
      )}
    </button>
  );
}

/** A picture that is still on the phone. A tap shows it large. */
export function FileThumbnail({ file }: { file: File }) {
  const url = useObjectUrl(file);
  return url && <Thumbnail url={url} onClick={() => previewPictures([url])} />;
}
