import type { ReactNode } from 'react';
import { XEvent } from '#/core/XEvent';
import { formContent } from '#/kit/form/formPage';
import { FramedPicture, modelPictureUrl } from './machinePictures';

interface MachineFormProps {
  /** The name of the model's picture on the server. */
  picture: unknown;
  /** Stands under the picture, and is the first text of the input. */
  name: string;
  /** Stands under the name. */
  about?: ReactNode;
  isNew?: boolean;
  save(name: string): Promise<unknown>;
  /** The rows under the input. */
  children: ReactNode;
}

/** A machine with an input for its name, for adding and for renaming. */
export const MachineForm = formContent<{ name: string }, MachineFormProps, 'refresh'>({
  start: ({ name }) => ({ name }),
  above: (_, { picture, name, about }) => (
    <div className="mb-10 bg-white px-15 py-16 text-center">
      <FramedPicture url={modelPictureUrl(picture)} alt="设备图片" />
      <h2 className="mt-10 font-medium text-16">{name}</h2>
      {about}
    </div>
  ),
  fields: [
    { kind: 'text', label: '考勤机名称', key: 'name', hint: '填写考勤机名称', must: '请输入考勤机名称' },
  ],
  below: (_, { children }) => children,
  cancelLabel: '取消',
  submitLabel: '保存',
  isRepeatable: ({ isNew }) => !isNew,
  async send({ values }, { save }) {
    await save(values.name);
    XEvent.post('machine_manage');
    return 'refresh';
  },
  done: ({ isNew }) => (isNew ? '新增成功' : '修改成功'),
});
