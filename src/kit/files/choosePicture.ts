import { allow } from '#/phone/permissions';
import { pickPicture, takePicture } from '#/phone/pictures';
import { push } from '#/stack';
import { chooseAction } from '#/ui/overlays/overlays';
import { WaterMarkPage } from './WaterMarkPage';

export interface PictureSource {
  /** The user may also choose a picture from the gallery. */
  allowGallery?: boolean;
  /** Photos are stamped with the time, the user and this address, which may still be unknown. */
  address?: string;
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

export async function takePhoto(address?: string, max?: number): Promise<File | undefined> {
  const photo = (await allow('camera')) ? await takePicture({ max }) : undefined;
  return photo && address !== undefined ? push(WaterMarkPage, { photo, address }) : photo;
}
