// Only this file imports the library, so it is fetched only by a phone that has no viewer of its own.
import { getDocument, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs';
import PdfReader from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker';

/** Sharp on a phone, and still small enough for its memory. */
const PAGE_WIDTH_PX = 1080;

/** Long enough to fetch the document and the reader's 1.4 MB on weak Wi-Fi. */
const TIMEOUT_MS = 90_000;

/** Fetches a document and draws each of its pages. */
export function drawPdf(url: string, closed: AbortSignal): Promise<HTMLCanvasElement[]> {
  const work = new AbortController();
  const stop = () => work.abort();
  const timer = setTimeout(stop, TIMEOUT_MS);
  if (closed.aborted) stop();
  closed.addEventListener('abort', stop);
  return fetchAndDraw(url, work.signal).finally(() => clearTimeout(timer));
}

async function fetchAndDraw(url: string, signal: AbortSignal) {
  const reply = await fetch(url, { signal, credentials: 'omit' });
  if (!reply.ok) throw new Error(`The document could not be fetched (${reply.status})`);
  const data = await reply.arrayBuffer();
  const port = new PdfReader();
  // The library would wait for ever for a reader that did not start.
  const stopped = new Promise<never>((_, fail) => {
    port.addEventListener('error', fail);
    signal.addEventListener('abort', fail);
  });
  const task = getDocument({ data, worker: PDFWorker.fromPort({ port }), isEvalSupported: false });

  async function drawPages() {
    const pdf = await task.promise;
    const canvases: HTMLCanvasElement[] = [];
    for (let number = 1; number <= pdf.numPages; number++) {
      const page = await pdf.getPage(number);
      const viewport = page.getViewport({ scale: PAGE_WIDTH_PX / page.getViewport({ scale: 1 }).width });
      const canvas = document.createElement('canvas');
      [canvas.width, canvas.height] = [viewport.width, viewport.height];
      await page.render({ canvasContext: canvas.getContext('2d')!, viewport }).promise;
      canvases.push(canvas);
      // Else the next page copies its pictures from this one, with a function that Chromium has only since 98.
      page.cleanup();
    }
    await task.destroy();
    return canvases;
  }

  return Promise.race([drawPages(), stopped]).finally(() => port.terminate());
}
