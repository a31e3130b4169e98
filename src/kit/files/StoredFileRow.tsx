import { type ReactNode, useEffect, useRef } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { openFile } from '#/phone/files';
import { IconButton } from '#/ui/buttons/IconButton';
import { DownloadIcon, EyeIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { FileRow } from './FileRow';

type Text = string | null | undefined;

interface StoredFileRowProps {
  name: Text;
  /** Empty when the file is not on the server. */
  url: string;
  isPicture: boolean;
  /** Shown under the name: the time, the size, the person. */
  about: readonly Text[];
  /** More buttons. */
  children?: ReactNode;
}

/** A file on the server, to look at or to open. It is downloaded only once. */
export function StoredFileRow({ name, url, isPicture, about, children }: StoredFileRowProps) {
  const copy = useRef<Blob>(undefined);
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => {
    leaving.current = new AbortController();
    return () => leaving.current!.abort();
  }, []);
  const view = () => (url ? previewPictures([url]) : undefined);

  async function open() {
    if (!url) return toast('附件文件不存在');
    toast(copy.current ? '正在准备预览...' : '正在下载文件...');
    copy.current ??= await XHttp.downloadFile(url, { name, signal: leaving.current?.signal });
    await openFile(copy.current, name?.trim() || `preview_${Date.now()}`);
  }

  return (
    <FileRow
      isPicture={isPicture}
      name={name?.trim() || '--'}
      about={about.map(text => text?.trim() || '--').join('  ')}
      onClick={isPicture ? view : undefined}
    >
      {isPicture && (
        <IconButton className="-mx-3 text-soft" label="查看附件" onClick={view}>
          <EyeIcon />
        </IconButton>
      )}
      <IconButton className="-mx-3 text-soft" label="下载附件" onClick={open}>
        <DownloadIcon />
      </IconButton>
      {children}
    </FileRow>
  );
}
