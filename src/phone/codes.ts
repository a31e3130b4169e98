import { CallFailed } from '#/core/http/CallFailed';
import { importWhenFetched } from '#/core/importWhenFetched';
import readerFile from './codeReader.ts?worker&url';

/** The reader can't run in this browser. Trying again does not help. */
export class ReaderUnsupported extends Error {}

interface Reader {
  worker: Worker;
  /** It can't read a picture, only its pixels. */
  needsPixels: boolean;
}

let reader: Promise<Reader> | undefined;

/** The texts of the QR codes and barcodes in a picture or in what a camera sees now, without empty ones. */
export async function readCodes(source: HTMLVideoElement | Blob): Promise<string[]> {
  const { worker, needsPixels } = await loadReader();
  const bitmap = await createImageBitmap(source);
  const picture = needsPixels ? pixelsOf(bitmap) : bitmap;
  const { port1, port2 } = new MessageChannel();
  worker.postMessage({ picture, answer: port2 }, 'close' in picture ? [picture, port2] : [port2]);
  return new Promise(answer => {
    port1.onmessage = ({ data }) => {
      port1.close();
      answer(data);
    };
  });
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
    worker.onmessage = ({ data }) =>
      data.isReady ? ready({ worker, needsPixels: data.needsPixels }) : giveUp(data.isTooOld);
  });
}
