import { showDateTime } from '#/core/format/dates';
import { limitUploadFileName } from '#/core/http/limitUploadFileName';
import { XHttp } from '#/core/http/XHttp';
import { busy, notice } from '#/core/notices';
import { pickFile } from '#/phone/files';
import { UploadIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';
import { Spinner } from '#/ui/page/Spinner';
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
import { takePhoto } from './choosePicture';
import { DeleteFileButton, WaitingFileRow } from './FileRow';
import { tenantId } from './pictureStores';
import { StoredFileRow } from './StoredFileRow';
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
      { label: '打开相机拍照', run: () => takePhoto(undefined, Number.POSITIVE_INFINITY) },
      { label: '打开相册，选取照片', run: () => pickFile('image/*') },
      { label: '选择文件', run: () => pickFile() },
    ]);
    if (!file) return;
    const problem = await busy(fileProblem(file)); // a file in the cloud is fetched first
    if (problem) notice.error(problem);
    else upload(file);
  }

  if (!onChange && !value.length) return <Empty text="暂无附件" />;
  return (
    <div className="bg-card px-15">
      {value.map((attachment, index) => (
        <StoredFileRow
          // The same file can be in the list twice.
          key={`${attachment.serverFileName} ${index}`}
          name={attachment.fileName}
          url={fileUrl(blobConfig, blobFileType, attachment, tenantId())}
          isPicture={attachment.fileType === 0}
          about={[showDateTime(attachment.creationTime), attachment.fileSize, attachment.uploadUserName]}
        >
          {onChange && (
            <DeleteFileButton disabled={isUploading} onClick={() => onChange(value.toSpliced(index, 1))} />
          )}
        </StoredFileRow>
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
