/** Whether a PDF can be shown inside a page. Most phones open it in another app instead. */
export const showsPdf = () => navigator.pdfViewerEnabled === true;

/** Whether there is a document at the address. A frame does not say so itself. */
export async function documentExists(url: string, signal: AbortSignal): Promise<boolean> {
  const ask = (mode: RequestMode) => fetch(url, { method: 'HEAD', mode, signal, credentials: 'omit' });
  // A server that hides its answer from other sites can only show that it is there.
  const reply = await ask('cors')
    .catch(() => ask('no-cors'))
    .catch(() => undefined);
  // The sign-in page of a Wi-Fi can stand in place of the document.
  const isPage = reply?.headers.get('content-type')?.includes('html');
  return !!reply && !isPage && (reply.ok || reply.type === 'opaque');
}
