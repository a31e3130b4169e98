import { AccountManager } from '#/core/session/AccountManager';
import { isImageFileName } from '#/kit/files/attachments';
import { DeleteFileButton, FileRow, WaitingFileRow } from '#/kit/files/FileRow';
import { useFileField } from '#/kit/files/useUploads';
import type { OwnRow } from '#/kit/form/fields';
import { SelectPeoplePage } from '#/modules/people';
import { pickFile } from '#/phone/files';
import { push } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { FormRow } from '#/ui/form/FormRow';
import { UploadIcon } from '#/ui/icons';
import { FilterTimeSelector } from '#/ui/inputs/FilterTimeSelector';
import { PeopleBadges } from '#/ui/people/PeopleBadges';
import { uploadToDoFile } from './requests';
import type { ToDoEntry } from './rules/toDoEntry';

type EntryRow<Key extends keyof ToDoEntry> = OwnRow<ToDoEntry[Key], ToDoEntry>;

export function ToDoExecutorsRow({ title, required, value, onChange }: EntryRow<'executors'>) {
  const add = { label: '添加执行人', pick: () => push(SelectPeoplePage, { chosen: value }) };
  return (
    <FormRow title={title} required={required}>
      {/* Colleagues can only be chosen within an organisation. */}
      <PeopleBadges
        people={value}
        onChange={onChange}
        add={AccountManager.state.companyOUId ? add : undefined}
      />
    </FormRow>
  );
}

export function ToDoFilesRow({ title, value, onChange }: EntryRow<'attachments'>) {
  const { waiting, upload, drop } = useFileField({
    what: '附件',
    value,
    onChange,
    send: uploadToDoFile,
    add: (files, { orgName, name }) => [...files, { fileName: orgName, blobName: name }],
  });
  async function add() {
    const file = await pickFile();
    if (file) upload(file);
  }
  const button = (
    <div className="-my-12">
      <TextButton onClick={add}>
        <UploadIcon className="size-16" />
        点击上传
      </TextButton>
    </div>
  );
  return (
    <>
      <FormRow title={title} action={button} />
      <div className="bg-card px-15">
        {value.map(({ fileName }, index) => (
          <FileRow key={index} name={fileName} isPicture={isImageFileName(fileName)}>
            <DeleteFileButton onClick={() => onChange(value.toSpliced(index, 1))} />
          </FileRow>
        ))}
        {waiting.map(one => (
          <WaitingFileRow key={one.id} upload={one} onDelete={() => drop(one.id)} />
        ))}
      </div>
    </>
  );
}

export const ToDoPeriodRow = ({ title, required, values, change }: EntryRow<'endAt'>) => (
  <FormRow title={title} required={required}>
    <FilterTimeSelector
      withTime
      value={{ from: values.startedAt, to: values.endAt }}
      onChange={({ from = '', to = '' }) => change({ startedAt: from, endAt: to })}
    />
  </FormRow>
);
