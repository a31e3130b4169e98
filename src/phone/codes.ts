import { CallFailed } from '#/core/http/CallFailed';
import { importWhenFetched } from '#/core/importWhenFetched';
import readerFile from './codeReader.ts?worker&url';

/** The reader can't run in this browser. Trying again does not help. */
export class ReaderUnsupported extends Error {}

interface Reader {
  worker: Worker;
  /** It can't read a picture, only its pixels. */
  needsPixels: boolean;
  /** It copies the pixels of the camera's frames itself. */
  takesFrames: boolean;
}

let reader: Promise<Reader> | undefined;

/** The texts of the QR codes and barcodes in a picture or in what a camera sees now, without empty ones. */
export async function readCodes(source: HTMLVideoElement | Blob): Promise<string[]> {
  const { worker, ...needs } = await loadReader();
  const picture = await shotOf(source, needs);
  const { port1, port2 } = new MessageChannel();
  worker.postMessage({ picture, answer: port2 }, 'close' in picture ? [picture, port2] : [port2]);
  return new Promise(answer => {
    port1.onmessage = ({ data }) => {
      port1.close();
      answer(data);
    };
  });
}

async function shotOf(source: HTMLVideoElement | Blob, { needsPixels, takesFrames }: Omit<Reader, 'worker'>) {
  if (takesFrames && source instanceof HTMLVideoElement) return new VideoFrame(source);
  const bitmap = await createImageBitmap(source);
  return needsPixels ? pixelsOf(bitmap) : bitmap;
}

let canvas: HTMLCanvasElement | undefined;

function pixelsOf(picture: ImageBitmap): ImageData {
  canvas ??= document.createElement('canvas'); // always the same one, because an iPhone has little memory for them
  [canvas.width, canvas.height] = [picture.width, picture.height];
  const pen = canvas.getContext('2d')!;
  pen.drawImage(picture, 0, 0);
  picture.close();
  return pen.getImageData(0, 0, canvas.width, canvas.height);
}

/**
 * Loads the reader. It is large, so call this while the camera opens. It runs in a worker, because a cheap phone
 * needs a quarter of a second for each picture and taps must still work.
 */
export function loadReader(): Promise<Reader> {
  reader ??= importWhenFetched(startReader, [readerFile.slice(1)]).catch(error => {
    reader = undefined; // the network may be back for the next try
    throw error;
  });
  return reader;
}

function startReader() {
  return new Promise<Reader>((ready, fail) => {
    const worker = new Worker(readerFile, { type: 'module' });
    const giveUp = (isTooOld = false) => {
      reader = undefined; // it can also break later, and the next scan needs a new one
      worker.terminate();
      fail(isTooOld ? new ReaderUnsupported() : new CallFailed('network'));
    };
    worker.onerror = () => giveUp();
    worker.onmessage = ({ data: { isReady, needsPixels, isTooOld } }) => {
      if (!isReady) return giveUp(isTooOld);
      ready({ worker, needsPixels, takesFrames: !needsPixels && keepsBitmaps() });
    };
  });
}

/** Without a graphics processor, Chromium keeps the bitmaps that are made of a video, up to 500 MB of them. */
const keepsBitmaps = () =>
  'VideoFrame' in window &&
  !document.createElement('canvas').getContext('webgl', { failIfMajorPerformanceCaveat: true });
