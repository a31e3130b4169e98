import type { ReactNode } from 'react';
import { pauseTaps } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { ClearIcon } from '#/ui/icons';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';
import type { Upload } from './Uploads';

/** A picture with a button that deletes it. */
export function PictureTile({ onDelete, children }: { onDelete?(): void; children: ReactNode }) {
  function remove() {
    pauseTaps(); // the next picture moves under the finger
    onDelete?.();
  }
  return (
    <div className="relative size-full">
      {children}
      {onDelete && (
        <IconButton label="删除图片" className="absolute -top-19 -right-19" onClick={remove}>
          <ClearIcon className="size-18 rounded-full border-2 border-white bg-soft text-white" />
        </IconButton>
      )}
    </div>
  );
}

/** A picture whose upload is running or has failed. */
export function WaitingPicture({ upload: { file, done, hasFailed, retry } }: { upload: Upload }) {
  const url = useObjectUrl(file);

  return (
    <div className="relative size-full overflow-hidden rounded-8 bg-page text-center text-12 text-white">
      {url && <img src={url} alt="" className="absolute inset-0 size-full object-cover" />}
      {hasFailed ? (
        <button className="pressable absolute inset-0 bg-danger/70" onClick={retry}>
          上传失败
          <br />
          点击重试
        </button>
      ) : (
        <div role="status" className="absolute inset-0 grid place-items-center bg-ink/50">
          {done < 1 ? `${Math.floor(done * 100)}%` : '处理中'}
        </div>
      )}
    </div>
  );
}
