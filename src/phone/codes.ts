/** The reader can't run in this browser. Trying again does not help. */
export class ReaderUnsupported extends Error {}

let reader: Promise<Worker> | undefined;

/** The texts of the QR codes and barcodes in a picture or in what a camera sees now, without empty ones. */
export async function readCodes(source: HTMLVideoElement | Blob): Promise<string[]> {
  const worker = await loadReader();
  const picture = await createImageBitmap(source);
  const { port1, port2 } = new MessageChannel();
  worker.postMessage({ picture, answer: port2 }, [picture, port2]);
  return new Promise(answer => {
    port1.onmessage = ({ data }) => answer(data);
  });
}

/**
 * Loads the reader. It is large, so call this while the camera opens. It runs in a worker, because a cheap phone
 * needs a quarter of a second for each picture and taps must still work.
 */
export function loadReader(): Promise<Worker> {
  reader ??= new Promise<Worker>((ready, fail) => {
    const worker = new Worker(new URL('./codeReader.ts', import.meta.url), { type: 'module' });
    const giveUp = (isTooOld = false) => {
      reader = undefined; // the network may be back for the next try
      worker.terminate();
      fail(isTooOld ? new ReaderUnsupported() : new Error('The code reader could not be fetched'));
    };
    worker.onerror = () => giveUp();
    worker.onmessage = ({ data }) => (data.isReady ? ready(worker) : giveUp(data.isTooOld));
  });
  return reader;
}
