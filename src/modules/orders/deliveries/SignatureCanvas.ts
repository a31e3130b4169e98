import SignaturePad from 'signature_pad';
import { type PadShape, strokesOnPad, uprightPicture } from './rules/strokes';

const PEN_RADIUS_PX = 1.5;
/** A dot is drawn as a very short line, because a line of length 0 is not drawn. */
const DOT_LENGTH_PX = 0.1;
const pen = { penColor: 'black', minWidth: PEN_RADIUS_PX, maxWidth: PEN_RADIUS_PX, dotSize: PEN_RADIUS_PX };

/** A canvas to sign on. The strokes stay when its size changes. */
export class SignatureCanvas {
  /** True if the user holds the phone sideways while the screen stays upright. It applies from the next resize. */
  turnsWhenUpright = false;
  private shape: PadShape = { width: 0, height: 0, isTurned: false };
  private readonly pad: SignaturePad;
  private readonly sizes = new ResizeObserver(() => this.fit());

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly onChange: (isEmpty: boolean) => void,
  ) {
    this.pad = new SignaturePad(canvas, { ...pen, minDistance: 2, throttle: 0 });
    this.pad.addEventListener('beginStroke', () => onChange(false));
    // Without this, Chromium takes a quick stroke for scrolling, and drops the next tap on a button.
    canvas.addEventListener('touchmove', event => event.preventDefault(), { passive: false });
    this.sizes.observe(canvas);
  }

  stop = () => {
    this.sizes.disconnect();
    this.pad.off();
  };

  clear() {
    this.pad.clear();
    this.onChange(true);
  }

  /** The signature, upright on white, as a PNG picture. */
  async toFile() {
    const { width, height, strokes } = uprightPicture(this.pad.toData(), this.shape);
    const picture = Object.assign(document.createElement('canvas'), { width, height });
    const paper = picture.getContext('2d')!;
    paper.fillStyle = 'white';
    paper.fillRect(0, 0, width, height);
    // Draw straight lines from point to point. The pad's own curves can cross the edge of the picture.
    Object.assign(paper, { lineWidth: 2 * PEN_RADIUS_PX, lineCap: 'round', lineJoin: 'round' });
    for (const { points } of strokes) {
      paper.moveTo(points[0]!.x + DOT_LENGTH_PX, points[0]!.y);
      for (const { x, y } of points) paper.lineTo(x, y);
    }
    paper.stroke();
    const png = await new Promise<Blob | null>(resolve => picture.toBlob(resolve, 'image/png'));
    if (!png) throw new Error('The signature could not be made into a picture.');
    return new File([png], `signature_${Date.now()}.png`, { type: png.type });
  }

  private fit() {
    const { canvas, pad } = this;
    const { clientWidth: width, clientHeight: height } = canvas;
    if (!width || !height) return;
    const isTurned = this.turnsWhenUpright && matchMedia('(orientation: portrait)').matches;
    const strokes = strokesOnPad(pad.toData(), this.shape, { width, height, isTurned });
    this.shape = { width, height, isTurned };
    canvas.width = width * devicePixelRatio;
    canvas.height = height * devicePixelRatio;
    canvas.getContext('2d')!.scale(devicePixelRatio, devicePixelRatio);
    pad.fromData(strokes);
  }
}
