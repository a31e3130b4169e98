// Runs as a worker: takes pictures and answers the texts of the codes in them.
import '#/core/olderBrowsers';
import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import address from 'zxing-wasm/reader/zxing_reader.wasm?url';

interface Question {
  picture: VideoFrame | ImageBitmap | ImageData;
  answer: MessagePort;
}

prepareZXingModule({ overrides: { locateFile: () => address }, fireImmediately: true }).then(
  () => {
    // The browser's own reader is not used: on some phones it exists but finds nothing.
    const detector = new BarcodeDetector();
    addEventListener('message', async ({ data: { picture, answer } }: MessageEvent<Question>) => {
      // A browser that can't copy a frame as RGBA can still draw it.
      const readable = 'copyTo' in picture ? await pixelsOf(picture).catch(() => picture) : picture;
      const codes = await detector.detect(readable).catch(() => []);
      if ('close' in picture) picture.close();
      answer.postMessage(codes.map(code => code.rawValue).filter(text => text !== ''));
    });
    // Safari has a canvas in a worker since version 16.4. Without it only pixels can be read.
    postMessage({ isReady: true, needsPixels: !globalThis.OffscreenCanvas });
  },
  () => postMessage({ isReady: false, isTooOld: !runsWebAssembly() }),
);

async function pixelsOf(frame: VideoFrame) {
  const { width, height } = frame.visibleRect!;
  const pixels = new Uint8ClampedArray(frame.allocationSize({ format: 'RGBA' }));
  await frame.copyTo(pixels, { format: 'RGBA' });
  const picture = new ImageData(pixels, width, height); // fails if the browser has copied in another format
  frame.close(); // the camera has only a few, and reading takes long
  return picture;
}

/** Under our script policy, older browsers refuse even an empty module. */
function runsWebAssembly() {
  try {
    return !!new WebAssembly.Module(Uint8Array.of(0, 97, 115, 109, 1, 0, 0, 0));
  } catch {
    return false;
  }
}
