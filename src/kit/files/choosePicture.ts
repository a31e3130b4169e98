import { toast } from '#/core/notices';
import { allow } from '#/phone/permissions';
import { pickPicture, takePicture } from '#/phone/pictures';
import { push } from '#/stack';
import { chooseAction } from '#/ui/overlays/overlays';
import { WaterMarkPage } from './WaterMarkPage';

export interface PictureSource {
  /** The user may also choose a picture from the gallery. */
  allowGallery?: boolean;
  /** Photos are stamped with the time, the user and this address. It is asked for when the photo has been taken. */
  address?(): string;
  /** The longest side in pixels. */
  max?: number;
}

/** Asks the user whether to take a photo or to choose a picture, and returns it. */
export function choosePicture({ allowGallery = true, address, max }: PictureSource) {
  const pick = { label: '打开相册，选取照片', run: () => pickPicture({ max }) };
  return chooseAction<File | undefined>('请选择', [
    { label: '打开相机拍照', run: () => takePhoto(address, max) },
    ...(allowGallery ? [pick] : []),
  ]);
}

/** Asks for the camera first. The other two are as in `PictureSource`. */
export async function takePhoto(address?: () => string, max?: number): Promise<File | undefined> {
  let isTapOver = false;
  setTimeout(() => (isTapOver = true));
  if (!(await allow('camera'))) return undefined;
  // Safari before 16.4 opens the camera only during a tap, and does not say that it has refused.
  if (isTapOver && !navigator.userActivation) toast('请再点一次');
  const photo = await takePicture({ max });
  return photo && address ? push(WaterMarkPage, { photo, address: address() }) : photo;
}
