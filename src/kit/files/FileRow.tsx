import type { ReactNode } from 'react';
import { pauseTaps } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { FileIcon, PictureIcon, TrashIcon } from '#/ui/icons';
import { isImageFileName } from './attachments';
import type { Upload } from './Uploads';

/** A file whose upload is running or has failed. */
export function WaitingFileRow({ upload, onDelete }: { upload: Upload; onDelete(): void }) {
  const { file, done, hasFailed, retry } = upload;
  const about = hasFailed ? (
    <span className="text-danger">上传失败，请重试</span>
  ) : (
    `上传中 ${Math.floor(done * 100)}%`
  );
  return (
    <FileRow isPicture={isImageFileName(file.name)} name={file.name} about={about}>
      {hasFailed && (
        <button className="pressable h-44 px-10 text-14 text-brand" onClick={retry}>
          重试
        </button>
      )}
      <DeleteFileButton onClick={onDelete} />
    </FileRow>
  );
}

export function DeleteFileButton({ disabled, onClick }: { disabled?: boolean; onClick(): void }) {
  function remove() {
    pauseTaps(); // the next file moves under the finger
    onClick();
  }
  return (
    <IconButton className="-mx-3 text-soft" label="删除附件" disabled={disabled} onClick={remove}>
      <TrashIcon />
    </IconButton>
  );
}

interface FileRowProps {
  isPicture: boolean;
  name: string;
  about?: ReactNode;
  onClick?(): void;
  /** What can be done with the file. */
  children: ReactNode;
}

export function FileRow({ isPicture, name, about, onClick, children }: FileRowProps) {
  const Icon = isPicture ? PictureIcon : FileIcon;
  return (
    <div className="flex items-center border-line border-b py-8">
      <div className="flex min-w-0 flex-1 items-center gap-10" onClick={onClick}>
        <Icon className="size-24 shrink-0 text-brand" />
        <div className="min-w-0">
          <div className="truncate">{name}</div>
          <div className="whitespace-pre-wrap break-keep text-12 text-faint">{about}</div>
        </div>
      </div>
      {children}
    </div>
  );
}
