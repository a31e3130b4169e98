import { TextButton } from '#/ui/buttons/TextButton';
import { PlusIcon, ScanIcon } from '#/ui/icons';

export interface AnchorTitleProps {
  title: string;
  /** Adds a line to the section. */
  onAdd?(): unknown;
  addText?: string;
  /** Adds a line by scanning its code. */
  onScan?(): unknown;
}

/** The head of one section of a long form or detail page. */
export function AnchorTitle({ title, onAdd, addText = '新增', onScan }: AnchorTitleProps) {
  return (
    <div className="flex min-h-44 items-center gap-16 px-15">
      <h2 className="flex flex-1 items-center gap-8 text-15 font-medium">
        <i className="h-14 w-3 shrink-0 rounded-full bg-brand" />
        {title}
      </h2>
      {onAdd && (
        <TextButton onClick={onAdd}>
          <PlusIcon className="size-16" />
          {addText}
        </TextButton>
      )}
      {onScan && (
        <TextButton onClick={onScan}>
          <ScanIcon className="size-18" />
          扫码
        </TextButton>
      )}
    </div>
  );
}
