import { type ReactNode, useState } from 'react';
import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { usePage } from '#/stack';
import { ConfirmTwoWidget } from '#/ui/form/ConfirmTwoWidget';
import { FormTextFromFieldOne } from '#/ui/form/FormTextFromFieldOne';
import { FramedPicture, modelPictureUrl } from './parts';

interface MachineFormProps {
  /** The name of the model's picture on the server. */
  picture: unknown;
  /** Stands under the picture, and is the first text of the input. */
  name: string;
  /** Stands under the name. */
  about?: ReactNode;
  save(name: string): Promise<unknown>;
  done: string;
  /** The rows under the input. */
  children: ReactNode;
}

/** A machine with an input for its name, for adding and for renaming. */
export function MachineForm({ picture, name, about, save, done, children }: MachineFormProps) {
  const { close, back } = usePage();
  const [typed, setTyped] = useState(name);

  async function submit() {
    if (!typed) return notice.error('请输入考勤机名称');
    await save(typed);
    notice.success(done);
    XEvent.post('machine_manage');
    close();
  }

  return (
    <>
      <div className="flex-1 overflow-y-auto pb-20">
        <div className="mb-10 bg-white px-15 py-16 text-center">
          <FramedPicture url={modelPictureUrl(picture)} alt="设备图片" />
          <h2 className="mt-10 font-medium text-16">{name}</h2>
          {about}
        </div>
        <FormTextFromFieldOne title="考勤机名称" hint="填写考勤机名称" value={typed} onChange={setTyped} />
        {children}
      </div>
      <ConfirmTwoWidget left="取消" onLeft={back} right="保存" onRight={submit} />
    </>
  );
}
