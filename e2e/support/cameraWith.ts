import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { qrSquares } from '../../demo/scan/qr';

const [WIDTH, HEIGHT] = [640, 480];

/** Switches that let the browser's camera see a QR code, held still on a table. */
export async function cameraWith(text: string) {
  const folder = await mkdtemp(join(tmpdir(), 'camera-'));
  const film = join(folder, 'code.y4m');
  const colours = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  const start = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F5:1\nFRAME\n`);
  const write = (code: string, flag: string) =>
    writeFile(film, Buffer.concat([start, picture(code), colours]), { flag });
  await write(text, 'w');
  return {
    /** Holds another code before the camera. The browser reads the film again for each picture. */
    show: (code: string) => write(code, 'r+'),
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
    remove: () => rm(folder, { recursive: true }),
  };
}

/** The brightness of each dot, row by row. */
function picture(text: string) {
  const squares = qrSquares(text);
  const size = Math.floor((HEIGHT - 60) / squares.length);
  const [left, top] = [WIDTH, HEIGHT].map(side => (side - size * squares.length) / 2) as [number, number];
  return Buffer.from(
    Array.from({ length: WIDTH * HEIGHT }, (_, dot) => {
      const row = squares[Math.floor((Math.floor(dot / WIDTH) - top) / size)];
      return row?.[Math.floor(((dot % WIDTH) - left) / size)] ? 20 : 220;
    }),
  );
}
