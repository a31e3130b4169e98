import { notice } from '#/core/notices';

/** Puts a text on the clipboard, and says whether that went well. */
export async function copyText(text: string): Promise<void> {
  const isCopied = await write(text).catch(() => false);
  if (isCopied) notice.success('复制成功');
  else notice.error('复制失败');
}

async function write(text: string): Promise<boolean> {
  if (navigator.clipboard) {
    await navigator.clipboard.writeText(text);
    return true;
  }
  // Pages on plain http have no `navigator.clipboard`.
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
}
