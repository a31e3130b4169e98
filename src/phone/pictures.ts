import { busy, toast } from '#/core/notices';
import { chooseFile } from './files';

interface PictureOptions {
  /** The longest side in pixels; larger pictures are scaled down. */
  max?: number;
}

/** Lets the user photograph something. Undefined when nothing was taken. */
export const takePicture = (options?: PictureOptions) => choosePicture('environment', options);

/** Lets the user choose one of the phone's pictures. Undefined when nothing was chosen. */
export const pickPicture = (options?: PictureOptions) => choosePicture(undefined, options);

async function choosePicture(capture: string | undefined, { max = 800 }: PictureOptions = {}) {
  const file = await chooseFile({ accept: 'image/*', capture });
  if (!file || (capture && max === Number.POSITIVE_INFINITY)) return file;
  try {
    // A large photo takes seconds on a cheap phone. A form could be sent without it.
    return await busy(scaled(file, max));
  } catch {
    toast('无法读取这张图片，请换一张');
    return undefined;
  }
}

/** Scales a picture so that no side is longer than `max`. A picture that is small enough is returned unchanged. */
async function scaled(file: File, max: number): Promise<File> {
  const picture = await createImageBitmap(file);
  const scale = max / Math.max(picture.width, picture.height);
  if (scale >= 1) {
    picture.close();
    return file;
  }
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const pen = canvas.getContext('2d')!;
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return pictureOf(canvas, file.name, file.type === 'image/png' ? 'image/png' : 'image/jpeg');
}

/** Saves a canvas as a file. The ending of the name matches the type. */
export async function pictureOf(canvas: HTMLCanvasElement, name: string, type = 'image/jpeg'): Promise<File> {
  const content = await new Promise<Blob | null>(done => canvas.toBlob(done, type, 0.9));
  if (!content) throw new Error('The picture is too large for this phone');
  const stem = name.replace(/\.\w+$/, '');
  return new File([content], `${stem}.${type === 'image/png' ? 'png' : 'jpg'}`, { type });
}
