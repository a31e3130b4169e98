import { useState } from 'react';
import { APIS } from '#/core/config/RequestConfig';
import { showDateTime } from '#/core/format/dates';
import { CallFailed } from '#/core/http/CallFailed';
import { serverMessage } from '#/core/http/handleError';
import { busy, notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { CloseWithError } from '#/modules/machines/CloseWithError';
import { FaceHelpIcon } from '#/modules/machines/icons';
import { FramedPicture, facePictureUrl } from '#/modules/machines/machinePictures';
import { FeaturePdfPage, type OfTenant, TakePhotoPage } from '#/modules/machines/pages';
import { loadEmployeeFace, setEmployeeFace, uploadFace } from '#/modules/machines/requests';
import { fitsInPath } from '#/modules/machines/rules/machine';
import { push } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { BottomBar } from '#/ui/page/BottomBar';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

const UPLOAD_FAILED = '上传图片失败';
const UNANSWERED = '未收到结果，人脸可能已更新';

export default function FeatureFacePage({ userId, tenantId }: OfTenant & { userId?: string }) {
  const help = (
    <IconButton
      label="帮助文档"
      className="-mr-12 text-soft"
      onClick={() => push(FeaturePdfPage, { url: APIS.FACE_RECOGNITION_CRITERIA_URL })}
    >
      <FaceHelpIcon className="size-22" />
    </IconButton>
  );
  return (
    <Screen title="人脸特征" action={help}>
      {fitsInPath(userId) ? (
        <Face userId={userId} tenantId={tenantId} />
      ) : (
        <CloseWithError text="二维码错误" />
      )}
    </Screen>
  );
}

/** A photo that the server has not taken, or perhaps not. It stays on the page, so that it can be sent again. */
interface FailedPhoto {
  photo: File;
  reason: string;
}

function Face({ userId, tenantId }: OfTenant & { userId: string }) {
  const found = useLoad(signal => loadEmployeeFace(userId, signal));
  usePageRecord(found.reread);
  const [failed, setFailed] = useState<FailedPhoto>();
  const closing = useClosing();

  async function send(photo: File) {
    const reason = await storeFace(userId, photo);
    // A user who has left during the upload must still learn that it failed.
    if (reason) return closing.aborted ? notice.error(reason) : setFailed({ photo, reason });
    XEvent.post('set_employee_face');
    if (closing.aborted) return;
    setFailed(undefined);
    await busy(found.reread());
  }

  async function take() {
    const photo = await push(TakePhotoPage, {});
    if (photo) await send(photo);
  }

  return (
    <>
      <div className="flex flex-1 flex-col overflow-y-auto">
        {failed && <Failure {...failed} />}
        <Loaded of={found}>
          {face =>
            face ? (
              <div className="pt-10">
                <Card>
                  <div className="py-10 text-center text-13 text-soft">
                    <FramedPicture url={facePictureUrl(face.photo, tenantId)} alt="人脸照片" />
                    <p className="mt-16">更新人：{face.lastModifierName ?? '--'}</p>
                    <p className="mt-4">更新时间：{showDateTime(face.lastModificationTime) ?? '--'}</p>
                  </div>
                </Card>
              </div>
            ) : (
              !failed && <Empty text="请录入人脸" />
            )
          }
        </Loaded>
      </div>
      <BottomBar>
        {failed && (
          <Button quiet onClick={() => send(failed.photo)}>
            重新上传
          </Button>
        )}
        <Button onClick={take}>{failed ? '重新拍摄' : found.value ? '更新人脸' : '录入人脸'}</Button>
      </BottomBar>
    </>
  );
}

/** Uploads the photo and makes it the employee's face. Answers the reason if that did not work. */
async function storeFace(userId: string, photo: File): Promise<string | undefined> {
  let name: string | null | undefined;
  try {
    name = await busy(uploadFace(photo), '图片上传中');
    if (!name) return UPLOAD_FAILED;
    await sendChange(setEmployeeFace(userId, name));
    return undefined;
  } catch (error) {
    if (!(error instanceof CallFailed)) throw error;
    if (error.kind === 'refused') return serverMessage(error.body);
    return name ? UNANSWERED : UPLOAD_FAILED;
  }
}

const Failure = ({ photo, reason }: FailedPhoto) => (
  <div className="pt-10">
    <Card>
      <div role="alert" className="py-10 text-center">
        <FramedPicture url={useObjectUrl(photo)} alt="未录入的照片" />
        <p className="mt-16 font-medium text-15">{reason === UNANSWERED ? '请核对人脸' : '这张照片未录入'}</p>
        <p className="mt-4 text-14 text-danger">{reason}</p>
      </div>
    </Card>
  </div>
);
