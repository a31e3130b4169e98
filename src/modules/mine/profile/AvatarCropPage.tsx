/*
 * Lets the user move, zoom and crop a picture, then passes the cut file to the caller's `save`.
 * The cropper reports the chosen area in the picture's own pixels, and `cut` copies just that area
 * to a canvas and makes a file of it. The slider and the cropper's gestures share one zoom value,
 * so each follows the other.
 */
import { useState } from 'react';
import Cropper, { type Area } from 'react-easy-crop';
// Through the build, because styles that a library adds by itself lose against our own (see `olderStyles.ts`).
import 'react-easy-crop/react-easy-crop.css';
import { pictureOf } from '#/phone/pictures';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

/** Width by height. The picture's own proportion has no number here. */
const shapes = [
  ['正方形', 1],
  ['3:2', 3 / 2],
  ['原始比例', undefined],
  ['4:3', 4 / 3],
  ['16:9', 16 / 9],
] as const;

const AvatarCropPage: Page<{ picture: File; save(cut: File): Promise<unknown> }> = ({ picture, save }) => {
  const { close } = usePage();
  const address = useObjectUrl(picture);
  // The picture's proportion is known once it has loaded; until then a square stands in. A picture
  // of 4000 by 3000 gives about 1.33.
  const [ownShape, setOwnShape] = useState(1);
  // Undefined means the picture's own proportion, so that choice is the one marked as pressed at
  // first.
  const [shape, setShape] = useState<number>();
  const [offset, setOffset] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(1);
  // Stays undefined until the cropper has reported an area, and the finish button is disabled for
  // as long.
  const [area, setArea] = useState<Area>();

  async function finish() {
    if (!area) return;
    // If cutting or saving fails, the next line is not reached, so the page stays open with the
    // crop as it was.
    await save(await cut(picture, area));
    close();
  }

  return (
    <Screen title="头像裁剪">
      <div className="relative flex-1 bg-black">
        {address && (
          <Cropper
            disableAutomaticStylesInjection
            image={address}
            aspect={shape ?? ownShape}
            crop={offset}
            zoom={zoom}
            onCropChange={setOffset}
            onZoomChange={setZoom}
            onCropAreaChange={(_, pixels) => setArea(pixels)}
            onMediaLoaded={({ naturalWidth, naturalHeight }) => setOwnShape(naturalWidth / naturalHeight)}
          />
        )}
      </div>
      <div className="shrink-0 bg-white px-15">
        <input
          type="range"
          aria-label="缩放"
          className="block h-44 w-full accent-brand"
          min={1}
          max={3}
          step={0.01}
          value={zoom}
          onChange={event => setZoom(event.target.valueAsNumber)}
        />
        <div className="flex">
          {shapes.map(([label, proportion]) => (
            <button
              key={label}
              aria-pressed={proportion === shape}
              className="pressable h-44 flex-auto text-soft aria-pressed:font-medium aria-pressed:text-brand"
              onClick={() => setShape(proportion)}
            >
              {label}
            </button>
          ))}
        </div>
      </div>
      <BottomBar>
        <Button disabled={!area} onClick={finish}>
          完成
        </Button>
      </BottomBar>
    </Screen>
  );
};
export default AvatarCropPage;

async function cut(picture: File, { x, y, width, height }: Area) {
  // The canvas has the size of the area, and the whole picture is drawn shifted left and up by the
  // area's corner. With x 100, y 50 and a size of 300 by 300, the picture's pixel (100, 50) lands
  // at (0, 0), and what falls outside the canvas is dropped.
  const whole = await createImageBitmap(picture);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const pen = canvas.getContext('2d')!;
  // In a JPEG, transparent parts would be black.
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, width, height);
  pen.drawImage(whole, -x, -y);
  // Frees the decoded picture, which can be large. It must come after the drawing, because a
  // closed bitmap can't be drawn.
  whole.close();
  return pictureOf(canvas, 'avatar');
}
