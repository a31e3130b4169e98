import type { BarcodeDetector } from 'barcode-detector/ponyfill';

let loading: Promise<BarcodeDetector> | undefined;

/** The texts of the QR codes and barcodes in a picture or in what a camera sees now, without empty ones. */
export async function readCodes(source: HTMLVideoElement | Blob): Promise<string[]> {
  const detector = await loadReader();
  const codes = await detector.detect(source);
  return codes.map(code => code.rawValue).filter(text => text !== '');
}

/** Fetches the reader, which is large, so that it is there when the camera is. */
export function loadReader(): Promise<BarcodeDetector> {
  loading ??= load().catch(error => {
    loading = undefined; // the network may be back for the next try
    throw error;
  });
  return loading;
}

// Not the browser's own reader: on phones without the maker's services it is there and finds nothing.
async function load() {
  const [{ BarcodeDetector, prepareZXingModule }, { default: address }] = await Promise.all([
    import('barcode-detector/ponyfill'),
    import('zxing-wasm/reader/zxing_reader.wasm?url'),
  ]);
  await prepareZXingModule({ overrides: { locateFile: () => address }, fireImmediately: true });
  return new BarcodeDetector();
}
