import { useEffect, useRef, useState } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { AccountManager } from '#/core/session/AccountManager';
import { pictureOf } from '#/phone/pictures';
import { type Page, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';

/** The width of the stamped picture: large enough to prove a visit, and small enough for a quick upload. */
const PHOTO_WIDTH_PX = 375;

/** Shows a photo with the time, the place and the user's name on it, and answers that picture if the user keeps it. */
export const WaterMarkPage: Page<{ photo: File; address?: string }, File> = ({ photo, address = '' }) => {
  const { close } = usePage<File>();
  const canvas = useRef<HTMLCanvasElement>(null);
  const [state, setState] = useState<'drawing' | 'drawn' | 'failed'>('drawing');

  useEffect(() => {
    const name = String(AccountManager.state.userInfo?.userDto.name ?? '');
    stamp(canvas.current!, photo, { time: new Date(), address, name }).then(
      () => setState('drawn'),
      () => setState('failed'),
    );
  }, [photo, address]);

  const save = async () => close(await pictureOf(canvas.current!, String(Date.now()), 'image/png'));

  return (
    <Screen title="签到图片" action={state === 'drawn' && <TextButton onClick={save}>保存</TextButton>}>
      <div className="grid flex-1 place-items-center overflow-y-auto">
        {state === 'drawing' && <Spinner />}
        {state === 'failed' && <Empty text="照片无法读取，请返回重新拍照" />}
        <canvas ref={canvas} className="w-full" hidden={state !== 'drawn'} />
      </div>
    </Screen>
  );
};

interface Stamp {
  time: Date;
  address: string;
  name: string;
}

const PLACE_ICON =
  'M12 21s7-6.2 7-11.5a7 7 0 0 0-14 0C5 14.8 12 21 12 21Zm0-9a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5Z';
const PERSON_ICON = 'M12 11.5a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm-7.5 9a7.5 7.5 0 0 1 15 0';

async function stamp(canvas: HTMLCanvasElement, photo: File, { time, address, name }: Stamp) {
  const picture = await createImageBitmap(photo);
  canvas.width = PHOTO_WIDTH_PX;
  canvas.height = Math.round((PHOTO_WIDTH_PX * picture.height) / picture.width);
  const pen = canvas.getContext('2d')!;
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();

  pen.font = '11px sans-serif';
  const place = linesOf(address, text => pen.measureText(text).width <= PHOTO_WIDTH_PX - 50);
  const foot = 34 + 15 * place.length;

  // A dark band, because white text can't be read on a bright photo.
  const shade = pen.createLinearGradient(0, 0, 0, foot + 24);
  shade.addColorStop(0, 'rgb(0 0 0 / 60%)');
  shade.addColorStop(0.7, 'rgb(0 0 0 / 50%)');
  shade.addColorStop(1, 'transparent');
  pen.fillStyle = shade;
  pen.fillRect(0, 0, PHOTO_WIDTH_PX, foot + 24);

  pen.fillStyle = pen.strokeStyle = 'white';
  pen.fillRect(10, 2, 1, 50);
  place.forEach((line, index) => {
    pen.fillText(line, 39, 34 + 15 * index);
  });
  pen.fillText(name, 39, foot);
  draw(pen, PLACE_ICON, 34);
  draw(pen, PERSON_ICON, foot);

  const day = formatDateTime(time, 'yyyy-MM-dd');
  const clock = formatDateTime(time, 'HH:mm:ss');
  pen.font = '19px sans-serif';
  pen.fillText(clock, 26, 18);
  const end = 26 + pen.measureText(clock).width;
  pen.font = '11px sans-serif';
  pen.fillText(day, end + 4, 18);
}

function draw(pen: CanvasRenderingContext2D, shape: string, y: number) {
  pen.save();
  pen.translate(26, y - 9);
  pen.scale(10 / 24, 10 / 24);
  pen.lineWidth = 2.5;
  pen.stroke(new Path2D(shape));
  pen.restore();
}

/** Breaks a text where it no longer fits. Always at least one line. */
function linesOf(text: string, fits: (line: string) => boolean): string[] {
  const lines = [''];
  for (const letter of text) {
    if (fits(lines.at(-1)! + letter)) lines[lines.length - 1] += letter;
    else lines.push(letter);
  }
  return lines;
}
