import { AccountManager } from '#/core/AccountManager';
import { isImageFileName } from '#/kit/files/attachments';
import { FileRow, WaitingFileRow } from '#/kit/files/FileRow';
import { useFileField } from '#/kit/files/useUploads';
import type { OwnRow } from '#/kit/form/fields';
import { SelectPeoplePage } from '#/modules/people';
import { pickFile } from '#/phone/files';
import { push } from '#/stack';
import { TextButton } from '#/ui/basics';
import { FilterTimeSelector } from '#/ui/FilterTimeSelector';
import { FormRow } from '#/ui/form/FormRow';
import { IconButton } from '#/ui/IconButton';
import { ClearIcon, PlusIcon, TrashIcon, UploadIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/NameBadge';
import { uploadToDoFile } from './requests';
import type { ToDoEntry } from './rules/toDoEntry';

type EntryRow<Key extends keyof ToDoEntry> = OwnRow<ToDoEntry[Key], ToDoEntry>;

export function ToDoExecutorsRow({ title, required, value, onChange }: EntryRow<'executors'>) {
  async function add() {
    const chosen = await push(SelectPeoplePage, { chosen: value });
    if (chosen) onChange(chosen);
  }
  return (
    <FormRow title={title} required={required}>
      <div className="flex min-h-44 flex-wrap gap-x-6 gap-y-2">
        {value.map((person, index) => (
          <IconButton
            key={person.hostId ?? person.id}
            label={`移除${person.displayName ?? ''}`}
            onClick={() => onChange(value.filter((_, at) => at !== index))}
          >
            <NameBadge name={person.displayName} size={36} />
            <ClearIcon className="size-16 self-start justify-self-end rounded-full bg-soft text-card" />
          </IconButton>
        ))}
        {/* Colleagues can only be chosen within an organisation. */}
        {AccountManager.state.companyOUId && (
          <IconButton label="添加执行人" className="text-brand" onClick={add}>
            <PlusIcon className="size-36 rounded-8 bg-brand-soft p-8" />
          </IconButton>
        )}
      </div>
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
            <IconButton
              label="删除附件"
              className="-mx-3 text-soft"
              onClick={() => onChange(value.filter((_, at) => at !== index))}
            >
              <TrashIcon />
            </IconButton>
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
