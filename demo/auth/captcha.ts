import { randomInt } from 'node:crypto';

/** The digits in 5 rows of 3 dots. */
const shapes = ['75557', '26227', '71747', '71717', '55711', '74717', '74757', '71222', '75757', '75717'];
const PIXELS_PER_DOT = 8;
/** Each row of a bitmap must be a multiple of 4 bytes. */
const WIDTH_PX = 160;
const HEIGHT_PX = 7 * PIXELS_PER_DOT;

/** Four digits, and a picture of them: a bitmap in Base64. */
export function captcha() {
  const text = String(randomInt(1000, 10_000));
  const isInk = (x: number, y: number) => {
    const column = Math.floor(x / PIXELS_PER_DOT) - 2;
    const row = Math.floor(y / PIXELS_PER_DOT) - 1;
    const shape = shapes[Number(text[Math.floor(column / 4)])];
    return column % 4 < 3 && ((Number(shape?.[row]) >> (2 - (column % 4))) & 1) === 1;
  };

  const header = Buffer.alloc(62);
  const pixels = Buffer.alloc((WIDTH_PX / 8) * HEIGHT_PX);
  header.write('BM');
  header.writeUInt32LE(header.length + pixels.length, 2);
  header.writeUInt32LE(header.length, 10);
  header.writeUInt32LE(40, 14);
  header.writeInt32LE(WIDTH_PX, 18);
  header.writeInt32LE(-HEIGHT_PX, 22); // from top to bottom
  header.writeUInt16LE(1, 26);
  header.writeUInt16LE(1, 28);
  header.writeUInt32LE(0xf7f9fc, 54);
  header.writeUInt32LE(0x4977fc, 58);
  for (let y = 0; y < HEIGHT_PX; y++)
    for (let x = 0; x < WIDTH_PX; x++) if (isInk(x, y)) pixels[(y * WIDTH_PX + x) >> 3]! |= 0x80 >> (x & 7);
  return { text, picture: Buffer.concat([header, pixels]).toString('base64') };
}
