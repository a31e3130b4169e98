// Runs as a worker: takes pictures and answers the texts of the codes in them.
import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import address from 'zxing-wasm/reader/zxing_reader.wasm?url';

interface Question {
  picture: ImageBitmap;
  answer: MessagePort;
}

prepareZXingModule({ overrides: { locateFile: () => address }, fireImmediately: true }).then(
  () => {
    // Not the browser's own reader: on phones without their maker's services it is there and finds nothing.
    const detector = new BarcodeDetector();
    addEventListener('message', async ({ data: { picture, answer } }: MessageEvent<Question>) => {
      const codes = await detector.detect(picture).catch(() => []);
      picture.close();
      answer.postMessage(codes.map(code => code.rawValue).filter(text => text !== ''));
    });
    postMessage({ isReady: true });
  },
  () => postMessage({ isReady: false }),
);
