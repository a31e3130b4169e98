import { useEffect, useRef } from 'react';
import { showDateTime } from '#/core/dates';
import { limitUploadFileName } from '#/core/limitUploadFileName';
import { notice, toast } from '#/core/notices';
import { XHttp } from '#/core/XHttp';
import { openFile, pickFile } from '#/phone/files';
import { allow } from '#/phone/permissions';
import { takePicture } from '#/phone/pictures';
import { Empty, Spinner } from '#/ui/basics';
import { IconButton } from '#/ui/IconButton';
import { DownloadIcon, EyeIcon, TrashIcon, UploadIcon } from '#/ui/icons';
import { chooseAction, previewPictures } from '#/ui/overlays';
import {
  type Attachment,
  type AttachmentBlobConfig,
  fileProblem,
  fileUrl,
  isImageFileName,
  MAX_ATTACHMENTS,
  newAttachment,
  serverFileName,
} from './attachments';
import { FileRow, WaitingFileRow } from './FileRow';
import { tenantId } from './pictureStores';
import type { SendOptions } from './Uploads';
import { useFileField } from './useUploads';

interface BusinessAttachmentSectionProps {
  value: readonly Attachment[];
  /** Without it the files can only be looked at. */
  onChange?(attachments: Attachment[]): void;
  /** The server's number for the kind of document. */
  blobFileType: number;
  blobConfig: AttachmentBlobConfig;
}

/** The files of a document, with a button to add more. */
export function BusinessAttachmentSection(props: BusinessAttachmentSectionProps) {
  const { value, onChange, blobFileType, blobConfig } = props;
  const { waiting, upload, drop } = useFileField({
    what: '附件',
    value,
    onChange: attachments => onChange?.([...attachments]),
    send: (file, options) => send(file, blobConfig, blobFileType, options),
    add: (attachments, attachment) => [...attachments, attachment],
  });
  const isUploading = waiting.some(({ hasFailed }) => !hasFailed);
  const hasRoom = value.length + waiting.length < MAX_ATTACHMENTS;

  async function add() {
    const file = await chooseAction<File | undefined>('请选择', [
      {
        label: '打开相机拍照',
        run: async () =>
          (await allow('camera')) ? takePicture({ max: Number.POSITIVE_INFINITY }) : undefined,
      },
      { label: '打开相册，选取照片', run: () => pickFile('image/*') },
      { label: '选择文件', run: () => pickFile() },
    ]);
    if (!file) return;
    const problem = await fileProblem(file);
    if (problem) notice.error(problem);
    else upload(file);
  }

  if (!onChange && !value.length) return <Empty text="暂无附件" />;
  return (
    <div className="bg-card px-15">
      {value.map((attachment, index) => (
        <AttachmentRow
          // The same file can be in the list twice.
          key={`${attachment.serverFileName} ${index}`}
          attachment={attachment}
          url={fileUrl(blobConfig, blobFileType, attachment, tenantId())}
          isLocked={isUploading}
          onDelete={onChange && (() => onChange(value.filter((_, at) => at !== index)))}
        />
      ))}
      {waiting.map(one => (
        <WaitingFileRow key={one.id} upload={one} onDelete={() => drop(one.id)} />
      ))}
      {onChange && (
        <button
          className="pressable flex h-56 w-full items-center justify-center gap-6 text-14 text-brand disabled:text-faint"
          disabled={isUploading || !hasRoom}
          onClick={add}
        >
          {isUploading ? <Spinner /> : hasRoom && <UploadIcon className="size-20" />}
          {!isUploading && (hasRoom ? '上传附件' : `最多可上传${MAX_ATTACHMENTS}个附件`)}
        </button>
      )}
    </div>
  );
}

async function send(
  file: File,
  { uploadPicturePath, uploadFilePath }: AttachmentBlobConfig,
  blobFileType: number,
  options: SendOptions,
): Promise<Attachment> {
  const name = limitUploadFileName(file.name);
  const isPicture = isImageFileName(name);
  const reply = await XHttp.upload(
    isPicture ? uploadPicturePath : uploadFilePath,
    { [isPicture ? 'imageContent' : 'file']: file },
    { ...options, params: { [isPicture ? 'picType' : 'fileType']: blobFileType, __tenant: tenantId() } },
  );
  const storedName = serverFileName(reply);
  if (!storedName) throw new Error('The reply to an upload names no file');
  return newAttachment(name, file.size, storedName);
}

interface AttachmentRowProps {
  attachment: Attachment;
  /** Empty when the file is not on the server. */
  url: string;
  isLocked: boolean;
  onDelete?(): void;
}

function AttachmentRow({ attachment, url, isLocked, onDelete }: AttachmentRowProps) {
  const { fileName, fileType, fileSize, creationTime, uploadUserName } = attachment;
  const copy = useRef<Blob>(undefined);
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => {
    leaving.current = new AbortController();
    return () => leaving.current!.abort();
  }, []);
  const isPicture = fileType === 0;
  const view = () => (url ? previewPictures([url]) : undefined);

  async function open() {
    if (!url) return toast('附件文件不存在');
    toast(copy.current ? '正在准备预览...' : '正在下载文件...');
    copy.current ??= await XHttp.downloadFile(url, { signal: leaving.current?.signal });
    await openFile(copy.current, fileName?.trim() || `preview_${Date.now()}`);
  }

  const about = [showDateTime(creationTime), fileSize, uploadUserName].map(text => text?.trim() || '--');
  return (
    <FileRow
      isPicture={isPicture}
      name={fileName?.trim() || '--'}
      about={about.join('  ')}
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
      {onDelete && (
        <IconButton className="-mx-3 text-soft" label="删除附件" disabled={isLocked} onClick={onDelete}>
          <TrashIcon />
        </IconButton>
      )}
    </FileRow>
  );
}
