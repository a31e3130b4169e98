import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import type { OwnRow } from '#/kit/form/fields';
import { mesFiles } from './mesFiles';

/** The section 附件信息 of a report form. `fileType` is the server's number for the kind of report. */
export const reportFileSection = <Key extends string>(
  key: Key,
  fileType: number,
  { canChange }: { canChange: boolean },
) =>
  ({
    title: '附件信息',
    fields: [
      {
        kind: 'own',
        label: '附件',
        key,
        draw: ({ value, onChange }: Pick<OwnRow<readonly Attachment[], unknown>, 'value' | 'onChange'>) => (
          <BusinessAttachmentSection
            value={value}
            onChange={canChange ? onChange : undefined}
            blobFileType={fileType}
            blobConfig={mesFiles}
          />
        ),
      },
    ],
  }) as const;
