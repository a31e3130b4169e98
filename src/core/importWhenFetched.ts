import { CallFailed } from './http/CallFailed';
import { notices, showBanner } from './notices';

/** How long the download of one file may take. */
const FILE_TIMEOUT_MS = 60_000;

const downloads = new Map<string, Promise<void>>();

/** If a form was changed, most browsers ask before they load the app again. An iPhone does not. */
const updated = {
  title: '应用已更新',
  text: '刷新后可继续，未提交的内容不保留',
  action: '刷新',
  follow: () => location.reload(),
};

/**
 * A browser remembers a failed `import()` until it is reloaded. So the files are fetched first, which can be tried
 * again, and `import()` finds them in the cache. The build puts this function around every `import()`.
 */
export async function importWhenFetched<Code>(importCode: () => Promise<Code>, files: string[] = []) {
  await Promise.all(files.map(file => fetchOnce(`/${file}`)));
  return importCode();
}

function fetchOnce(address: string) {
  if (!downloads.has(address) && !isPartOfStart(address)) {
    const download = fetchFile(address).catch(error => {
      downloads.delete(address);
      throw error instanceof CallFailed ? error : new CallFailed('network');
    });
    downloads.set(address, download);
  }
  return downloads.get(address);
}

/** `index.html` has asked for these files, and says so itself if one of them fails. */
function isPartOfStart(address: string) {
  const tag = document.querySelector(`script[src="${address}"], link[href="${address}"]`);
  return tag instanceof HTMLLinkElement ? tag.relList.supports(tag.rel) || tag.rel === 'stylesheet' : !!tag;
}

async function fetchFile(address: string) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), FILE_TIMEOUT_MS);
  try {
    const reply = await fetch(address, { signal: limit.signal });
    if (reply.status === 404) throw tellOfUpdate();
    // The sign-in page of a Wi-Fi can come in place of the code.
    const isPage = reply.headers.get('content-type')?.includes('html');
    if (!reply.ok || isPage) throw new Error(`Status ${reply.status}`);
    await reply.arrayBuffer(); // only a whole file is kept in the cache
  } finally {
    clearTimeout(timer);
  }
  if (address.endsWith('.css')) await addStyleSheet(address);
}

/** The file is gone, because a newer version has replaced it. Trying again does not help. */
function tellOfUpdate() {
  if (!notices.state.banners.includes(updated)) showBanner(updated);
  return Object.assign(new CallFailed('refused', 404), { isAnnounced: true });
}

function addStyleSheet(href: string) {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href });
  return new Promise((added, fail) => {
    link.onload = added;
    link.onerror = error => {
      link.remove();
      fail(error);
    };
    document.head.append(link);
  });
}
