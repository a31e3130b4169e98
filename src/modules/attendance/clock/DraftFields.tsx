import { useStore } from '#/core/Store';
import { PictureTile, WaitingPicture } from '#/kit/files/PictureTile';
import { FileThumbnail } from '#/kit/files/Thumbnail';
import { LongTextRow } from '#/ui/form/LongTextRow';
import { useTap } from '#/ui/gestures/useTap';
import type { ClockDraft } from './ClockDraft';
import { CameraIcon } from './icons';

const MAX_REMARK_LENGTH = 200;

interface DraftFieldProps {
  draft: ClockDraft;
  required?: boolean | null;
}

const labelOf = (name: string, required: DraftFieldProps['required']) =>
  `${name}（${required ? '必填' : '选填'}）`;

export function DraftPhoto({ draft, required }: DraftFieldProps) {
  const { photo } = useStore(draft);
  const [upload] = useStore(draft.uploads).all;
  const { tap } = useTap(draft.takePhoto);
  return (
    <div className="mx-15 flex items-center justify-between border-line border-b py-10">
      {labelOf('拍照', required)}
      <div className="mr-4 size-64">
        {upload || photo ? (
          <PictureTile onDelete={draft.removePhoto}>
            {upload ? <WaitingPicture upload={upload} /> : photo && <FileThumbnail file={photo.file} />}
          </PictureTile>
        ) : (
          <button
            aria-label="拍照"
            className="pressable grid size-full place-items-center rounded-8 bg-brand-soft text-brand"
            onClick={tap}
          >
            <CameraIcon className="size-28" />
          </button>
        )}
      </div>
    </div>
  );
}

export function DraftRemark({ draft, required }: DraftFieldProps) {
  const { remark } = useStore(draft);
  return (
    <LongTextRow
      title={labelOf('备注', required)}
      hint="请填写"
      limit={MAX_REMARK_LENGTH}
      value={remark}
      onChange={remark => draft.set({ remark })}
    />
  );
}
